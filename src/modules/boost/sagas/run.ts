import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeFlag } from '@/modules/flags/actions';
import { withLoading } from '@/modules/workflows/loading';
import { watchLatest } from '@/modules/workflows/watchers';
import { cacheImage } from '@/platform/pictures';
import { AnalyticsService } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { Metrics } from '@/theme/Metrics';
import { getErrorMessage } from '@/utils/errors';
import { Helpers } from '@/utils/Helpers';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  clearLastBoostInformation,
  fetchBoostCreation,
  fetchMoreQuestionsBoost,
  storeBoostAnswerResponseState,
  storeBoostQuestionsData,
  storeMoreBoostQuestions,
  validateAndStoreBoostAnswer,
} from '../actions';
import type { BoostQuestionsAnswer } from '../answers';
import { FLAGS } from '../constants';
import { formatQuestionsToBoost } from '../formatters';
import { findPictures } from '../pictures';
import { showRunFailure } from '../runToasts';
import { boostAnswersSelector, boostInitialTimeSelector, boostQuestionsSelector } from '../selectors';
import { judgeAnswer } from '../verdicts';
import { duringRun } from './duringRun';
import { whileConnected } from './whileConnected';

/** The questions come with their pictures: a tunnel may follow. */
function* requestQuestions(params: object): SagaGenerator<BoostQuestionsAnswer> {
  const query = Helpers.objectToQueryParams(params);
  const answer = yield* getFromMiddleware<BoostQuestionsAnswer>(`/boosts/getQuestions${query}`);
  for (const address of findPictures(answer.questions)) yield* call(cacheImage, address);
  return answer;
}

type Creation = ReturnType<typeof fetchBoostCreation>['payload'];

/** Whoever has left meanwhile waits for nothing, and hears of nothing. */
function giveUp({ routeKey }: Creation): void {
  if (routeKey !== undefined) {
    if (!NavigationService.hasRoute(routeKey)) return;
    NavigationService.leaveRoute(routeKey);
  }
  showRunFailure(t('something_went_wrong'));
}

function* createRun({ trainingId, time }: Creation) {
  const answer = yield* requestQuestions({ trainingId, availableTimeForBoost: time });
  const { questions, questionsUsed, hasMoreQuestionsToBoost = false } = answer;
  const boostQuestions = formatQuestionsToBoost(questions, questionsUsed);
  if (boostQuestions.list.length === 0) throw new Error('There is no question');
  yield* put(storeBoostQuestionsData(boostQuestions, hasMoreQuestionsToBoost, time));
  yield* call(AnalyticsService.logEvent, 'BoostStarted', {
    trainingId,
    time,
    numOfQuestions: boostQuestions.list.length,
  });
}

const fetchBoostCreationSaga = withLoading(
  { loading: FLAGS.CREATION_LOADING, error: FLAGS.CREATION_ERROR },
  function* create({ payload }: ReturnType<typeof fetchBoostCreation>) {
    yield* put(clearLastBoostInformation());
    // Calls of the former run may still be open, and their flags must not block this run's buttons.
    yield* put(storeFlag(FLAGS.MORE_QUESTIONS_LOADING, false));
    yield* put(storeFlag(FLAGS.FINISHING_LOADING, false));
    try {
      yield* createRun(payload);
    } catch (error) {
      CrashReportService.captureMessage('[Boost] Something went wrong when trying to get the questions');
      yield* delay(Metrics.NAVIGATION_TRANSITION_DURATION);
      yield* call(giveUp, payload);
      throw error;
    }
  },
);

function* fetchMoreQuestionsBoostSaga({ payload: { trainingId } }: ReturnType<typeof fetchMoreQuestionsBoost>) {
  yield* duringRun(
    { loading: FLAGS.MORE_QUESTIONS_LOADING, error: FLAGS.MORE_QUESTIONS_ERROR },
    function* extend(isCurrent) {
      const held = yield* select(boostQuestionsSelector);
      const { list = [] } = held;
      const answer = yield* requestQuestions({ trainingId, questionsIdsUsed: list });
      if (!(yield* isCurrent())) return;

      const { questions, questionsUsed, hasMoreQuestionsToBoost = false } = answer;
      const extended = formatQuestionsToBoost(questions, questionsUsed, list);
      if (extended.list.length === list.length) {
        // There is nothing to go on with, whatever was promised.
        yield* put(storeBoostQuestionsData(held, false, yield* select(boostInitialTimeSelector)));
        return;
      }
      yield* put(storeMoreBoostQuestions(extended, hasMoreQuestionsToBoost));
      yield* call(AnalyticsService.logEvent, 'BoostMoreQuestionsAdded', { trainingId });
    },
  );
}

/** Here and now: nobody has to wait for a call to know whether the answer is right. */
function* validateAndStoreBoostAnswerSaga({
  payload: { questionanswerId: id },
}: ReturnType<typeof validateAndStoreBoostAnswer>) {
  const question = (yield* select(boostQuestionsSelector)).items?.[id];
  const answer = (yield* select(boostAnswersSelector)).items?.[id];
  try {
    if (!question) throw new Error('There is no such question');
    yield* put(storeBoostAnswerResponseState(id, judgeAnswer(question.questionType, question, answer?.responseuser)));
    yield* call(AnalyticsService.logEvent, 'StoreAnswer');
  } catch (error) {
    CrashReportService.captureMessage(`Error validating and storing a answer: ${getErrorMessage(error)}`);
  }
}

export const runSagas = [
  watchLatest(fetchBoostCreation, whileConnected(fetchBoostCreationSaga)),
  watchLatest(fetchMoreQuestionsBoost, whileConnected(fetchMoreQuestionsBoostSaga)),
  watchLatest(validateAndStoreBoostAnswer, validateAndStoreBoostAnswerSaga),
];
