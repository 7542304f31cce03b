/** Milliseconds that a finger rests on what it lifts. */
export const RESTING_TIME = 250;
