import { useWindowDimensions } from 'react-native';
import { useSidePadding } from '@/components/hooks/useSidePadding';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { Spacing } from '@/theme/Spacing';

function countColumns(isLandscape: boolean): number {
  if (!device.isTablet()) return 2;
  return isLandscape ? 5 : 4;
}

/** Of the library's cards. So many as have room stand side by side. */
export function useCardWidth(): number {
  const { width } = useWindowDimensions();
  const padding = useSidePadding();
  const columns = countColumns(useIsLandscape());
  const gaps = (columns - 1) * Spacing.SMALLER_PADDING;
  // Rounded up, the cards together would be too wide for their line.
  return Math.floor((100 * (width - 2 * padding - gaps)) / columns) / 100;
}
