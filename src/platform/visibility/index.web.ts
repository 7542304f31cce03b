import type { Visibility } from './types';

export const visibility: Visibility = {
  isHidden: () => globalThis.document?.visibilityState === 'hidden',

  onHidden: (callback) => {
    // A page that is closed or left may send only the first, a phone that switches apps only the second.
    const watched = new AbortController();
    globalThis.addEventListener?.('pagehide', callback, { signal: watched.signal });
    globalThis.document?.addEventListener(
      'visibilitychange',
      () => {
        if (document.visibilityState === 'hidden') callback();
      },
      { signal: watched.signal },
    );
    return () => watched.abort();
  },
};
