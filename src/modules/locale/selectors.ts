import { checkLocale } from '@/i18n/locales';
import { getDeviceLanguage } from '@/platform/languages';
import type { FirstState } from '@/store/current';

/** The user's, else the device's. */
export const currentLocaleSelector = (state: FirstState): string =>
  checkLocale(state.locale.currentLocale || getDeviceLanguage());
