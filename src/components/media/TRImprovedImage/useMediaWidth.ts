import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Spacing } from '@/theme/Spacing';

const TABLET_MARGINS = { landscape: 276, portrait: 96 };
const PHONE_SHARES = { landscape: 0.7, portrait: 0.9 };

/** The widest that a picture among texts gets. */
export function useMediaWidth(): number {
  const orientation = useScreenOrientation();
  const { screenWidth } = useScreenDimensions(true);
  return device.isTablet()
    ? screenWidth - 2 * TABLET_MARGINS[orientation] - 2 * (Spacing.BIGGER_PADDING + 6)
    : PHONE_SHARES[orientation] * screenWidth - 2 * (Spacing.VERTICAL_PADDING + 2);
}
