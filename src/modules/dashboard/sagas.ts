import { call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import type { PathsAnswer } from '@/modules/paths/answers';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery } from '@/modules/workflows/watchers';
import { getErrorMessage } from '@/utils/errors';
import { Helpers } from '@/utils/Helpers';
import { loadSections, storeTrainingPaths } from './actions';
import { FLAGS, ITEMS_PER_PAGE } from './constants';
import { formatTrainingPaths } from './formatters';

const PATHS = `/paths/getMyPathtrainings${Helpers.objectToQueryParams({
  page: 1,
  limit: ITEMS_PER_PAGE,
  orderByProgress: true,
})}`;

/** What cannot be loaded leaves what the section shows. */
const loadTrainingPaths = withLoading({ loading: FLAGS.TRAINING_PATHS_LOADING }, function* loadPaths() {
  try {
    const answer = yield* getFromMiddleware<PathsAnswer | null>(PATHS);
    const { list, items } = formatTrainingPaths(answer);
    yield* put(storeTrainingPaths(list, items));
  } catch (error) {
    console.warn('Error in loadTrainingPaths', getErrorMessage(error));
  }
});

const loadAll = withLoading({ loading: FLAGS.LOADING }, loadTrainingPaths);

function* loadSectionsSaga() {
  if (yield* select(isConnectedSelector)) yield* call(loadAll);
}

export const dashboardSagas = [watchEvery(loadSections, loadSectionsSaga)];
