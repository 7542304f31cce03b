import { isRTLMode, setRTL } from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { isRTLLocale } from '@/i18n/locales';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { storeFlag } from '@/modules/flags/actions';
import { layout } from '@/platform/layout';
import { getStore } from '@/store/current';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { FLAGS } from './constants';
import { currentLocaleSelector } from './selectors';

/** Milliseconds. Texts that come later than that take the places of the English ones as soon as they are there. */
const LONGEST_LOAD = 3000;

/** Milliseconds after which texts that could not be had are asked for once more. */
const PAUSE = 5000;

/** The newest call decides what is spoken. */
let lastCall = 0;

/** From now on every text is in this language: what is on screen follows, with all that is typed. */
function speak(locale: string): void {
  i18n.locale = locale;
  layout.setLanguage(locale);
  getStore()?.dispatch(storeFlag(FLAGS.TEXTS_LOADED, locale));
}

/**
 * Lays the next start out for the language. False when the running app is laid out for the other side, which takes a restart.
 */
function layOut(locale: string): boolean {
  const isRTL = isRTLLocale(locale);
  try {
    // Even where the app is laid out so already: a logout may have prepared the next start for another language.
    setRTL(isRTL, locale);
  } catch (error) {
    console.warn('The next start is laid out as this one:', getErrorMessage(error));
    return true;
  }
  return isRTL === isRTLMode();
}

/** Ends with the first attempt. Tells whether the running app is laid out for the texts, once they are there. */
async function speakOnceLoaded(locale: string, isWanted: () => boolean): Promise<boolean | undefined> {
  const isLoaded = await i18n.load(locale);
  if (!isWanted()) return undefined;
  if (!isLoaded) {
    setTimeout(() => isWanted() && speakOnceLoaded(locale, isWanted), PAUSE);
    return undefined;
  }
  const isLaidOut = layOut(locale);
  if (isLaidOut) speak(locale);
  return isLaidOut;
}

/**
 * Gives the app the user's language, else the device's. Texts, their language's name and the side from which they are
 * read are decided here, together: pages that mix them are half mirrored. False when the running app is laid out for the
 * other side, which takes a restart.
 */
export async function applyLanguage(): Promise<boolean> {
  const store = getStore();
  if (!store) return true;
  lastCall += 1;
  const ownCall = lastCall;
  const locale = currentLocaleSelector(store.getState());
  const isWanted = () => ownCall === lastCall && isUserAuthenticatedSelector(store.getState());
  // Without a user the app speaks English. A logout has prepared that.
  if (!isWanted()) return true;

  const isLaidOut = await Promise.race([speakOnceLoaded(locale, isWanted), createTimeout(LONGEST_LOAD)]);
  if (isLaidOut !== undefined) return isLaidOut;
  // The English texts in their places are read from the left: a restart for the right would mirror them.
  return !isWanted() || isRTLLocale(locale) || layOut(locale);
}
