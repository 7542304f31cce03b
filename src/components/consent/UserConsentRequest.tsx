import { useLoaded } from '@/components/hooks/useLoaded';

const loadModal = async () => (await import('./UserConsentModal/UserConsentModalContainer')).UserConsentModalContainer;

interface UserConsentRequestProps {
  /** The owner decides when to ask, by `useUserConsent`. */
  show: boolean;
  /** For the settings: begins with the choices, as the platform knows them. */
  shouldFetchServerCookies?: boolean;
  /** The user has answered or closed the dialog. The owner then lowers `show`. */
  onClose: () => void;
  /** The notice could not be loaded. By default that counts as closed. */
  onFailure?: () => void;
}

/** Asks about cookies. The dialog is loaded when it is due. */
export function UserConsentRequest({
  show,
  shouldFetchServerCookies,
  onClose,
  onFailure = onClose,
}: UserConsentRequestProps) {
  const Modal = useLoaded(show, loadModal, onFailure);
  return Modal ? <Modal show={show} shouldFetchServerCookies={shouldFetchServerCookies} onDismiss={onClose} /> : null;
}
