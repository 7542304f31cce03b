import { initialWindowMetrics } from 'react-native-safe-area-context';
import { device } from '@/platform/device';

/** What a notch, or the bar below it, takes from the screen. */
const NOTCH_SPACE = 34;
const TALLEST_PLAIN_STATUS_BAR = 24;

const { top, left, right } = initialWindowMetrics?.insets ?? { top: 0, left: 0, right: 0 };

const isIPad = device.isIPad();
/** Held sideways, a device with a notch keeps both sides clear, one with a button bar only the bar's. */
const hasNotch = !isIPad && Math.max(top, Math.min(left, right)) > TALLEST_PLAIN_STATUS_BAR;

/** Space to keep clear of a notch and of the lower edge. */
export const DeviceInsets = {
  getBottomSpace: (fallback = 0): number => (isIPad || hasNotch ? NOTCH_SPACE : fallback),
  getHorizontalSpace: (): number => (hasNotch ? NOTCH_SPACE : 0),
};
