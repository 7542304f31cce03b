import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { withFailureToast } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { askForSessions } from '../askForSessions';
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

export function* fetchStoreUpcomingSessions(): SagaGenerator<void> {
  const path = `/sessions/getUserUpcomingSessions?limit=${LIMIT}`;
  const { list, items } = formatUpcomingSessions(yield* askForSessions<UpcomingSessionAnswer[] | null>(path));
  yield* put(storeUpcomingSessions(list, items));
}

/** Without a network what was stored is shown. */
const fetchUpcomingSessionsSaga = withLoading({ loading: FLAGS.LOADING, error: FLAGS.ERROR }, function* load() {
  if (yield* select(isConnectedSelector)) yield* call(fetchStoreUpcomingSessions);
  else if ((yield* select(lastFetchDateSelector)) === null) throw new Error('There is no network, and nothing stored');
});

const refreshSessionsSaga = withLoading(
  { loading: FLAGS.REFRESHING },
  withFailureToast('The upcoming sessions could not be refreshed:', function* refresh() {
    yield* call(fetchStoreUpcomingSessions);
    yield* put(storeFlag(FLAGS.ERROR, false));
  }),
);

const eventSelector = upcomingSessionEventGenerator();

function* addUpcomingSessionToCalendarSaga({ payload }: ReturnType<typeof addUpcomingSessionToCalendar>) {
  yield* call(addToCalendar, yield* select(eventSelector, payload));
}

export const upcomingSessionsSagas = [
  watchLatest(fetchUpcomingSessions, fetchUpcomingSessionsSaga),
  watchLatest(refreshUpcomingSessions, refreshSessionsSaga),
  watchEvery(addUpcomingSessionToCalendar, addUpcomingSessionToCalendarSaga),
];
