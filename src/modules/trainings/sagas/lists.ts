import { call, put, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { hasFiltersOptionsGenerator } from '@/modules/filters/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { loadPage } from '@/modules/workflows/loadPage';
import { onlineOrTell } from '@/modules/workflows/offline';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { parseUrlParams } from '@/utils/query';
import {
  fetchTrainingsByProgress,
  fetchTrainingsByProgressWithFilters,
  loadMoreTrainingsByProgress,
  redirectMyTrainingsFilters,
  storeForceReFetchTabUpdate,
  storeMyTrainingsByProgressMigratedVersion,
} from '../actions';
import type { MyTrainingsPage } from '../answers';
import { TAB_INDEXES, trainingListLimit } from '../constants';
import {
  formatFiltersDeepLink,
  formatFiltersReducerToDTO,
  formatMyTrainingsFiltersModalToDTO,
  type MyTrainingsFiltersDTO,
  trainingsDefaultSortSelector,
} from '../filters';
import { selectedFiltersGenerator } from '../listSelectors';
import { getLoadMoreFlags, getTrainingFlagByProgressKey, MyTrainingListTypesProgress } from '../listTypes';
import { fetchMyTrainingsByProgressList, fetchTrainingsByProgressFilterOptions } from '../sharedListSagas';
import type { MyTrainingsFiltersValue, TrainingsProgress } from '../types';

const { trainingsByProgress } = FilterTypes;
const LISTS = Object.values(MyTrainingListTypesProgress);

const hasFilterOptionsSelector = hasFiltersOptionsGenerator(trainingsByProgress);
const selectedFiltersSelector = selectedFiltersGenerator(trainingsByProgress);

type Filters = Partial<MyTrainingsFiltersValue>;
const NO_FILTERS: Filters = {};

/** What the pages of a list have in common. */
const listOf = (progress: TrainingsProgress, trainingIds: number[] = []) => ({
  list: `trainings/${progress}`,
  // Courses that are asked for by their ids stay, whatever the others are filtered by.
  filterSelector: (state: RootState): Filters => (trainingIds.length > 0 ? NO_FILTERS : selectedFiltersSelector(state)),
  *store(page: MyTrainingsPage) {
    yield* put(storeMyTrainingsByProgressMigratedVersion(page, progress, trainingIds.length > 0));
    // What had failed was the next page of the former list.
    yield* put(storeFlag(getLoadMoreFlags(progress).error, false));
  },
});

/** They are loaded when they are shown next. */
function* markLists(lists: TrainingsProgress[]) {
  for (const progress of lists) yield* put(storeForceReFetchTabUpdate(progress, true));
}

/** Nobody has to see that a list is loaded anew while its cards are there. */
function* findLoadingFlag(progress: TrainingsProgress, isRefresh: boolean) {
  const { data } = yield* select((state: RootState) => state.trainings[progress]);
  const hasFailed = yield* select(flagSelector, getTrainingFlagByProgressKey('ERROR', progress));
  if (data.length > 0 && !hasFailed) return getTrainingFlagByProgressKey('UPDATING', progress);
  return getTrainingFlagByProgressKey(isRefresh ? 'REFRESHING' : 'LOADING', progress);
}

const requestPage = (
  type: TrainingsProgress,
  page: number,
  filters: MyTrainingsFiltersDTO,
  trainingIds: number[] = [],
) => call(fetchMyTrainingsByProgressList, { page, type, limit: trainingListLimit, filters, trainingIds });

function* requestFirstPage(progress: TrainingsProgress, trainingIds: number[], filters: Filters) {
  const needsOptions = trainingIds.length === 0 && !(yield* select(hasFilterOptionsSelector));
  if (needsOptions) yield* call(fetchTrainingsByProgressFilterOptions);
  return yield* requestPage(progress, 1, formatFiltersReducerToDTO(filters), trainingIds);
}

function* fetchMyTrainingsByProgressSaga({ payload }: ReturnType<typeof fetchTrainingsByProgress>) {
  const { progress, trainingIds, isRefresh } = payload;
  if (!(yield* select(isConnectedSelector))) return yield* markLists([progress]);

  yield* loadPage({
    ...listOf(progress, trainingIds),
    isFirst: true,
    flags: {
      loading: yield* findLoadingFlag(progress, isRefresh),
      error: getTrainingFlagByProgressKey('ERROR', progress),
    },
    request: (filters) => call(requestFirstPage, progress, trainingIds, filters),
  });
}

/**
 * The page behind what is held. Courses that were finished meanwhile have left the list, and others have moved up in their
 * place, onto pages that were read before: these come along.
 */
function* requestNextPage(progress: TrainingsProgress, trainingIds: number[], filters: MyTrainingsFiltersDTO) {
  const held = yield* select((state: RootState) => state.trainings[progress]);
  const number = Math.max(held.page, 1) + 1;
  const next = yield* requestPage(progress, number, filters, trainingIds);
  const data = [...next.data];
  const pagesMoved = Math.ceil((held.nbResults - next.nbResults) / trainingListLimit);
  for (let page = number - 1; page >= Math.max(1, number - pagesMoved); page -= 1) {
    data.unshift(...(yield* requestPage(progress, page, filters, trainingIds)).data);
  }
  return { ...next, data };
}

function* loadMoreTrainingsByProgressSaga({ payload }: ReturnType<typeof loadMoreTrainingsByProgress>) {
  const { progress, trainingIds } = payload;
  if (!(yield* select(isConnectedSelector))) return;

  yield* loadPage({
    ...listOf(progress, trainingIds),
    isFirst: false,
    flags: getLoadMoreFlags(progress),
    request: (filters) => call(requestNextPage, progress, trainingIds, formatFiltersReducerToDTO(filters)),
  });
}

/** The filters are in force as soon as their first page is there, and not before. */
function* fetchMyTrainingsByProgressWithFiltersSaga({
  payload,
}: ReturnType<typeof fetchTrainingsByProgressWithFilters>) {
  const { progress, filters } = payload;
  const list = listOf(progress);
  yield* loadPage({
    ...list,
    isFirst: true,
    flags: {
      loading: getTrainingFlagByProgressKey('LOADING', progress),
      error: getTrainingFlagByProgressKey('ERROR', progress),
    },
    request: () => requestPage(progress, 1, formatMyTrainingsFiltersModalToDTO(filters)),
    *store(page) {
      yield* list.store(page);
      // The others were loaded without these filters, if only a moment ago.
      yield* markLists(LISTS.filter((other) => other !== progress));
      yield* put(storeSelectedFilters(trainingsByProgress, filters));
    },
  });
}

function* redirectMyTrainingsFiltersSaga({ payload }: ReturnType<typeof redirectMyTrainingsFilters>) {
  const { filters: query, type, origin } = payload;
  const isChronological = yield* select(trainingsDefaultSortSelector);
  // Who searches for "007" does not mean the number.
  const search = new URLSearchParams(query).get('search') ?? '';
  const filters = formatFiltersDeepLink({ ...parseUrlParams(query), search }, isChronological);

  yield* markLists(LISTS);
  yield* put(storeSelectedFilters(type, filters));
  NavigationService.navigate('MyTrainings', { initialTabIndex: TAB_INDEXES.IN_PROGRESS, origin });
}

export const listSagas = [
  watchEvery(fetchTrainingsByProgress, fetchMyTrainingsByProgressSaga),
  watchEvery(loadMoreTrainingsByProgress, loadMoreTrainingsByProgressSaga),
  // Of filters that are applied one after the other the last ones count.
  watchLatest(fetchTrainingsByProgressWithFilters, onlineOrTell(fetchMyTrainingsByProgressWithFiltersSaga)),
  watchLatest(redirectMyTrainingsFilters, redirectMyTrainingsFiltersSaga),
];
