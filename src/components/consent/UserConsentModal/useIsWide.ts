import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';

/** On a tablet, and on a phone that lies on its side. */
export function useIsWide(): boolean {
  const isLandscape = useIsLandscape();
  return device.isTablet() || isLandscape;
}
