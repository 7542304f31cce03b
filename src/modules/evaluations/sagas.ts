import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchLatest } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  checkMandatoryQuestions,
  clearAnswers,
  fetchEvaluation,
  fetchPendingEvaluations,
  postEvaluation,
  refreshPendingEvaluations,
  storeDoubt,
  storeEvaluation,
  storeQuestionAnswer,
} from './actions';
import type { EvaluationAnswer } from './answers';
import { FLAGS } from './constants';
import { formatEvaluation } from './formatters';
import {
  evaluationLastFetchDateSelector,
  evaluationSelector,
  firstUnansweredMandatoryQuestionIndexSelector,
  pendingEvaluationsLastFetchDateSelector,
  postAnswersSelector,
} from './selectors';
import { fetchPendingEvaluationsSilently, fetchStorePendingEvaluations } from './sharedSagas';

/** Gives whether the learner has answered it. */
function* loadEvaluation(evaluationId: number): SagaGenerator<boolean> {
  const answer = yield* getFromMiddleware<EvaluationAnswer>(`/trainingevaluations/getEvaluation/${evaluationId}`);
  const { name, trainingName, questions, isCorrected } = formatEvaluation(answer);
  yield* put(storeEvaluation(evaluationId, name, trainingName, questions, isCorrected));
  const { isInDoubt } = (yield* select(evaluationSelector, evaluationId)) ?? {};
  if (isInDoubt && isCorrected) {
    yield* call(removeForcedEvaluation, evaluationId);
    yield* put(storeDoubt(evaluationId, false));
  }
  return isCorrected;
}

/** Offline the stored evaluation will do. */
const fetchEvaluationSaga = withLoading(
  { loading: FLAGS.EVALUATION_LOADING, error: FLAGS.EVALUATION_ERROR },
  function* load({ payload: { evaluationId } }: ReturnType<typeof fetchEvaluation>) {
    if (!(yield* select(isConnectedSelector))) {
      if (yield* select(evaluationLastFetchDateSelector, evaluationId)) return;
      throw new Error('Offline, and the evaluation is not stored');
    }
    yield* call(loadEvaluation, evaluationId);
  },
);

/** It would go on standing in the learner's way on the company's web pages. */
function* removeForcedEvaluation(trainingEvaluationId: number) {
  try {
    yield* sendToMiddleware(
      'POST',
      '/trainingevaluations/removeForcedEvaluation',
      toFormData({ trainingEvaluationId }),
    );
  } catch (error) {
    reportFailure(`Evaluation ${trainingEvaluationId} is still forced:`, error);
  }
}

function* sendAnswers(evaluationId: number) {
  const answers = toFormData(yield* select(postAnswersSelector, evaluationId));
  const request = () => sendToMiddleware('POST', `/usertrainingevaluations/postUserAnswers/${evaluationId}`, answers);
  const answer = yield* askIfLost(request, function* findOut(failure) {
    yield* put(storeDoubt(evaluationId, true));
    if (!(yield* call(loadEvaluation, evaluationId))) throw failure;
    return 'already_exist';
  });
  if (answer !== 'already_exist') yield* call(removeForcedEvaluation, evaluationId);
}

const postEvaluationSaga = withLoading(
  { loading: FLAGS.POST_EVALUATION_LOADING },
  function* post({ payload: { evaluationId } }: ReturnType<typeof postEvaluation>) {
    const isStillThere = NavigationService.rememberPlace();
    try {
      yield* call(sendAnswers, evaluationId);
      yield* put(fetchEvaluation(evaluationId));
      if (isStillThere()) yield* call(NavigationService.goBack);
      yield* call(AnalyticsService.logEvent, EventName.EvaluationAnswersValidated, { evaluationId });
    } catch (error) {
      showFailure(error);
      return;
    }
    yield* call(fetchPendingEvaluationsSilently);
  },
);

/** The same with the list of those that are still to be answered. */
const fetchPendingEvaluationsSaga = withLoading(
  { loading: FLAGS.EVALUATIONS_LOADING, error: FLAGS.EVALUATIONS_ERROR },
  function* load() {
    if (yield* select(isConnectedSelector)) yield* call(fetchStorePendingEvaluations);
    else if (!(yield* select(pendingEvaluationsLastFetchDateSelector)))
      throw new Error('Offline, and no list is stored');
  },
);

/** What is shown stays, whatever happens. */
const refreshPendingEvaluationsSaga = withLoading({ loading: FLAGS.EVALUATIONS_REFRESHING }, function* refresh() {
  try {
    yield* call(fetchStorePendingEvaluations);
    yield* put(storeFlag(FLAGS.EVALUATIONS_ERROR, false));
  } catch {
    showFailure();
  }
});

function* checkMandatoryQuestionsSaga({ payload }: ReturnType<typeof checkMandatoryQuestions>) {
  const { evaluationId, successCallback, errorCallback } = payload;
  const index = yield* select(firstUnansweredMandatoryQuestionIndexSelector, { evaluationId });
  if (index === undefined) yield* call(successCallback);
  else yield* call(errorCallback, index);
}

export const evaluationsSagas = [
  ...shareChanges('evaluations', isAnyOf(storeQuestionAnswer, clearAnswers)),
  watchLatest(fetchEvaluation, fetchEvaluationSaga),
  watchLatest(postEvaluation, postEvaluationSaga),
  watchLatest(fetchPendingEvaluations, fetchPendingEvaluationsSaga),
  watchLatest(refreshPendingEvaluations, refreshPendingEvaluationsSaga),
  watchLatest(checkMandatoryQuestions, checkMandatoryQuestionsSaga),
];
