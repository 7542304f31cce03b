/*
 * Loads the news for two actions through one routine, loadNews, to which each saga gives its own
 * flag. The flag goes up, the answer is formatted and stored, and the flag comes down whatever
 * happened. A failure is reported and stores nothing.
 */
import { call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { watchLatest } from '@/modules/workflows/watchers';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { fetchNews, refreshNews, storeNews } from './actions';
import type { NewsAnswer } from './answers';
import { FLAGS } from './constants';
import { formatNews } from './formatters';
import { isNewsConfigActivated, lastFetchDateSelector } from './selectors';

/** News that cannot be had leave those that are held. */
function* loadNews(flag: (typeof FLAGS)[keyof typeof FLAGS], isRaised: boolean) {
  // Checked before the flag is touched, so without a network or with the setting off nothing in
  // the state changes.
  if (!(yield* select(isConnectedSelector)) || !(yield* select(isNewsConfigActivated))) return;

  yield* put(storeFlag(flag, isRaised));
  try {
    const answer = yield* getFromMiddleware<NewsAnswer[]>('/home/mobile/getNews');
    yield* put(storeNews(formatNews(answer)));
  } catch (error) {
    reportFailure('Error in fetchNewsSaga', error);
  } finally {
    // In a finally block, so that the flag also comes down when the saga is cancelled halfway.
    yield* put(storeFlag(flag, false));
  }
}

function* fetchNewsSaga() {
  // The date decides, not the length of the list: an answer without any news sets it too, and the
  // next fetch is then not waited for.
  yield* call(loadNews, FLAGS.LOADING, !(yield* select(lastFetchDateSelector)));
}

function* refreshNewsSaga() {
  yield* call(loadNews, FLAGS.REFRESHING, true);
}

export const newsSagas = [watchLatest(fetchNews, fetchNewsSaga), watchLatest(refreshNews, refreshNewsSaga)];
