/** Milliseconds. A platform that has just failed would fail again at once. */
export const PAUSE_BEFORE_SECOND_TRY = 3000;
