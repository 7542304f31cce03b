import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';

interface DescriptionDialogProps {
  /** Without one the dialog is closed. */
  html?: string;
  onClose: () => void;
}

/** What a session is about. */
export function DescriptionDialog({ html, onClose }: DescriptionDialogProps) {
  const orientation = useScreenOrientation();
  return (
    <Dialog show={Boolean(html)} title={t('description')} onRequestClose={onClose}>
      <TRHtmlRenderer html={html} mediaMaxWidth={Metrics.getMediaMaxWidth(orientation, true, false)} />
    </Dialog>
  );
}
