import { I18nManager } from 'react-native';

const ARABIC = /[\u0600-\u06FF]/;

/** Counts from the next start of the app. */
export function setRTL(isRTL: boolean): void {
  I18nManager.allowRTL(isRTL);
  I18nManager.forceRTL(isRTL);
}

/** How the running app is laid out. */
export const isRTLMode = (): boolean => I18nManager.isRTL;

export const containsRTLChars = (text: string): boolean => ARABIC.test(text);
