import { isRTLMode, setRTL } from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { isRTLLocale } from '@/i18n/locales';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { layout } from '@/platform/layout';
import { getStore } from '@/store/current';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { currentLocaleSelector } from './selectors';

/** Milliseconds. Texts that come later than that appear as soon as they are there. */
const LONGEST_LOAD = 3000;

/**
 * Gives the app the user's language, else the device's. Texts, their language's name and the side from which they are
 * read are decided here, together: pages that mix them are half mirrored. False when the running app is laid out for the
 * other side, which takes a restart.
 */
export async function applyLanguage(): Promise<boolean> {
  const store = getStore();
  if (!store) return true;
  const isSignedIn = () => isUserAuthenticatedSelector(store.getState());
  const locale = currentLocaleSelector(store.getState());
  if (isSignedIn()) await Promise.race([i18n.load(locale), createTimeout(LONGEST_LOAD)]);
  // Without a user the app speaks English. A logout has prepared that.
  if (!isSignedIn()) return true;

  const isRTL = isRTLLocale(locale);
  i18n.locale = locale;
  layout.setLanguage(locale);
  try {
    // Even where the app is laid out so already: a logout may have prepared the next start for another language.
    setRTL(isRTL);
  } catch (error) {
    console.warn('The next start is laid out as this one:', getErrorMessage(error));
    return true;
  }
  return isRTL === isRTLMode();
}
