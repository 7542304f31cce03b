import { call, put, race, select, take } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { selectedFiltersSelector } from '@/modules/filters/selectors';
import type { FilterRecord } from '@/modules/filters/types';
import { storeFlag } from '@/modules/flags/actions';
import { loadPage } from '@/modules/workflows/loadPage';
import { watchEvery } from '@/modules/workflows/watchers';
import { AnalyticsService } from '@/services/AnalyticsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import type { RootState } from '@/store/current';
import {
  changeFavoriteTrainingState,
  fetchTrainingsList,
  loadMoreTrainings,
  storeCatalogTrainingsMigratedVersion,
  unfavoriteTraining,
} from './actions';
import { FLAGS, ItemsPerPage, TrainingListEndpoint, toListFlag } from './constants';
import { formatTrainingsPage, type TrainingsPageAnswer } from './formatters';
import { isCatalogActivatedSelector } from './selectors';
import type { TrainingListType } from './types';

/** Milliseconds. Whoever looks at an empty list waits no longer. */
const LIST_TIMEOUT = 10_000;

const fetchTrainings = (type: TrainingListType, page: number, { search }: FilterRecord) =>
  call(apiCall<TrainingsPageAnswer>, {
    endpoint: TrainingListEndpoint[type],
    params: { page, ...(search ? { search } : {}), limit: ItemsPerPage.regular },
    timeout: LIST_TIMEOUT,
  });

/** What the pages of a list have in common. */
const listOf = (type: TrainingListType) => ({
  list: `catalog/${type}`,
  filterSelector: selectedFiltersSelector(type),
  store: (answer: TrainingsPageAnswer) => put(storeCatalogTrainingsMigratedVersion(formatTrainingsPage(answer), type)),
});

function* fetchTrainingsListSaga({ payload }: ReturnType<typeof fetchTrainingsList>) {
  const { type, isInitialFetch } = payload;
  if (!(yield* select(isConnectedSelector)) || !(yield* select(isCatalogActivatedSelector))) return;

  const error = toListFlag(FLAGS.CATALOG_ERROR, type);
  yield* put(storeFlag(error, false));
  const outcome = yield* loadPage({
    ...listOf(type),
    isFirst: true,
    flags: { loading: toListFlag(isInitialFetch ? FLAGS.CATALOG_LOADING : FLAGS.CATALOG_REFRESHING, type), error },
    request: (filters) => fetchTrainings(type, 1, filters),
  });
  // The page that had failed belonged to the former list.
  if (outcome === 'stored') yield* put(storeFlag(toListFlag(FLAGS.CATALOG_LOADING_MORE_ERROR, type), false));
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
    request: (filters) => fetchTrainings(type, Math.max(lastPage, 1) + 1, filters),
  });
}

function* removeFavorite(trainingId: number) {
  try {
    yield* call(apiCall, { method: 'DELETE', endpoint: `/catalog/remove-favorite-training/${trainingId}` });
    yield* call(AnalyticsService.logEvent, 'UnfavoriteTraining', { trainingId });
  } catch {
    yield* put(changeFavoriteTrainingState(trainingId, 'favorite'));
    yield* call(ToastsService.showError, t('something_went_wrong'));
  }
}

/** The mark goes at once, and comes back if the platform has not heard of it. */
function* unFavoriteTrainingSaga({ payload: { trainingId } }: ReturnType<typeof unfavoriteTraining>) {
  yield* put(changeFavoriteTrainingState(trainingId, 'unfavorite'));
  const isNewer = (action: unknown) => unfavoriteTraining.match(action) && action.payload.trainingId === trainingId;
  yield* race([call(removeFavorite, trainingId), take(isNewer)]);
}

export const catalogSagas = [
  watchEvery(fetchTrainingsList, fetchTrainingsListSaga),
  watchEvery(loadMoreTrainings, loadMoreCatalogTrainingListSaga),
  watchEvery(unfavoriteTraining, unFavoriteTrainingSaga),
];
