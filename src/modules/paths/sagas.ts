import { call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { clearStore, clearStoreAll } from '@/modules/authentication/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { formatTrainingPathItem } from '@/modules/dashboard/formatters';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';
import { trainingsDefaultSortSelector } from '@/modules/trainings/filters';
import { attempt } from '@/modules/workflows/attempt';
import { showFailure } from '@/modules/workflows/failures';
import { joinPage } from '@/modules/workflows/joinPage';
import { loadPage, type PageOutcome } from '@/modules/workflows/loadPage';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { EventBus } from '@/services/EventBus';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  fetchPath,
  fetchPaths,
  loadMorePaths,
  redirectMyTrainingPathsFilters,
  refreshPath,
  refreshPaths,
  storePaths,
  storeSelectedFilters,
  storeSelectedFiltersAndNavigateToThePopulatedTab,
  storeSelectedPath,
} from './actions';
import type { PathsAnswer } from './answers';
import { getFlag, getPathFlag, ITEMS_PER_PAGE, SCREEN_TYPES } from './constants';
import { buildFiltersQueryParams, findLinkedTab, formatFiltersDeepLink } from './filters';
import { formatTrainingPaths } from './formatters';
import { currentPaginationSelector, isOutdatedSelector, selectedFiltersValueSelector } from './selectors';
import type { PathFiltersValue, PathsProgress } from './types';

// Milliseconds.
const LOAD_MORE_PAUSE = 400;
const SEARCH_PAUSE = 500;

const requestPaths = (query: string) => getFromMiddleware<PathsAnswer | null>(`/paths/getMyPathtrainings?${query}`);

function requestPage(progress: PathsProgress, page: number, filters: PathFiltersValue) {
  // What is finished has no deadline to meet.
  const filterParams = buildFiltersQueryParams(filters, progress === SCREEN_TYPES.FINISHED);
  return requestPaths(`progress=${progress}&page=${page}&limit=${ITEMS_PER_PAGE}${filterParams}`);
}

function* storePage(progress: PathsProgress, page: number, answer: PathsAnswer | null) {
  const isInitialFetch = page === 1;
  const { list, items } = formatTrainingPaths(answer);
  const held = isInitialFetch ? [] : (yield* select(currentPaginationSelector(progress))).list;
  const all = joinPage(held, list, isInitialFetch);
  yield* put(
    storePaths({ progress, isInitialFetch, list: all.slice(held.length), items, nbPage: page, nbResult: all.length }),
  );

  const { nbPage = 0, nbResult = 0 } = answer ?? {};
  const isLast = page > nbPage || (page === nbPage && all.length === nbResult);
  yield* put(storeFlag(getFlag('HAS_LOADED_ALL', progress), !isInitialFetch && isLast));
  // A page that had failed belonged to the former list.
  yield* put(storeFlag(getFlag('LOADING_MORE_ERROR', progress), false));
}

/** What first and later pages have in common. */
const pageOf = (progress: PathsProgress, page: number) => ({
  list: `paths/${progress}`,
  isFirst: page === 1,
  filterSelector: selectedFiltersValueSelector,
  store: (answer: PathsAnswer | null) => call(storePage, progress, page, answer),
});

/** The first page of a tab. */
export function* fetchPathsByProgress(
  progress: PathsProgress,
  loading: 'LOADING' | 'REFRESHING' | 'UPDATING' = 'LOADING',
): SagaGenerator<PageOutcome> {
  yield* put(storeFlag(getFlag('FILTERS', progress), yield* select(selectedFiltersValueSelector)));
  return yield* loadPage({
    ...pageOf(progress, 1),
    flags: { loading: getFlag(loading, progress), error: getFlag('ERROR', progress) },
    request: (filters) => requestPage(progress, 1, filters),
  });
}

function* fetchPathsSaga(progress: PathsProgress) {
  const isLoading = yield* select(flagSelector, getFlag('LOADING', progress));
  if (isLoading || !(yield* select(isConnectedSelector))) return;

  const { list } = yield* select(currentPaginationSelector(progress));
  const hasFailed = yield* select(flagSelector, getFlag('ERROR', progress));
  const showsCards = list.length > 0 && !hasFailed && !(yield* select(isOutdatedSelector, progress));
  yield* fetchPathsByProgress(progress, showsCards ? 'UPDATING' : 'LOADING');
}

function* refreshPathsSaga(progress: PathsProgress) {
  if (!(yield* select(isConnectedSelector))) yield* put(storeFlag(getFlag('ERROR', progress), true));
  yield* fetchPathsByProgress(progress, 'REFRESHING');
}

function* loadMorePathsSaga(progress: PathsProgress) {
  const error = getFlag('LOADING_MORE_ERROR', progress);
  if (!(yield* select(isConnectedSelector))) yield* put(storeFlag(error, true));

  const page = (yield* select(currentPaginationSelector(progress))).nbPage + 1;
  yield* loadPage({
    ...pageOf(progress, page),
    flags: { loading: getFlag('IS_LOADING_MORE', progress), error },
    *request(filters) {
      yield* delay(LOAD_MORE_PAUSE);
      return yield* requestPage(progress, page, filters);
    },
  });
}

/** Nothing when the learner does not follow the path. */
export function* getTrainingPath(pathId: number) {
  const answer = yield* requestPaths(`page=1&limit=1&pathId=${pathId}`);
  const path = Object.values(answer?.pathtrainings ?? {}).find(({ id }) => Number(id) === pathId);
  return path && formatTrainingPathItem(path);
}

