import { useHasRoomBeside } from '@/components/hooks/useCardOrientation';
import { useSidePadding } from '@/components/hooks/useSidePadding';
import { device } from '@/platform/device';

export function usePageLayout() {
  const isLandscape = useHasRoomBeside();
  return {
    isLandscape,
    /** Of the whole catalogue. */
    numColumns: 1 + Number(device.isTablet()) + Number(isLandscape),
    /** At the sides of all that the page shows. */
    padding: useSidePadding(),
  };
}
