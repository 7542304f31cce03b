import { isSafari } from '@/platform/device/isSafari';
import type { Visibility } from './types';

const watch =
  (capture: boolean): Visibility['onHidden'] =>
  (callback) => {
    // A page that is closed or left may send only the first, a phone that switches apps only the second.
    const watched = new AbortController();
    const options = { capture, signal: watched.signal };
    globalThis.addEventListener?.('pagehide', callback, options);
    // What is written later, Safari loses with the page.
    if (isSafari()) globalThis.addEventListener('beforeunload', callback, options);
    globalThis.document?.addEventListener(
      'visibilitychange',
      () => {
        if (document.visibilityState === 'hidden') callback();
      },
      options,
    );
    return () => watched.abort();
  };

export const visibility: Visibility = {
  isHidden: () => globalThis.document?.visibilityState === 'hidden',
  onHidden: watch(false),
  // Browsers call them first, whenever they were registered.
  beforeHidden: watch(true),
};
