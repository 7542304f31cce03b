import { call, put, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery } from '@/modules/workflows/watchers';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getErrorMessage } from '@/utils/errors';
import { fetchResults, refreshResults } from '../actions';
import { getTrainingFlagKey } from '../listTypes';
import { trainingResultsLastFetchDateSelector } from '../selectors';
import { fetchResults as loadResults } from '../sharedSagas';

/** Whether it worked. */
function* tryToLoad(trainingId: number) {
  try {
    yield* loadResults(trainingId);
    yield* put(storeFlag(getTrainingFlagKey('FETCH_RESULTS_ERROR', trainingId), false));
    return true;
  } catch (error) {
    CrashReportService.captureGeneralBreadcrumb(`Results could not be loaded: ${getErrorMessage(error)}`);
    return false;
  }
}

function* fetchOrFail(trainingId: number) {
  const isLoaded = yield* tryToLoad(trainingId);
  if (!isLoaded) yield* put(storeFlag(getTrainingFlagKey('FETCH_RESULTS_ERROR', trainingId), true));
}

/** Results that are held show while newer ones are fetched. */
function* fetchResultsSaga({ payload: { trainingId } }: ReturnType<typeof fetchResults>) {
  const hasResults = (yield* select(trainingResultsLastFetchDateSelector, trainingId)) !== null;
  if (!(yield* select(isConnectedSelector))) {
    yield* put(storeFlag(getTrainingFlagKey('FETCH_RESULTS_ERROR', trainingId), !hasResults));
    return;
  }
  const loading = getTrainingFlagKey('FETCH_RESULTS_LOADING', trainingId);
  yield* call(hasResults ? fetchOrFail : withLoading({ loading }, fetchOrFail), trainingId);
}

function* refreshOrTell(trainingId: number) {
  const isLoaded = yield* tryToLoad(trainingId);
  if (!isLoaded) showFailure();
}

function* refreshResultsSaga({ payload: { trainingId } }: ReturnType<typeof refreshResults>) {
  const loading = getTrainingFlagKey('FETCH_RESULTS_REFRESHING', trainingId);
  yield* call(withLoading({ loading }, refreshOrTell), trainingId);
}

// The page of another course can still wait for its own.
export const resultsSagas = [
  watchEvery(fetchResults, fetchResultsSaga),
  watchEvery(refreshResults, refreshResultsSaga),
];
