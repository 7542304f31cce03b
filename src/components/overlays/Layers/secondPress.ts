import { createValue } from '@/utils/value';

interface Place {
  x: number;
  y: number;
}

/** Milliseconds in which whoever presses twice presses again. */
const SECOND_PRESS = 300;

/** The same for a press that brings its opposite to its place: nobody notices that a late second one undoes it. */
export const LATE_SECOND_PRESS = 1000;

const { get, set, subscribe } = createValue<Place | undefined>(undefined);

let latest: Place | undefined;

/** Where presses lead to nothing at the moment. */
export const deadPlace = { get, subscribe };

export function notePress(x: number, y: number): void {
  latest = { x, y };
}

export const getLatestPress = (): Place | undefined => latest;

/**
 * For a press that takes away what was pressed: the second press of a learner who presses twice shall not reach what
 * then lies there.
 */
export function ignoreSecondPress(duration = SECOND_PRESS): void {
  if (!latest) return;
  const place = { ...latest };
  set(place);
  setTimeout(() => get() === place && set(undefined), duration);
}
