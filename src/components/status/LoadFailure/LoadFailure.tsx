import type { ComponentProps } from 'react';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';

interface LoadFailureProps
  extends Pick<ComponentProps<typeof TREmptyContentWithButton>, 'iconName' | 'secondaryButton' | 'testID'> {
  onRetry: () => void;
}

/** Takes the place of what could not be loaded, and tries again. */
export const LoadFailure = ({ iconName = 'fa-solid fa-face-frown', onRetry, ...others }: LoadFailureProps) => (
  <TREmptyContentWithButton
    {...others}
    iconName={iconName}
    text={t('something_went_wrong')}
    buttonText={t('retry')}
    onPress={onRetry}
  />
);
