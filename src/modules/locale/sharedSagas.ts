import { reloadAppAsync } from 'expo';
import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga';
import { isRTLMode } from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { allowedLocales, isRTLLocale } from '@/i18n/locales';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { handOverWaitingLink } from '@/modules/authentication/launchLink';
import { doubtNetwork } from '@/modules/connection/doubtNetwork';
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

/** Milliseconds. Texts are small, and where nothing arrives nobody else may have noticed. */
const LONGEST_LOAD = 10_000;

/** Whether the texts are there. The next start has them then, too, whatever becomes of the network. */
export function* fetchTexts(locale: string): SagaGenerator<boolean> {
  const { isLoaded = false } = yield* race({ isLoaded: call(i18n.load, locale), end: delay(LONGEST_LOAD) });
  if (!isLoaded) yield* call(doubtNetwork);
  return isLoaded;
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
  const locale = yield* select(currentLocaleSelector);
  // In an app that is laid out for the other side, texts that come later have to wait for the next start.
  if (isRTLLocale(locale) && !isRTLMode()) yield* call(fetchTexts, locale);
  if (!(yield* call(applyLanguage))) yield* call(restartApp);
}
