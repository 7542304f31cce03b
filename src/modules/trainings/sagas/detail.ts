import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { downloadFiles } from '@/modules/media/actions';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { isUnanswered } from '@/platform/http';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getErrorMessage } from '@/utils/errors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { fetchTraining, goToNextStep, refreshTraining } from '../actions';
import type { NextElementAnswer } from '../answers';
import { FLAGS, getTrainingLoadingFlag } from '../flags';
import { trainingCachedSelector } from '../selectors';
import { getTrainingViewDetails, storeTrainingViewDetails } from '../sharedSagas';

const leaveTrace = (error: unknown) =>
  CrashReportService.captureGeneralBreadcrumb(`A course could not be loaded: ${getErrorMessage(error)}`);

/** Tells whether the platform does not give it. Where nobody has answered, the page itself offers another try. */
function* loadTraining(trainingId: number): SagaGenerator<boolean> {
  try {
    const details = yield* call(getTrainingViewDetails, trainingId);
    yield* storeTrainingViewDetails(details);
    if (details.images.length > 0) yield* put(downloadFiles('images', 'training', details.images));
    return false;
  } catch (error) {
    leaveTrace(error);
    return !isUnanswered(error);
  }
}

/** What is held of the course shows while it is brought up to date, and also when that fails. */
function* fetchTrainingSaga({ payload: { trainingId, origin } }: ReturnType<typeof fetchTraining>) {
  if (!(yield* select(isConnectedSelector))) return;
  if (yield* select(trainingCachedSelector, trainingId)) {
    yield* loadTraining(trainingId);
    return;
  }

  const isStillThere = NavigationService.rememberPlace();
  const isMissing = yield* whileLoading(getTrainingLoadingFlag(trainingId), () => loadTraining(trainingId));
  if (!isMissing || origin !== 'deepLink' || !isStillThere()) return;
  NavigationService.replace('Error', {
    title: 'error_page.no_training.title',
    subtitle: 'error_page.no_training.description',
  });
}

const refresh = withLoading({ loading: FLAGS.TRAINING_REFRESHING }, function* refreshDetails(trainingId: number) {
  try {
    yield* storeTrainingViewDetails(yield* call(getTrainingViewDetails, trainingId));
  } catch (error) {
    leaveTrace(error);
    showFailure();
  }
});

function* refreshTrainingSaga({ payload }: ReturnType<typeof refreshTraining>) {
  if (yield* select(isConnectedSelector)) yield* call(refresh, payload.trainingId);
}

/** Opens an element of the course, if it is of a kind that has a page. */
function open(trainingId: number, { type, idElem, elemTitle, elemType, moduleTitle }: NextElementAnswer): void {
  const routes = {
    step: () =>
      NavigationService.navigate('Step', { trainingId, stepId: idElem, title: elemTitle, stepType: elemType }),
    sessions: () => NavigationService.navigate('Sessions', { trainingId, moduleId: idElem, title: moduleTitle }),
  };
  if (!Object.hasOwn(routes, type)) throw new Error(`There is no page for "${type}"`);
  routes[type]();
}

function* goToNextStepSaga({ payload: { trainingId } }: ReturnType<typeof goToNextStep>) {
  yield* call(AnalyticsService.logEvent, EventName.TrainingNextStepClicked, { trainingId });
  const isStillThere = NavigationService.rememberPlace();
  try {
    const next = yield* getFromMiddleware<NextElementAnswer | null>(`/trainings/getTrainingNextElement/${trainingId}`);
    if (!next) throw new Error('The course has no next element');
    if (isStillThere()) yield* call(open, trainingId, next);
  } catch (error) {
    leaveTrace(error);
    showFailure();
  }
}

export const detailSagas = [
  watchEvery(fetchTraining, fetchTrainingSaga),
  watchEvery(refreshTraining, refreshTrainingSaga),
  watchLatest(goToNextStep, goToNextStepSaga),
];
