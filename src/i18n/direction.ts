import { I18nManager } from 'react-native';
import { layout } from '@/platform/layout';
import { i18n } from './i18n';

const ARABIC = /[\u0600-\u06FF]/;

/** Counts from the next start of the app, which then speaks the language from the beginning. */
export const setRTL = (isRTL: boolean, locale = i18n.locale): void => layout.prepareStart(isRTL, locale);

/** How the running app is laid out. */
export const isRTLMode = (): boolean => I18nManager.isRTL;

export const containsRTLChars = (text: string): boolean => ARABIC.test(text);

const ONLY_DIGITS = /^[^\p{L}]*[/:،][^\p{L}]*$/u;

/** "18 / 20" would read as "20 / 18", unlike "18/20". */
const PART_OF_WHOLE = /\d \/ \d/;

/** Dates, times and scores have no letters that tell their direction. Phone numbers are written from the left everywhere. */
export const hasAppDirection = (text: unknown): boolean =>
  typeof text === 'string' && ONLY_DIGITS.test(text) && !PART_OF_WHOLE.test(text);
