import { device } from '@/platform/device';
import { useScreenDimensions } from './useScreenDimensions';

/** Phones are lower only on their side. A tablet's layout gets there once its window is made smaller. */
const LOWEST = device.isTablet() ? 600 : 480;

/** Whether what stands still has to give way, or it would leave what scrolls no room. An open keyboard changes nothing. */
export const useIsLow = (): boolean => useScreenDimensions().screenHeight < LOWEST;

/** Whether a tablet's wide margins stand around questions. Nothing would be left between them in a page that is zoomed. */
export const useHasWideMargins = (): boolean => !useIsLow() && device.isTablet();
