import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { Spacing } from '@/theme/Spacing';

const SIDE = device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING;

/** Of the catalogue's pages. Held sideways, it keeps clear of a notch. */
export function useSidePadding(): number {
  const { left, right } = useSafeAreaInsets();
  return useIsLandscape() ? Math.max(SIDE, left, right) : SIDE;
}
