/** Every browser on an iPhone is one. */
export const isSafari = (): boolean => /^Apple/.test(globalThis.navigator?.vendor);
