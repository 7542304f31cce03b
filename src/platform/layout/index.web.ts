import type { Layout } from './types';

/** Under this name the page finds, before it draws, how it has to be laid out. */
const MARK = 'layout';

export const layout: Layout = {
  setLanguage: (locale) => {
    if (!globalThis.document) return;
    document.documentElement.lang = locale;
  },

  prepareStart: (isRTL, locale) => {
    // The texts may have been on their way before the worker was there.
    globalThis.navigator?.serviceWorker?.controller?.postMessage(`keep-texts ${locale}`);
    globalThis.localStorage?.setItem(MARK, JSON.stringify({ dir: isRTL ? 'rtl' : 'ltr', lang: locale }));
  },
};
