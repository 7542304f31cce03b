export const TOAST_SUCCESS = 'success';
export const TOAST_ERROR = 'error';
export const TOAST_INFO = 'info';

/** Milliseconds. */
export const TOAST_DURATION = 3000;

type ToastType = typeof TOAST_SUCCESS | typeof TOAST_ERROR | typeof TOAST_INFO;

export interface ToastRequest {
  type: ToastType;
  message: string;
  /** Milliseconds. Without it whoever draws the toast decides. */
  duration?: number;
  position: 'top' | 'bottom';
}

/** Replaced at every change, so that a view can compare it. */
let waiting: readonly ToastRequest[] = [];
const listeners = new Set<() => void>();

function replaceWaiting(requests: readonly ToastRequest[]): void {
  waiting = requests;
  for (const listener of [...listeners]) listener();
}

/** Milliseconds that it takes to read the text: two seconds more for every ten words. */
export const increaseDurationByText = (text?: string | null): number =>
  text ? TOAST_DURATION + 2000 * Math.floor(text.split(' ').length / 10) : TOAST_DURATION;

/** Only the usual duration grows with the text; any other one is the caller's own choice. */
function show(message: string, type: ToastType = TOAST_INFO, duration?: number, top = false): void {
  if (!message) return;
  const request: ToastRequest = {
    type,
    message,
    duration: duration === TOAST_DURATION ? increaseDurationByText(message) : duration,
    position: top ? 'top' : 'bottom',
  };
  replaceWaiting([...waiting, request]);
}

const showAs =
  (type: ToastType) =>
  (message: string, duration = TOAST_DURATION, top = false): void =>
    show(message, type, duration, top);

/** Short messages to the user, from anywhere. They wait here until somebody draws them. */
export const ToastsService = {
  show,
  showSuccess: showAs(TOAST_SUCCESS),
  showError: showAs(TOAST_ERROR),
  showInfo: showAs(TOAST_INFO),

  /** Calls the listener at every change of what is waiting. The result ends that. */
  subscribe(listener: () => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },

  /** What is waiting, oldest first. */
  getWaiting: () => waiting,

  /** Hands the oldest request to whoever draws it. */
  take(): ToastRequest | undefined {
    const [oldest, ...others] = waiting;
    if (oldest) replaceWaiting(others);
    return oldest;
  },
};
