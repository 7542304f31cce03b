import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { askIfLost, findOut } from '@/modules/workflows/lostAnswers';
import { onlineOrTell } from '@/modules/workflows/offline';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchLatest } from '@/modules/workflows/watchers';
import { noteUnanswered } from '@/platform/http';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  checkMandatoryQuestions,
  clearAnswers,
  fetchEvaluation,
  fetchPendingEvaluations,
  postEvaluation,
  refreshPendingEvaluations,
  storeEvaluation,
  storeQuestionAnswer,
  storeSentAnswers,
} from './actions';
import type { EvaluationAnswer } from './answers';
import { EvaluationQuestionState, FLAGS } from './constants';
import { formatEvaluation } from './formatters';
import {
  answersEvaluationSelector,
  areTextsHeldSelector,
  evaluationLastFetchDateSelector,
  evaluationSelector,
  firstUnansweredMandatoryQuestionIndexSelector,
  hasLateAnswersSelector,
  pendingEvaluationsLastFetchDateSelector,
  postAnswersSelector,
} from './selectors';
import { fetchPendingEvaluationsSilently, fetchStorePendingEvaluations } from './sharedSagas';

/** A forced evaluation would go on standing in the learner's way on the company's web pages. */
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

/** Gives whether the learner has answered it. */
function* loadEvaluation(evaluationId: number): SagaGenerator<boolean> {
  const answer = yield* getFromMiddleware<EvaluationAnswer>(`/trainingevaluations/getEvaluation/${evaluationId}`);
  const { name, trainingName, questions, isCorrected } = formatEvaluation(answer);
  const former = yield* select(evaluationSelector, evaluationId);
  yield* put(storeEvaluation(evaluationId, name, trainingName, questions, isCorrected));
  if (isCorrected && former?.sent && !former.isCorrected) yield* spawn(removeForcedEvaluation, evaluationId);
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

/** The platform takes the first answers alone. Behind this, the evaluation tells which those are. */
function* sendAnswers(evaluationId: number) {
  const former = yield* select(evaluationSelector, evaluationId);
  if (former?.sent && (former.isCorrected || (yield* findOut(() => loadEvaluation(evaluationId))))) return;

  const answers = (yield* select(answersEvaluationSelector, evaluationId)) ?? {};
  const form = toFormData(yield* select(postAnswersSelector, evaluationId));
  yield* put(storeSentAnswers(evaluationId, answers, false));
  yield* askIfLost(
    function* send() {
      const answer = yield* sendToMiddleware('POST', `/usertrainingevaluations/postUserAnswers/${evaluationId}`, form);
      // From another device, or from here: browsers send again what was cut.
      if (answer === 'already_exist') throw noteUnanswered(new Error('The evaluation was answered before'));
      yield* put(storeSentAnswers(evaluationId, answers, true));
      // Nobody has to wait for that.
      yield* spawn(removeForcedEvaluation, evaluationId);
    },
    function* findAnswers(failure) {
      if (!(yield* loadEvaluation(evaluationId))) throw failure;
      if (!(yield* select(areTextsHeldSelector, evaluationId))) yield* put(storeSentAnswers(evaluationId, {}, true));
    },
  );
}

/** With what came too late: it can still be read and copied there. */
function* showAnswers(evaluationId: number) {
  const { name: title = '' } = (yield* select(evaluationSelector, evaluationId)) ?? {};
  NavigationService.replace('EvaluationQuestions', { evaluationId, title, state: EvaluationQuestionState.Completed });
}

const postEvaluationSaga = withLoading(
  { loading: FLAGS.POST_EVALUATION_LOADING },
  function* post({ payload: { evaluationId } }: ReturnType<typeof postEvaluation>) {
    const isStillThere = NavigationService.rememberPlace();
    try {
      yield* call(sendAnswers, evaluationId);
      yield* put(fetchEvaluation(evaluationId));
      const areSomeLate = yield* select(hasLateAnswersSelector, evaluationId);
      if (areSomeLate) yield* call(ToastsService.showError, t('first_one_counts'));
      if (isStillThere()) yield* areSomeLate ? showAnswers(evaluationId) : call(NavigationService.goBack);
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
  watchLatest(postEvaluation, onlineOrTell(postEvaluationSaga)),
  watchLatest(fetchPendingEvaluations, fetchPendingEvaluationsSaga),
  watchLatest(refreshPendingEvaluations, refreshPendingEvaluationsSaga),
  watchLatest(checkMandatoryQuestions, checkMandatoryQuestionsSaga),
];
