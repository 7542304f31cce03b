import { reloadAppAsync } from 'expo';
import { call, delay, put, race, select } from 'typed-redux-saga';
import { isRTLMode, setRTL } from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { allowedLocales, isRTLLocale } from '@/i18n/locales';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { handOverWaitingLink } from '@/modules/authentication/launchLink';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { getState } from '@/modules/middleware/request';
import { layout } from '@/platform/layout';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { getPersistor } from '@/store/current';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { storeLocale } from './actions';
import { currentLocaleSelector } from './selectors';

/** Milliseconds. Texts that come later than that appear as soon as they are there. */
const LONGEST_LOAD = 3000;

/** Milliseconds. Whatever became of the storage, the app has to start again. */
const LONGEST_WRITE = 2000;

/** Starts the app anew with all that the store holds now: a login may be only some moments old. */
export function* restartApp() {
  const persistor = getPersistor();
  try {
    if (persistor) yield* race([call(persistor.flush), delay(LONGEST_WRITE)]);
  } catch (error) {
    console.warn('What was pending is not written:', getErrorMessage(error));
  }
  try {
    yield* call(handOverWaitingLink);
  } catch (error) {
    reportFailure('A link gets lost:', error);
  }
  yield* call(reloadAppAsync);
}

const isSignedIn = () => isUserAuthenticatedSelector(getState());

/**
 * Gives the app the user's language, else the device's. Texts, their language's name and the side from which they are
 * read are decided here, together: pages that mix them are half mirrored. False when the running app is laid out for the
 * other side, which takes a restart.
 */
export async function applyLanguage(): Promise<boolean> {
  const locale = currentLocaleSelector(getState());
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

/** When the platform does not tell, the language that the user has chosen stays. */
function* setUserLanguageFromProfile() {
  let locale: string | null;
  try {
    locale = yield* getFromMiddleware<string | null>('/mobiles/getCurrentUserLocale');
  } catch (error) {
    reportFailure('Error in setUserLanguageFromProfile', error);
    // The stored one or, where there is none, the device's.
    locale = yield* select(currentLocaleSelector);
  }
  if (locale && allowedLocales.includes(locale)) yield* put(storeLocale(locale));
}

/** Gives the app the user's language. One that is read from the other side takes a restart. */
export function* setLocale() {
  // At once, since the platform may take its time.
  yield* call(applyLanguage);
  yield* call(setUserLanguageFromProfile);
  if (!(yield* call(applyLanguage))) yield* call(restartApp);
}
