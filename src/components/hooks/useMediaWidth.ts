import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { useCardOrientation } from './useCardOrientation';
import { useHasWideMargins } from './useIsLow';
import { useScreenDimensions } from './useScreenDimensions';

const TABLET_MARGINS = { landscape: 276, portrait: 96 };
/** Above and below a card. A tablet's header and circles leave less of a low window than those of phones. */
const NARROW_PADDING = device.isTablet() ? Spacing.SMALLER_PADDING : Metrics.GRIDx4;
const PHONE_SHARES = { landscape: 0.7, portrait: 0.9 };

/** Of a card with a question, beside which the neighbouring ones show. */
export function useQuestionCardWidth(): number {
  const orientation = useCardOrientation();
  const { screenWidth } = useScreenDimensions(true);
  return useHasWideMargins() ? screenWidth - 2 * TABLET_MARGINS[orientation] : PHONE_SHARES[orientation] * screenWidth;
}

/** What the pager of such cards takes. */
export function useQuestionCards() {
  const orientation = useCardOrientation();
  const hasWideMargins = useHasWideMargins();
  const gap = device.isTablet() ? Spacing.PADDING : Metrics.GRIDx2 - 2;
  return {
    snapToInterval: useQuestionCardWidth() + gap,
    gap,
    paddingHorizontal: hasWideMargins ? TABLET_MARGINS[orientation] : Metrics.GRIDx4,
    paddingVertical: hasWideMargins ? Spacing.BIGGER_PADDING : NARROW_PADDING,
  };
}

const MARGIN = device.isTablet() ? Spacing.BIGGER_PADDING + 6 : Spacing.VERTICAL_PADDING + 2;

/** The widest that a picture among texts gets, also on the card of a question. */
export const useMediaWidth = (): number => useQuestionCardWidth() - 2 * MARGIN;
