import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { useScreenDimensions } from './useScreenDimensions';

/** Of pages that stand before and after questions, and of the card on them. */
export function useSummaryWidth(): { width: number; maxWidth?: number } {
  const orientation = useScreenOrientation();
  const { screenWidth } = useScreenDimensions();
  if (!device.isTablet()) return Metrics.getReadableWidthStyle(orientation);
  return { width: screenWidth - (Metrics.isLandscape(orientation) ? 360 : 160) };
}
