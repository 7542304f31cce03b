import { delay } from 'typed-redux-saga';
import { TOAST_DURATION } from './ToastsService';

/** For workflows that start something heavy: waits until a toast of this duration has left. */
export function* delayToast(duration = TOAST_DURATION) {
  yield* delay(duration + 1000);
}
