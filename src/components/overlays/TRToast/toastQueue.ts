import { createValue } from '@/utils/value';
import { coversLatestPress, DEFAULT_DATA, getDefaultOptions, type ToastData, type ToastOptions } from './options';

/** Milliseconds between two toasts. */
export const PAUSE = 150;
/** Milliseconds for which a toast that is shown still counts as waiting: nobody needs to read it twice. */
const STILL_WAITING = 100;

export type QueuedToast = ToastData & Partial<ToastOptions>;

export interface ShownToast {
  isVisible: boolean;
  data: ToastData;
  options: ToastOptions;
}

const withoutGaps = (options: QueuedToast) =>
  Object.fromEntries(Object.entries(options).filter(([, value]) => value !== undefined));

/** Shows one toast at a time, in the order of their requests. */
export function createToastQueue(ownOptions: Partial<ToastOptions> = {}) {
  const { get, set, subscribe } = createValue<ShownToast>({
    isVisible: false,
    data: DEFAULT_DATA,
    options: { ...getDefaultOptions(), ...ownOptions },
  });
  let queue: readonly QueuedToast[] = [];
  let nextTimer: ReturnType<typeof setTimeout> | undefined;
  let removalTimer: ReturnType<typeof setTimeout> | undefined;
  let hideTimer: ReturnType<typeof setTimeout> | undefined;

  /** To be called after every change: each one restarts the pause. */
  function planNext(): void {
    clearTimeout(nextTimer);
    const [next] = queue;
    if (next && !get().isVisible) nextTimer = setTimeout(() => display(next), PAUSE);
  }

  function replaceQueue(changed: readonly QueuedToast[]): void {
    queue = changed;
    planNext();
  }

  function replaceShown(changed: ShownToast): void {
    set(changed);
    planNext();
  }

  function display({ message, ...requested }: QueuedToast): void {
    const options: ToastOptions = { ...getDefaultOptions(), ...withoutGaps(requested) };
    if (coversLatestPress(options)) options.position = 'top';
    replaceShown({ isVisible: true, data: { message }, options });
    removalTimer = setTimeout(() => replaceQueue(queue.slice(1)), STILL_WAITING);
    (requested.onShow ?? ownOptions.onShow)?.();
    if (options.autoHide) hideTimer = setTimeout(hide, options.duration);
  }

  function hide(): void {
    if (!get().isVisible) return;
    clearTimeout(hideTimer);
    replaceShown({ ...get(), isVisible: false });
    get().options.onHide?.();
  }

  return {
    /** A text that is waiting already is not queued again. */
    show(toast: QueuedToast): void {
      if (toast.message && !queue.some(({ message }) => message === toast.message)) replaceQueue([...queue, toast]);
    },
    hide,
    /** A new record at every change. */
    get,
    subscribe,
    stop(): void {
      for (const timer of [nextTimer, removalTimer, hideTimer]) clearTimeout(timer);
    },
  };
}
