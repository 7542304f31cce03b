import { createValue } from '@/utils/value';

/** A phone stays "upright" or "lying", or is "free" to turn as it is held. */
export type Turn = 'upright' | 'lying' | 'free';

export interface TurnWish {
  turn: Turn;
  /** Another page can lie above the one that wishes it. */
  isInView: () => boolean;
}

/** Of the player that has opened last. Without one the pages decide. */
export const turnWish = createValue<TurnWish | undefined>(undefined);
