import { initialWindowMetrics } from 'react-native-safe-area-context';
import { device } from '@/platform/device';

/** What a notch, or the bar below it, takes from the screen. */
const NOTCH_SPACE = 34;
const TALLEST_PLAIN_STATUS_BAR = 24;

const { top, bottom, left, right } = initialWindowMetrics?.insets ?? { top: 0, bottom: 0, left: 0, right: 0 };

const isIPad = device.isIPad();
/** Held sideways, a device with a notch keeps both sides clear, one with a button bar only the bar's. */
const hasNotch = !isIPad && Math.max(top, Math.min(left, right)) > TALLEST_PLAIN_STATUS_BAR;

/** The system's own, for a line to swipe from or for buttons. Only phones have the buttons at a side when they lie. */
const systemBar = bottom || Math.max(left, right);
const barAside = systemBar > NOTCH_SPACE && !device.isTablet() ? systemBar : 0;

/** Space to keep clear of a notch and of the system's bar, however the device was held at the start. */
export const DeviceInsets = {
  hasNotch,
  getBottomSpace: (fallback = 0): number => Math.max(isIPad || hasNotch ? NOTCH_SPACE : fallback, systemBar),
  /** On each side of what is held sideways. */
  getHorizontalSpace: (): number => Math.max(hasNotch ? NOTCH_SPACE : 0, barAside),
};
