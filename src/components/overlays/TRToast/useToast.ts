import { useEffect, useState, useSyncExternalStore } from 'react';
import type { ToastOptions } from './options';
import { createToastQueue } from './toastQueue';

/** The toasts of one host. */
export function useToast(defaultOptions?: Partial<ToastOptions>) {
  const [toasts] = useState(() => createToastQueue(defaultOptions));
  const shown = useSyncExternalStore(toasts.subscribe, toasts.getShown, toasts.getShown);
  useEffect(() => toasts.stop, [toasts]);

  return { ...shown, show: toasts.show, hide: toasts.hide };
}
