import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { Spacing } from '@/theme/Spacing';

export const PADDING_HORIZONTAL = Spacing.VERTICAL_PADDING + Spacing.SMALLER_PADDING;
export const TABLET_PADDING_HORIZONTAL = 48;
export const TABLET_PADDING_LANDSCAPE_HORIZONTAL = 56;

/** How far the rows of a box stand from its sides. */
export function useRowPadding(): number {
  const isLandscape = useIsLandscape();
  if (!device.isTablet()) return PADDING_HORIZONTAL;
  return isLandscape ? TABLET_PADDING_LANDSCAPE_HORIZONTAL : TABLET_PADDING_HORIZONTAL;
}