const isForOther = (pathId: number) => (action: unknown) =>
  (fetchPath.match(action) || refreshPath.match(action)) && action.payload.pathId !== pathId;

/**
 * Whether the path was asked for in vain: the flag of the error tells whether there was no answer. Nobody waits for it any
 * more once another one is opened.
 */
function* loadPath(pathId: number, phase: 'LOADING' | 'REFRESHING', isSilent = false): SagaGenerator<boolean> {
  const [loading, error] = [getPathFlag(pathId, phase), getPathFlag(pathId, `ERROR_${phase}`)];
  if (!pathId || !(yield* select(isConnectedSelector))) {
    yield* put(storeFlag(error, true));
    return false;
  }

  yield* put(storeFlag(loading, !isSilent));
  try {
    const { outcome, end } = yield* race({
      outcome: attempt(getTrainingPath(pathId)),
      end: take([isForOther(pathId), clearStore, clearStoreAll]),
    });
    if (end) return false;
    const path = outcome?.answer;
    if (path) yield* put(storeSelectedPath({ path, pathId }));
    yield* put(storeFlag(error, !outcome));
    return !path;
  } finally {
    yield* put(storeFlag(loading, false));
  }
}

function* fetchPathSaga({ payload: { pathId, origin } }: ReturnType<typeof fetchPath>) {
  const isStillThere = NavigationService.rememberPlace();
  const isMissing = yield* call(() => loadPath(pathId, 'LOADING'));
  if (!isMissing || origin !== 'deepLink' || !isStillThere()) return;
  NavigationService.replace('Error', {
    title: 'error_page.no_training_path.title',
    subtitle: 'error_page.no_training_path.description',
  });
}

function* refreshPathSaga({ payload: { pathId, silentRefresh } }: ReturnType<typeof refreshPath>) {
  const isMissing = yield* call(() => loadPath(pathId, 'REFRESHING', silentRefresh));
  if (isMissing) showFailure();
}

/** Loads one tab after the other. Gives the first that has something, if anybody still waits for it. */
function* findPopulatedTab(tabs: PathsProgress[], loading: FlagName) {
  for (const tab of tabs) {
    const outcome = yield* fetchPathsByProgress(tab);
    if (outcome === 'dropped') return undefined;
    const { list } = yield* select(currentPaginationSelector(tab));
    if (outcome === 'stored' && list.length > 0) return tab;
    // What was found so far is nothing, and not the answer yet.
    yield* put(storeFlag(loading, true));
  }
  return undefined;
}

function* fetchTrainingsPathByFilters({
  payload: { filters, currentIndex, routes = [] },
}: ReturnType<typeof storeSelectedFiltersAndNavigateToThePopulatedTab>) {
  yield* put(storeSelectedFilters(filters));
  if (!filters) return;

  const { ONGOING, NOT_STARTED, FINISHED } = SCREEN_TYPES;
  const current = routes[currentIndex]?.key ?? ONGOING;
  const others = [ONGOING, NOT_STARTED, FINISHED].filter((tab) => tab !== current);
  // Whoever looks for deadlines will not find them among what is finished.
  const isWorthwhile = current !== FINISHED || filters.deadlines?.length === 0;

  const loading = getFlag('LOADING', current);
  yield* put(storeFlag(getFlag('ERROR', current), false));
  yield* put(storeFlag(loading, true));
  try {
    yield* delay(SEARCH_PAUSE);
    const found = yield* findPopulatedTab(isWorthwhile ? [current, ...others] : others, loading);
    const index = routes.findIndex(({ key }) => key === found);
    if (found !== current && index >= 0) yield* call(EventBus.emit, EventBus.EVENTS.NAVIGATE_TO_OTHER_TAB, index);
  } finally {
    yield* put(storeFlag(loading, false));
  }
}

function* redirectMyTrainingPathsFiltersSaga({ payload }: ReturnType<typeof redirectMyTrainingPathsFilters>) {
  const query = new URLSearchParams(payload.filters);
  const filters = formatFiltersDeepLink(query, yield* select(trainingsDefaultSortSelector));
  const initialTabIndex = findLinkedTab(query);
  yield* put(storeSelectedFiltersAndNavigateToThePopulatedTab(filters, initialTabIndex));
  NavigationService.navigate('MyTrainingPaths', { initialTabIndex, origin: 'deepLink' });
}

/** An action without a tab has nothing to load. */
const ofTab = (workflow: (progress: PathsProgress) => unknown) =>
  function* whereTabIsKnown({ payload }: { type: string; payload: { progress: PathsProgress } }) {
    if (payload.progress) yield* call(workflow, payload.progress);
  };

export const pathsSagas = [
  watchEvery(fetchPaths, ofTab(fetchPathsSaga)),
  watchEvery(fetchPath, fetchPathSaga),
  watchEvery(refreshPaths, ofTab(refreshPathsSaga)),
  watchEvery(refreshPath, refreshPathSaga),
  watchEvery(loadMorePaths, ofTab(loadMorePathsSaga)),
  // A newer search ends the one before, which would move the screen by filters that no longer count.
  watchLatest(storeSelectedFiltersAndNavigateToThePopulatedTab, fetchTrainingsPathByFilters),
  watchEvery(redirectMyTrainingPathsFilters, redirectMyTrainingPathsFiltersSaga),
];
