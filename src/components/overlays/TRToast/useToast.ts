import { useEffect, useState } from 'react';
import { useValue } from '@/utils/value';
import type { ToastOptions } from './options';
import { createToastQueue } from './toastQueue';

/** The toasts of one host. */
export function useToast(defaultOptions?: Partial<ToastOptions>) {
  const [toasts] = useState(() => createToastQueue(defaultOptions));
  const shown = useValue(toasts);
  useEffect(() => toasts.stop, [toasts]);

  return { ...shown, show: toasts.show, hide: toasts.hide };
}
