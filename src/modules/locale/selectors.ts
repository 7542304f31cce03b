import { checkLocale } from '@/i18n/locales';
import { getDeviceLanguage } from '@/platform/languages';
import type { RootState } from '@/store/current';

/** The user's, else the device's. */
export const currentLocaleSelector = (state: RootState): string =>
  checkLocale(state.locale.currentLocale || getDeviceLanguage());
