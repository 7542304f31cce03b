import { call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { apiCall } from '@/modules/apiCall';
import { isAiCourseRecommendationsActivatedSelector } from '@/modules/catalog/selectors';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { deliverAll } from '@/modules/outbox/sharedSagas';
import { withLoading } from '@/modules/workflows/loading';
import { watchLatest } from '@/modules/workflows/watchers';
import { getErrorMessage } from '@/utils/errors';
import { fetchInterestedCourses, storeFinishedTraining, storeInterestedCourses, trainingEnd } from '../actions';
import type { InterestedCourse, TrainingEndAnswer } from '../answers';
import { FLAGS } from '../flags';
import { formatTrainingFinished } from '../formatters/end';
import { hasUnfinishedItemGenerator } from '../selectors';
import { updateTrainingViewDetails } from '../sharedSagas';

const RECOMMENDED_COURSES = 3;

const hasUnfinishedItemSelector = hasUnfinishedItemGenerator();

const FLAGS_OF_END = { loading: FLAGS.TRAINING_END_LOADING, error: FLAGS.TRAINING_END_ERROR };

const findEnd = withLoading(FLAGS_OF_END, function* findEndOfTraining(trainingId: number) {
  // The platform cannot count steps whose reports are still on their way.
  yield* deliverAll(({ content }) => 'trainingId' in content && content.trainingId === trainingId);
  const { sprintActivated } = yield* select(customizationSelectorFormatted);
  yield* updateTrainingViewDetails(trainingId, sprintActivated);
  if (yield* select(hasUnfinishedItemSelector, { trainingId })) return;

  const path = `/trainingsubscriptions/checkIfEndedTrainingV5/${trainingId}?noLimit=true`;
  const answer = yield* getFromMiddleware<TrainingEndAnswer | null>(path);
  if (answer?.done !== true) throw new Error('training is not done');
  yield* put(storeFinishedTraining(trainingId, formatTrainingFinished(answer)));
});

function* trainingEndSaga({ payload }: ReturnType<typeof trainingEnd>) {
  yield* call(findEnd, payload.trainingId);
}

function* fetchInterestedCoursesSaga({ payload: { trainingId } }: ReturnType<typeof fetchInterestedCourses>) {
  const isWanted = yield* select(isAiCourseRecommendationsActivatedSelector);
  if (!isWanted || !(yield* select(isConnectedSelector))) return;
  try {
    const courses = yield* call(apiCall<InterestedCourse[]>, {
      endpoint: `/training/${trainingId}/recommendations`,
      params: { max: RECOMMENDED_COURSES },
    });
    yield* put(storeInterestedCourses(trainingId, courses));
  } catch (error) {
    console.warn('Error in fetchInterestedCoursesSaga', getErrorMessage(error));
  }
}

export const endSagas = [
  watchLatest(trainingEnd, trainingEndSaga),
  watchLatest(fetchInterestedCourses, fetchInterestedCoursesSaga),
];
