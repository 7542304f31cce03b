import { all, call, put, select, take } from 'typed-redux-saga';
import { checkInitialNotification } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { withinSession } from '@/modules/middleware/withinSession';
import { fetchNews, refreshNews } from '@/modules/news/actions';
import { lastFetchDateSelector } from '@/modules/profile/selectors';
import { withLoading } from '@/modules/workflows/loading';
import { watchLatest } from '@/modules/workflows/watchers';
import { loadSections, refreshSections } from './actions';
import { FLAGS } from './constants';
import { loaders } from './loaders';

const { LOADING, REFRESHING, ...SECTIONS } = FLAGS;

/** Every section waits for an answer of its own. The profile's counts do so only before there ever were any. */
function* setFlags(isRaised: boolean) {
  const isProfileKnown = Boolean(yield* select(lastFetchDateSelector));
  for (const flag of Object.values(SECTIONS)) {
    yield* put(storeFlag(flag, isRaised && !(flag === FLAGS.STATISTICS_LOADING && isProfileKnown)));
  }
}

function* loadAll() {
  yield* all(loaders.map((load) => call(load)));
}

function* loadWithPlaceholders() {
  yield* call(setFlags, true);
  try {
    yield* call(loadAll);
  } finally {
    yield* call(setFlags, false);
  }
}

const loadFirst = withLoading({ loading: LOADING }, function* load() {
  yield* put(checkInitialNotification());
  yield* put(fetchNews());
  yield* call(loadWithPlaceholders);
});

/** Whoever starts without a network sees what the app holds, and all the rest as soon as there is one. */
function* loadSectionsSaga() {
  yield* call(setFlags, false);
  while (!(yield* select(isConnectedSelector))) yield* withinSession(take(storeConnectionState));
  yield* call(loadFirst);
}

const refreshWithSpinner = withLoading({ loading: REFRESHING }, loadWithPlaceholders);

/** A newer refresh takes the place of one that is on its way, but never that of the first load: it comes after it. */
function* refreshSectionsSaga({ payload: { silentRefresh } }: ReturnType<typeof refreshSections>) {
  while (yield* select(flagSelector, LOADING)) yield* withinSession(take(LOADING));
  yield* call(setFlags, false);
  if (!(yield* select(isConnectedSelector))) return;

  yield* put(refreshNews());
  yield* call(silentRefresh ? loadAll : refreshWithSpinner);
}

export const dashboardSagas = [
  watchLatest(loadSections, loadSectionsSaga),
  watchLatest(refreshSections, refreshSectionsSaga),
];
