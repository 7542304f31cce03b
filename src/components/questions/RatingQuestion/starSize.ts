import { useMediaWidth } from '@/components/hooks/useMediaWidth';
import { Metrics } from '@/theme/Metrics';
import { inset } from '../inset';

export const MAX_STARS = 10;
const STAR_SIZE = 25;

/** Around the stars that can be given. */
export const CARD_INSET = inset(Metrics.GRIDx4);

/** Narrow phones have room for smaller stars only. */
export const useStarSize = (): number => Math.min(STAR_SIZE, (useMediaWidth() - 2 * CARD_INSET) / MAX_STARS);
