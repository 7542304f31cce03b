import { call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { withLoading } from '@/modules/workflows/loading';
import { watchLatest } from '@/modules/workflows/watchers';
import { fetchMyLevelsAction, storeLevelsData } from '../actions';
import type { LevelsAnswer } from '../answers';
import { LEVELS_ERROR, LEVELS_LOADING } from '../constants';
import { formatLevels } from '../formatters';

const loadLevels = withLoading({ loading: LEVELS_LOADING, error: LEVELS_ERROR }, function* () {
  const answer = yield* getFromMiddleware<LevelsAnswer | null>('/objectives/getMyLevels');
  if (!answer) throw new Error('The levels are missing');
  yield* put(storeLevelsData(formatLevels(answer)));
});

function* fetchMyLevelsSaga() {
  if (yield* select(isConnectedSelector)) yield* call(loadLevels);
  else yield* put(storeFlag(LEVELS_ERROR, true));
}

export const levelsSagas = [watchLatest(fetchMyLevelsAction, fetchMyLevelsSaga)];
