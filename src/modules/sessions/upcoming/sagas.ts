import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { addToCalendar } from '../sharedSagas';
import {
  addUpcomingSessionToCalendar,
  fetchUpcomingSessions,
  refreshUpcomingSessions,
  storeUpcomingSessions,
} from './actions';
import type { UpcomingSessionAnswer } from './answers';
import { FLAGS, LIMIT } from './constants';
import { formatUpcomingSessions } from './formatters';
import { lastFetchDateSelector, upcomingSessionEventGenerator } from './selectors';

function* fetchStoreUpcomingSessions(): SagaGenerator<void> {
  const path = `/sessions/getUserUpcomingSessions?limit=${LIMIT}`;
  const { list, items } = formatUpcomingSessions(yield* getFromMiddleware<UpcomingSessionAnswer[] | null>(path));
  yield* put(storeUpcomingSessions(list, items));
}

/** Without a network what was stored is shown. */
const fetchUpcomingSessionsSaga = withLoading({ loading: FLAGS.LOADING, error: FLAGS.ERROR }, function* load() {
  if (yield* select(isConnectedSelector)) yield* call(fetchStoreUpcomingSessions);
  else if ((yield* select(lastFetchDateSelector)) === null) throw new Error('There is no network, and nothing stored');
});

const refreshSessionsSaga = withLoading({ loading: FLAGS.REFRESHING }, function* refresh() {
  try {
    yield* call(fetchStoreUpcomingSessions);
    yield* put(storeFlag(FLAGS.ERROR, false));
  } catch (error) {
    reportFailure('The upcoming sessions could not be refreshed:', error);
    ToastsService.showError(t('something_went_wrong'));
  }
});

const eventSelector = upcomingSessionEventGenerator();

function* addUpcomingSessionToCalendarSaga({ payload }: ReturnType<typeof addUpcomingSessionToCalendar>) {
  yield* call(addToCalendar, yield* select(eventSelector, payload));
}

export const upcomingSessionsSagas = [
  watchLatest(fetchUpcomingSessions, fetchUpcomingSessionsSaga),
  watchLatest(refreshUpcomingSessions, refreshSessionsSaga),
  watchEvery(addUpcomingSessionToCalendar, addUpcomingSessionToCalendarSaga),
];
