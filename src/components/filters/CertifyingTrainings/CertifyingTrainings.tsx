import { memo } from 'react';
import { TitledCheckbox } from '@/components/filters/TitledCheckbox/TitledCheckbox';
import { t } from '@/i18n/i18n';

interface CertifyingTrainingsProps {
  isSelected: boolean;
  onPress: () => void;
}

export const CertifyingTrainings = memo(function CertifyingTrainings(props: CertifyingTrainingsProps) {
  const text = t('certifying_trainings');
  return <TitledCheckbox {...props} title={text} label={text} testID="certifying_trainings_checkbox" />;
});
