import { type Orientation, ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import { useScreenDimensions } from './useScreenDimensions';

/** Phones on their side are wider. */
const NARROWEST_WITH_NEIGHBOURS = 480;

/** By which cards get their width: a page at 400 % is lower than wide, and yet has no room beside them. */
export function useCardOrientation(): Orientation {
  const orientation = useScreenOrientation();
  const { screenWidth } = useScreenDimensions();
  return screenWidth < NARROWEST_WITH_NEIGHBOURS ? ScreenOrientation.PORTRAIT : orientation;
}

/** Whether there is room for more beside a card. */
export const useHasRoomBeside = (): boolean => Metrics.isLandscape(useCardOrientation());
