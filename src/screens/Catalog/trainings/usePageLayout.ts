import { useCardOrientation } from '@/components/hooks/useCardOrientation';
import { useSidePadding } from '@/components/hooks/useSidePadding';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';

export function usePageLayout() {
  const isLandscape = Metrics.isLandscape(useCardOrientation());
  return {
    isLandscape,
    /** Of the whole catalogue. */
    numColumns: 1 + Number(device.isTablet()) + Number(isLandscape),
    /** At the sides of all that the page shows. */
    padding: useSidePadding(),
  };
}
