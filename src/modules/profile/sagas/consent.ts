import { call, put } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { withFailureToast } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { offlineSagaGenerator, onlineOrTell } from '@/modules/workflows/offline';
import { watchLatest } from '@/modules/workflows/watchers';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { EventBus } from '@/services/EventBus';
import { getCurrentUserCookiesPreferences, storeUserCookiePreferences, updateUserCookiePreferences } from '../actions';
import { FLAGS } from '../constants';
import { getCookiesListWithCorrectNames } from '../cookies';
import type { CookiePreferences } from '../types';

/** The app has no use for them. */
const REFUSED = { tarvionCsrf: false, zendesk: false, paypal: false, tarvionResumeVideo: false };

function* getCurrentUserCookiesPreferencesSaga() {
  try {
    const endpoint = '/users/get-cookies-preferences';
    const preferences = yield* call(apiCall<CookiePreferences | null>, { endpoint });
    const known = getCookiesListWithCorrectNames(preferences);
    // Without a single choice the user has not answered yet, and is still to be asked.
    if (preferences && known && Object.keys(known).length > 0) yield* put(storeUserCookiePreferences(preferences));
  } catch (error) {
    reportFailure('error on getUserCookiesPreferences:', error);
  }
}

const sendPreferences = withFailureToast(
  'error on updateUserCookiePreferencesSaga:',
  function* send(cookiesList: CookiePreferences) {
    const body = { ...getCookiesListWithCorrectNames(cookiesList, true), ...REFUSED };
    yield* askIfLost(() => apiCall({ endpoint: '/users/cookie-preferences', method: 'POST', body }));
    yield* put(storeUserCookiePreferences(cookiesList));
  },
);

function* updateUserCookiePreferencesSaga({ payload }: ReturnType<typeof updateUserCookiePreferences>) {
  yield* call(sendPreferences, payload.cookiesList);
  EventBus.emit(EventBus.EVENTS.CLOSE_ANALYTICS_MODAL);
}

const { FETCH_USER_COOKIES_PREFERENCES_LOADING, USER_COOKIES_PREFERENCES_LOADING } = FLAGS;

export const consentSagas = [
  watchLatest(
    updateUserCookiePreferences,
    onlineOrTell(withLoading({ loading: USER_COOKIES_PREFERENCES_LOADING }, updateUserCookiePreferencesSaga)),
  ),
  watchLatest(
    getCurrentUserCookiesPreferences,
    offlineSagaGenerator(
      withLoading({ loading: FETCH_USER_COOKIES_PREFERENCES_LOADING }, getCurrentUserCookiesPreferencesSaga),
    ),
  ),
];
