const page = globalThis.document?.documentElement;

/** The toolkit's reading direction, which knows nothing of the page by itself. src/platform/layout decides the next one. */
const I18nManager = {
  /** How the running page was laid out. */
  isRTL: page?.dir === 'rtl',
  doLeftAndRightSwapInRTL: true,

  allowRTL: () => undefined,
  forceRTL: () => undefined,
  swapLeftAndRightInRTL: () => undefined,
  getConstants: () => ({ isRTL: I18nManager.isRTL, doLeftAndRightSwapInRTL: true }),
};

export default I18nManager;
