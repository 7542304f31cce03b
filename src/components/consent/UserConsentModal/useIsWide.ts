import { device } from '@/platform/device';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';

/** On a tablet, and on a phone that lies on its side. */
export function useIsWide(): boolean {
  const isLandscape = Metrics.isLandscape(useScreenOrientation());
  return device.isTablet() || isLandscape;
}
