import { eventChannel } from 'redux-saga';

/** Emits 1 once every interval, for the first time after one whole interval, until it is closed. */
export const timer = (interval: number) =>
  eventChannel<1>((emit) => {
    const ticking = setInterval(() => emit(1), interval);
    return () => clearInterval(ticking);
  });
