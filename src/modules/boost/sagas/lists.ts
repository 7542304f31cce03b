import { put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { withLoading } from '@/modules/workflows/loading';
import { loadPage } from '@/modules/workflows/loadPage';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchLatest } from '@/modules/workflows/watchers';
import { Helpers } from '@/utils/Helpers';
import {
  fetchPathTrainings,
  getBoostData,
  loadMoreTrainingsToBoost,
  refreshPathTrainings,
  storeBoostData,
  storeMoreTrainingsToBoost,
  storeTrainingsPath,
} from '../actions';
import type { BoostDataAnswer, BoostsPathAnswer } from '../answers';
import { FLAGS, NB_TOP_TRAININGS_TO_FETCH, NB_TRAININGS_PER_FETCH } from '../constants';
import { formatBoostData, formatNewPageTrainings, formatTrainings } from '../formatters';
import { lastFetchDateSelector, nextPageSelector, searchValueSelector } from '../selectors';

/** All pages are of one list: a first one takes the place of any other. */
const LIST = 'boost/trainings';

const requestData = <Answer>(params: object) =>
  getFromMiddleware<Answer>(`/boosts/getBoostData${Helpers.objectToQueryParams(params)}`);

const loadFirstPage = (searchValue: string) =>
  loadPage({
    list: LIST,
    isFirst: true,
    flags: { loading: FLAGS.DATA_LOADING, error: FLAGS.DATA_ERROR },
    filterSelector: () => undefined,
    request: () =>
      requestData<BoostDataAnswer>({
        itemsPerPage: NB_TRAININGS_PER_FETCH,
        searchByName: encodeURIComponent(searchValue),
        topTrainingsLimit: NB_TOP_TRAININGS_TO_FETCH,
      }),
    *store(answer) {
      const { trainings, learningPaths, topTrainingsToBoost } = formatBoostData(answer);
      const { totalTrainingsToBoost: total, numOfFinishedBoost: finished, nbPage } = answer;
      yield* put(
        storeBoostData(trainings, total, 1, learningPaths, topTrainingsToBoost, finished, Date.now(), searchValue),
      );
      yield* put(storeFlag(FLAGS.LOADING_MORE_ERROR, false));
      if (nbPage < 2) yield* put(storeFlag(FLAGS.HAS_LOADED_ALL, true));
    },
  });

/** Offline what is held will do. */
function* getBoostDataSaga({ payload: { searchValue } }: ReturnType<typeof getBoostData>) {
  yield* put(storeFlag(FLAGS.HAS_LOADED_ALL, false));
  if (yield* select(isConnectedSelector)) {
    yield* loadFirstPage(searchValue);
    return;
  }
  yield* put(storeFlag(FLAGS.DATA_ERROR, (yield* select(lastFetchDateSelector)) === null));
  yield* put(storeFlag(FLAGS.DATA_LOADING, false));
}

function* loadMoreTrainingsToBoostSaga() {
  const page = yield* select(nextPageSelector);
  yield* loadPage({
    list: LIST,
    isFirst: false,
    flags: { loading: FLAGS.LOADING_MORE, error: FLAGS.LOADING_MORE_ERROR },
    filterSelector: searchValueSelector,
    request: (search) =>
      requestData<Pick<BoostDataAnswer, 'trainings' | 'totalTrainingsToBoost' | 'nbPage'>>({
        page,
        itemsPerPage: NB_TRAININGS_PER_FETCH,
        ...(search && { searchByName: encodeURIComponent(search) }),
      }),
    *store(answer) {
      const { trainings } = formatNewPageTrainings(answer);
      yield* put(storeMoreTrainingsToBoost(trainings, page, answer.totalTrainingsToBoost));
      if (page >= answer.nbPage) yield* put(storeFlag(FLAGS.HAS_LOADED_ALL, true));
    },
  });
}

type OfPath = ReturnType<typeof fetchPathTrainings | typeof refreshPathTrainings>;

function* loadPath({ payload: { pathId, trainingsId } }: OfPath) {
  const query = Helpers.objectToQueryParams({ trainingsId });
  const { trainings, nbTotal } = yield* getFromMiddleware<BoostsPathAnswer>(`/boosts/getBoostsPath${query}`);
  yield* put(storeTrainingsPath(pathId, formatTrainings(trainings), nbTotal));
}

const fetchPath = withLoading({ loading: FLAGS.PATH_LOADING, error: FLAGS.PATH_ERROR }, loadPath);

function* fetchPathTrainingsSaga(action: OfPath) {
  if (yield* select(isConnectedSelector)) yield* fetchPath(action);
  // Nobody waits for what cannot come.
  else yield* put(storeFlag(FLAGS.PATH_LOADING, false));
}

export const listSagas = [
  watchLatest(getBoostData, getBoostDataSaga),
  watchLatest(loadMoreTrainingsToBoost, offlineSagaGenerator(loadMoreTrainingsToBoostSaga)),
  watchLatest(fetchPathTrainings, fetchPathTrainingsSaga),
  watchLatest(
    refreshPathTrainings,
    offlineSagaGenerator(withLoading({ loading: FLAGS.PATH_REFRESHING, error: FLAGS.PATH_REFRESHING_ERROR }, loadPath)),
  ),
];
