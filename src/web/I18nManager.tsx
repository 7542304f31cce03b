import { i18n } from '@/i18n/i18n';

/** Under this name the page finds, before it draws, how it has to be laid out. */
const MARK = 'layout';

const page = globalThis.document?.documentElement;

/** The toolkit's switch for the reading direction, which does nothing in a browser by itself. */
const I18nManager = {
  /** How the running page was laid out, whatever the mark says by now. */
  isRTL: page?.dir === 'rtl',
  doLeftAndRightSwapInRTL: true,

  forceRTL(isRTL: boolean): void {
    // With the language its texts can be fetched before anything else is known.
    localStorage.setItem(MARK, JSON.stringify({ dir: isRTL ? 'rtl' : 'ltr', lang: i18n.locale }));
  },
  allowRTL: () => undefined,
  swapLeftAndRightInRTL: () => undefined,
  getConstants: () => ({ isRTL: I18nManager.isRTL, doLeftAndRightSwapInRTL: true }),
};

export default I18nManager;
