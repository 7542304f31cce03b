import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const SIDE = device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING;

/** Of the catalogue's pages. Held sideways, it keeps clear of a notch. */
export function useSidePadding(): number {
  const { left, right } = useSafeAreaInsets();
  return Metrics.isLandscape(useScreenOrientation()) ? Math.max(SIDE, left, right) : SIDE;
}
