import { NavigationService } from '@/utils/navigation/NavigationService';
import { SCREENS_WITH_BOTTOM_BAR } from '@/utils/navigation/screenTables';

export const TOAST_SUCCESS = 'success';
export const TOAST_ERROR = 'error';
export const TOAST_INFO = 'info';

/** Milliseconds. */
export const TOAST_DURATION = 3000;

export type ToastType = typeof TOAST_SUCCESS | typeof TOAST_ERROR | typeof TOAST_INFO;

export interface ToastRequest {
  type: ToastType;
  message: string;
  /** Milliseconds. Without it whoever draws the toast decides. */
  duration?: number;
  /** Whether the screen of that moment has the tab bar. */
  isBottomBarVisible: boolean;
  position: 'top' | 'bottom';
}

interface ToastHost {
  show: (request: ToastRequest) => void;
  hide: () => void;
}

let host: ToastHost | undefined;
let waiting: ToastRequest[] = [];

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
    isBottomBarVisible: SCREENS_WITH_BOTTOM_BAR.includes(NavigationService.getCurrentScreen() ?? ''),
    position: top ? 'top' : 'bottom',
  };
  if (host) host.show(request);
  else waiting.push(request);
}

const showAs =
  (type: ToastType) =>
  (message: string, duration = TOAST_DURATION, top = false): void =>
    show(message, type, duration, top);

/** Short messages to the user, from anywhere. */
export const ToastsService = {
  show,
  showSuccess: showAs(TOAST_SUCCESS),
  showError: showAs(TOAST_ERROR),
  showInfo: showAs(TOAST_INFO),

  /** Ends the one that is shown, once the user has seen to what it says. */
  hide: (): void => host?.hide(),

  /** For whoever draws the toasts. What was requested before comes at once; the result ends the connection. */
  connect(newHost: ToastHost): () => void {
    host = newHost;
    const missed = waiting;
    waiting = [];
    for (const request of missed) newHost.show(request);
    return () => {
      if (host === newHost) host = undefined;
    };
  },
};
