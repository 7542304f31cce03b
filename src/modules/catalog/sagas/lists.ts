import { all, call, fork, join, put, type SagaGenerator, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { selectedFiltersSelector } from '@/modules/filters/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { askAnew } from '@/modules/workflows/askAnew';
import { attempt } from '@/modules/workflows/attempt';
import { showFailure } from '@/modules/workflows/failures';
import { loadPage } from '@/modules/workflows/loadPage';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import type { RootState } from '@/store/current';
import { filterEmptyValues } from '@/utils/records';
import {
  changeFavoriteTrainingState,
  fetchCatalog,
  fetchCatalogWithFilters,
  fetchTrainingsList,
  loadMoreTrainings,
  resetCatalogListType,
  storeCatalogCustomTrainingsSection,
  storeCatalogTrainingsMigratedVersion,
} from '../actions';
import type { TrainingsPageAnswer } from '../answers';
import { FLAGS, ItemsPerPage, TrainingListEndpoint, TrainingListTypes, toListFlag } from '../constants';
import { isHeldGenerator } from '../filterSelectors';
import { type CatalogFiltersRequest, formatFiltersReducerToDTO } from '../filters';
import { formatTrainingsPage } from '../formatters';
import {
  catalogDefaultSortSelector,
  isAiCourseRecommendationsActivatedSelector,
  isCatalogActivatedSelector,
  isCatalogFavoriteActivatedSelector,
  isFollowByMyGroupActivatedSelector,
  isRecentTrainingActivatedSelector,
  isRecommendedTrainingActivatedSelector,
} from '../selectors';
import { fetchCatalogFilterOptions } from '../sharedSagas';
import type { CatalogFiltersValue, TrainingListType, TrainingSectionType, TrainingsPage } from '../types';

/** Milliseconds. Whoever looks at an empty list waits no longer. */
const LIST_TIMEOUT = 10_000;

type Filters = Partial<CatalogFiltersValue>;

const fetchTrainings = (
  type: TrainingListType,
  page: number,
  filters: Partial<CatalogFiltersRequest> = {},
  limit = ItemsPerPage.regular,
) => {
  const endpoint = TrainingListEndpoint[type];
  const params = { page, ...filterEmptyValues(filters), limit };
  const ask = () => call(apiCall<TrainingsPageAnswer>, { endpoint, params, timeout: LIST_TIMEOUT });
  return askAnew(ask, [changeFavoriteTrainingState]);
};

// The short lists.

/** Whether the company has the list. */
const SWITCHES: Record<TrainingSectionType, (state: RootState) => boolean> = {
  recommendedTrainings: isRecommendedTrainingActivatedSelector,
  userRecommendations: isAiCourseRecommendationsActivatedSelector,
  myFavorites: isCatalogFavoriteActivatedSelector,
  newTrainings: isRecentTrainingActivatedSelector,
  myGroupsTrainings: isFollowByMyGroupActivatedSelector,
};

function* fetchShortPage(type: TrainingSectionType): SagaGenerator<TrainingsPage> {
  return formatTrainingsPage((yield* fetchTrainings(type, 1, {}, ItemsPerPage.small)) ?? {});
}

/** One that does not come, or cannot be read, holds up none of the others. */
function* fetchSection(type: TrainingSectionType): SagaGenerator<void> {
  const outcome = yield* attempt(fetchShortPage(type));
  if (outcome) yield* put(storeCatalogCustomTrainingsSection(outcome.answer, type));
}

/** Whoever has seen the catalogue knows which short lists have nothing to show. */
const isSectionUnknownSelector = ({ catalog }: RootState, type: TrainingSectionType): boolean =>
  catalog.trainings.page === 0 && catalog.sections[type].data.length === 0;

function* updateSection(type: TrainingSectionType, isInitialFetch: boolean) {
  const isAwaited = isInitialFetch && (yield* select(isSectionUnknownSelector, type));
  if (!(yield* select(SWITCHES[type]))) yield* put(resetCatalogListType(type));
  else if (isAwaited) yield* whileLoading(toListFlag(FLAGS.CATALOG_LOADING, type), () => fetchSection(type));
  else yield* fetchSection(type);
}

const SECTIONS = Object.values(TrainingListTypes).filter((type) => type !== 'trainings');

function* updateSections(isInitialFetch: boolean) {
  yield* all(SECTIONS.map((type) => call(updateSection, type, isInitialFetch)));
}

// The lists page by page.

/** What the pages of a list have in common. */
const listOf = (type: TrainingListType) => ({
  list: `catalog/${type}`,
  filterSelector: selectedFiltersSelector(type),
  *store(answer: TrainingsPageAnswer, isUpdate = false) {
    const filters: Filters = yield* select(selectedFiltersSelector(type));
    yield* put(storeCatalogTrainingsMigratedVersion(formatTrainingsPage(answer), type, filters, isUpdate));
  },
});

/** With a first page the list is as good as new, whatever has failed before. */
function* storeFirstPage(type: TrainingListType, answer: TrainingsPageAnswer, isUpdate = false) {
  yield* listOf(type).store(answer, isUpdate);
  for (const flag of [FLAGS.CATALOG_ERROR, FLAGS.CATALOG_FILTERS_ERROR, FLAGS.CATALOG_LOADING_MORE_ERROR]) {
    yield* put(storeFlag(toListFlag(flag, type), false));
  }
}

function* toRequest(filters: Filters) {
  return formatFiltersReducerToDTO(filters, yield* select(catalogDefaultSortSelector));
}

interface FirstPage {
  type: TrainingListType;
  isInitialFetch: boolean;
  /** Comes before the page is asked for, but not before the list waits for it. */
  prepare?: () => SagaGenerator<unknown>;
}

/** What is held stays in view until there is something newer, and when there is not. */
function* loadFirstPage({ type, isInitialFetch, prepare }: FirstPage) {
  const isHeld = yield* select(isHeldGenerator(type));
  const isUpdate = isInitialFetch && isHeld;
  const isBeingFiltered = yield* select(flagSelector, toListFlag(FLAGS.CATALOG_FILTERS_LOADING, type));
  // Pulled down meanwhile, the list has new courses on their way already.
  if (isBeingFiltered && !isInitialFetch) return;

  const error = toListFlag(FLAGS.CATALOG_ERROR, type);
  yield* put(storeFlag(error, false));
  yield* put(storeFlag(toListFlag(FLAGS.CATALOG_FILTERS_ERROR, type), false));
  const load = () =>
    loadPage({
      ...listOf(type),
      isFirst: true,
      flags: isHeld ? {} : { error },
      *request(filters: Filters) {
        if (prepare) yield* prepare();
        // What the company's own order is, only the platform knows for sure.
        const isFiltered = Object.keys(filters).length > 0;
        return yield* fetchTrainings(type, 1, isFiltered ? yield* toRequest(filters) : {});
      },
      store: (answer) => storeFirstPage(type, answer, isUpdate),
    });
  const loading = isInitialFetch ? FLAGS.CATALOG_LOADING : FLAGS.CATALOG_REFRESHING;
  const outcome = yield* whileLoading(toListFlag(isUpdate ? FLAGS.CATALOG_UPDATE_LOADING : loading, type), load);
  // Whoever has pulled the list sees no error in its place.
  if (outcome === 'failed' && isHeld && !isUpdate) showFailure();
}

function* canFetch() {
  return (yield* select(isConnectedSelector)) && (yield* select(isCatalogActivatedSelector));
}

/**
 * The list comes after the short ones, but waits from the start: so a search that begins meanwhile takes its place. What
 * it can be filtered by comes beside it.
 */
function* fetchCatalogTrainingListInitialSaga({ payload }: ReturnType<typeof fetchCatalog>) {
  if (!(yield* canFetch())) return;
  const sections = yield* fork(updateSections, payload.isInitialFetch);
  yield* fork(function* fetchOptions() {
    yield* join(sections);
    yield* call(fetchCatalogFilterOptions);
  });
  yield* loadFirstPage({ ...payload, prepare: () => join(sections) });
}

function* fetchTrainingsListSaga({ payload }: ReturnType<typeof fetchTrainingsList>) {
  if (!(yield* canFetch())) return;
  yield* fork(fetchCatalogFilterOptions);
  yield* loadFirstPage(payload);
}

/** The filters are in force as soon as their first page is there, and not before. */
function* fetchCatalogTrainingsWithFilters({ payload }: ReturnType<typeof fetchCatalogWithFilters>) {
  const { type, filters, page = 1 } = payload;
  if (!(yield* select(isConnectedSelector))) return;

  const error = toListFlag(FLAGS.CATALOG_FILTERS_ERROR, type);
  yield* put(storeFlag(error, false));
  const load = () =>
    loadPage({
      ...listOf(type),
      isFirst: true,
      flags: { error },
      *request() {
        return yield* fetchTrainings(type, page, yield* toRequest(filters));
      },
      *store(answer) {
        yield* put(storeSelectedFilters(type, filters));
        yield* storeFirstPage(type, answer);
      },
    });
  yield* whileLoading(toListFlag(FLAGS.CATALOG_FILTERS_LOADING, type), load);
}

function* loadMoreCatalogTrainingListSaga({ payload: { type } }: ReturnType<typeof loadMoreTrainings>) {
  if (!(yield* select(isConnectedSelector))) return;

  const lastPage = yield* select((state: RootState) => state.catalog[type].page);
  yield* loadPage({
    ...listOf(type),
    isFirst: false,
    flags: {
      loading: toListFlag(FLAGS.CATALOG_IS_LOADING_MORE, type),
      error: toListFlag(FLAGS.CATALOG_LOADING_MORE_ERROR, type),
    },
    *request(filters: Filters) {
      return yield* fetchTrainings(type, Math.max(lastPage, 1) + 1, yield* toRequest(filters));
    },
  });
}

// `loadPage` sees to it that of each list the latest first page counts.
export const listSagas = [
  watchLatest(fetchCatalog, fetchCatalogTrainingListInitialSaga),
  watchEvery(fetchTrainingsList, fetchTrainingsListSaga),
  watchEvery(fetchCatalogWithFilters, fetchCatalogTrainingsWithFilters),
  watchEvery(loadMoreTrainings, loadMoreCatalogTrainingListSaga),
];
