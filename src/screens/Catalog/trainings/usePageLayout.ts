import { useSidePadding } from '@/components/hooks/useSidePadding';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';

export function usePageLayout() {
  const isLandscape = useIsLandscape();
  return {
    isLandscape,
    /** Of the whole catalogue. */
    numColumns: 1 + Number(device.isTablet()) + Number(isLandscape),
    /** At the sides of all that the page shows. */
    padding: useSidePadding(),
  };
}
