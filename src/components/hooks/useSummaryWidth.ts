import { Metrics } from '@/theme/Metrics';
import { useCardOrientation } from './useCardOrientation';
import { useHasWideMargins } from './useIsLow';
import { useScreenDimensions } from './useScreenDimensions';

/** Of pages that stand before and after questions, and of the card on them. */
export function useSummaryWidth(): { width: number; maxWidth?: number } {
  const orientation = useCardOrientation();
  const { screenWidth } = useScreenDimensions();
  if (!useHasWideMargins()) return Metrics.getReadableWidthStyle(orientation);
  return { width: screenWidth - (Metrics.isLandscape(orientation) ? 360 : 160) };
}
