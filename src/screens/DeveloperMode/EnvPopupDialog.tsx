import { useLoaded } from '@/components/hooks/useLoaded';
import { commonCode } from '@/platform/commonCode';
import type { EnvironmentDialogProps } from './EnvironmentDialog';

async function loadDialog() {
  await commonCode.load();
  return (await import('./EnvironmentDialog')).EnvironmentDialog;
}

/** The hidden dialog that leads the app to other servers. Its code comes when it is first opened. */
export function EnvPopupDialog(props: EnvironmentDialogProps) {
  const Dialog = useLoaded(props.isVisible, loadDialog, () => props.setVisibility(false));
  return Dialog && <Dialog {...props} />;
}
