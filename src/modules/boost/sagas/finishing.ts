import { call, put, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { judge } from '@/modules/outbox/failures';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { watchLatestOfEach } from '@/modules/workflows/watchLatestOfEach';
import { AnalyticsService } from '@/services/AnalyticsService';
import { EVENTS, EventBus } from '@/services/EventBus';
import { toFormData } from '@/utils/formData';
import { TimeHelper } from '@/utils/TimeHelper';
import { clearLastBoostInformation, finishBoost, noteStoredBoost, storeBoostResults } from '../actions';
import type { StoredBoostAnswer } from '../answers';
import { FLAGS } from '../constants';
import { formatSubmittedAnswers } from '../formatters';
import { showRunFailure } from '../runToasts';
import {
  boostAnswersSelector,
  boostInitialTimeSelector,
  boostQuestionsSelector,
  boostScoreSelector,
  totalBoostQuestionsSelector,
} from '../selectors';
import { duringRun } from './duringRun';

/** Gives the answers that count: those with a verdict. */
function* closeRun(trainingId: number) {
  const answers = formatSubmittedAnswers(yield* select(boostQuestionsSelector), yield* select(boostAnswersSelector));
  yield* call(AnalyticsService.logEvent, 'BoostFinished', {
    trainingId,
    time: yield* select(boostInitialTimeSelector),
    score: yield* select(boostScoreSelector),
    was_completed: answers.length === (yield* select(totalBoostQuestionsSelector)),
    numOfQuestionsAnswered: answers.length,
  });
  return answers;
}

/** The page of the run makes way for what comes next. */
const letGo = () => call(EventBus.emit, EVENTS.FINISH_BOOST);

function* finishBoostSaga({ payload }: ReturnType<typeof finishBoost>) {
  const { startDate, trainingId, fromExitBoost } = payload;
  if (!(yield* select(isConnectedSelector))) {
    // Whoever leaves was told before.
    if (fromExitBoost) yield* letGo();
    else yield* call(showRunFailure, t('no_connection'));
    return;
  }
  const questions = yield* call(closeRun, trainingId);
  if (questions.length === 0) {
    yield* put(clearLastBoostInformation());
    if (fromExitBoost) yield* letGo();
    return;
  }

  yield* duringRun({ loading: FLAGS.FINISHING_LOADING, error: FLAGS.FINISHING_ERROR }, function* send(isCurrent) {
    const form = toFormData({ trainingId, startDate, endDate: TimeHelper.currentUtcDate(), questions });
    try {
      // The platform knows the run by its start, and counts it once.
      const { numOfFinishedBoost, ...results } = yield* askIfLost(() =>
        sendToMiddleware<StoredBoostAnswer>('POST', '/boosts/storeBoost', form),
      );
      yield* put(noteStoredBoost(trainingId, results));
      if (!(yield* isCurrent())) return;
      yield* put(storeBoostResults(results, numOfFinishedBoost));
      yield* letGo();
    } catch (error) {
      // Another try would end in the same way.
      if (fromExitBoost && judge(error) === 'refused' && (yield* isCurrent())) yield* letGo();
      throw error;
    }
  });
}

/** A new run cancels no call of an earlier one; sending the same run again does. */
export const finishingSagas = [
  watchLatestOfEach(
    finishBoost,
    ({ payload: { trainingId, startDate } }) => `${trainingId} ${startDate}`,
    finishBoostSaga,
  ),
];
