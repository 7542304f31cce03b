import { reloadAppAsync } from 'expo';
import { call, delay, put, race, select } from 'typed-redux-saga';
import { allowedLocales } from '@/i18n/locales';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { handOverWaitingLink } from '@/modules/authentication/launchLink';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { getPersistor } from '@/store/current';
import { getErrorMessage } from '@/utils/errors';
import { storeLocale } from './actions';
import { applyLanguage } from './language';
import { currentLocaleSelector } from './selectors';

export { applyLanguage };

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
