import { call, put } from 'typed-redux-saga';
import { AuthenticatedCallLegacy } from '@/modules/AuthenticatedCallLegacy';
import { apiCall } from '@/modules/apiCall';
import { Communicate } from '@/modules/Communicate';
import { storeFlag } from '@/modules/flags/actions';
import { watchLatest } from '@/modules/workflows/watchers';
import { getErrorMessage } from '@/utils/errors';
import { ANSWER, askMiddleware, askMobileApi } from './actions';

/** Shows whatever comes of the call. */
const showing = (ask: () => Generator<unknown, unknown>) =>
  function* show() {
    try {
      yield* put(storeFlag(ANSWER, getErrorMessage(yield* call(ask))));
    } catch (error) {
      yield* put(storeFlag(ANSWER, getErrorMessage(error)));
    }
  };

function* fetchLocale() {
  return yield* call(AuthenticatedCallLegacy, Communicate.sendWithToken, [
    'GET',
    '/mobiles/getCurrentUserLocale',
    null,
  ]);
}

function* fetchFlagContext() {
  return yield* call(apiCall, { endpoint: '/users/get-user-tggl-context' });
}

export const connectionTestSagas = [
  watchLatest(askMiddleware, showing(fetchLocale)),
  watchLatest(askMobileApi, showing(fetchFlagContext)),
];
