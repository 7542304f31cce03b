import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { useCustomization } from '@/modules/customization/selectors';

interface HelpPopupDialogProps {
  isVisible: boolean;
  setVisibility: (isVisible: boolean) => void;
}

/** What the company tells those who cannot sign in. */
export function HelpPopupDialog({ isVisible, setVisibility }: HelpPopupDialogProps) {
  const { helpPopupMessage } = useCustomization();
  if (helpPopupMessage === '') return null;

  const close = () => setVisibility(false);
  return (
    <Dialog
      show={isVisible}
      title={t('informations')}
      onRequestClose={close}
      showDismissButton={false}
      removeFlex
      FooterComponent={<TRButton text={t('close')} onPress={close} testID="login-help-popup-dialog-close-button" />}
    >
      <TRStyledText testID="login-help-popup-dialog-view">{helpPopupMessage}</TRStyledText>
    </Dialog>
  );
}
