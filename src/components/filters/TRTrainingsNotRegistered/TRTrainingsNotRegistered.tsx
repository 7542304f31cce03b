import { memo } from 'react';
import { TitledCheckbox } from '@/components/filters/TitledCheckbox/TitledCheckbox';
import { t } from '@/i18n/i18n';

interface TRTrainingsNotRegisteredProps {
  isSelected: boolean;
  /** The block's title. */
  label: string;
  onPress: () => void;
}

export const TRTrainingsNotRegistered = memo(function TRTrainingsNotRegistered({
  label,
  ...props
}: TRTrainingsNotRegisteredProps) {
  return (
    <TitledCheckbox
      {...props}
      title={label}
      label={t('display_only_courses_im_not_registered_to')}
      testID="checkbox_trainings_not_registered"
    />
  );
});
