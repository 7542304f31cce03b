import { checkLocale } from '@/i18n/locales';
import { createFlagSelector } from '@/modules/flags/selectors';
import { getDeviceLanguage } from '@/platform/languages';
import type { FirstState } from '@/store/current';
import { FLAGS } from './constants';

/** The user's, else the device's. */
export const currentLocaleSelector = (state: FirstState): string =>
  checkLocale(state.locale.currentLocale || getDeviceLanguage());

/** Of the texts on screen, which are drawn anew when it changes. Empty until somebody signs in. */
export const textsLanguageSelector = createFlagSelector<string>(FLAGS.TEXTS_LOADED, '');
