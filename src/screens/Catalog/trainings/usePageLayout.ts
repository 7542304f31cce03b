import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();
const SIDE = isTablet ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING;

export function usePageLayout() {
  const { left, right } = useSafeAreaInsets();
  const isLandscape = Metrics.isLandscape(useScreenOrientation());
  return {
    isLandscape,
    /** Of the whole catalogue. */
    numColumns: 1 + Number(isTablet) + Number(isLandscape),
    /** At the sides of all that the page shows. Held sideways, it keeps clear of a notch. */
    padding: isLandscape ? Math.max(SIDE, left, right) : SIDE,
  };
}
