import { PAUSE } from './toastQueue';

// Milliseconds.
export const ENTERING = 250;
/** Out of the way before the next one comes. */
export const LEAVING = PAUSE - 30;
