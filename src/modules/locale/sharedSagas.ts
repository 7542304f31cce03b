import { reloadAppAsync } from 'expo';
import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga';
import { isRTLMode, setRTL } from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { allowedLocales, isRTLLocale } from '@/i18n/locales';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { accessTokenSelector } from '@/modules/authentication/selectors/session';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { getPersistor } from '@/store/current';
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
  yield* call(reloadAppAsync);
}

/** Translates the app into the language that is stored, else into the device's. */
export function* translate(): SagaGenerator<string> {
  const locale = yield* select(currentLocaleSelector);
  yield* race([call(i18n.load, locale), delay(LONGEST_LOAD)]);
  i18n.locale = locale;
  return locale;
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
  yield* call(translate);
  if (yield* select(accessTokenSelector)) yield* call(setUserLanguageFromProfile);

  const isRTL = isRTLLocale(yield* call(translate));
  // Even where the app is laid out so already: a logout may have prepared the next start for another language.
  setRTL(isRTL);
  if (isRTL !== isRTLMode()) yield* call(restartApp);
}
