import type { KeepAwake } from './types';

/** A browser gives it up as soon as the page is hidden, so it is asked for again whenever the page shows. */
export const keepAwake: KeepAwake = () => {
  const watched = new AbortController();
  let lock: Promise<WakeLockSentinel | undefined> = Promise.resolve(undefined);

  const ask = () => {
    if (document.visibilityState !== 'visible') return;
    lock = Promise.resolve(navigator.wakeLock?.request('screen')).catch(() => {
      console.warn('The screen may go dark');
      return undefined;
    });
  };
  document.addEventListener('visibilitychange', ask, { signal: watched.signal });
  ask();
  return () => {
    watched.abort();
    void lock.then((held) => held?.release());
  };
};
