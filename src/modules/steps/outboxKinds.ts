import { call, put, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { getSetting } from '@/config/buildSettings';
import { t } from '@/i18n/i18n';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { primaryColorSelector } from '@/modules/customization/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { withinSession } from '@/modules/middleware/withinSession';
import { judge, Refused } from '@/modules/outbox/failures';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { deliver } from '@/modules/outbox/sharedSagas';
import type { OutboxKind, Outcome } from '@/modules/outbox/types';
import { userIdSelector } from '@/modules/profile/selectors';
import { answersSelector, formattedAnswersSelector, type SentAnswer } from '@/modules/questions/selectors/answers';
import { trainingTitleSelector } from '@/modules/trainings/selectors';
import { updateTrainingOnce } from '@/modules/trainings/sharedSagas';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { NotificationsService } from '@/services/NotificationsService';
import { toFormData } from '@/utils/formData';
import { setDoneOfflineStep, setQueuedStep, setResultDue, type validateQuestions } from './actions';
import type { StepContentAnswer } from './answers';
import { getStepFlag, QUIZZES } from './constants';
import { getStepEndpoint, getValidateEndPoint } from './kinds';
import { hasQuestions } from './readers';
import { findRun } from './run';
import { forgetLoads, loadStepToShow } from './sagas/loadStepOnce';
import {
  type GivenAnswers,
  hasWaitingAnswersSelector,
  isResultDueSelector,
  stepSelector,
  toAnswersLine,
} from './selectors/record';
import type { StepType as Kind, QuizContent } from './types';

interface HandedIn extends GivenAnswers {
  /** Of the step. */
  title: string;
  trainingId: number;
  /** By which the platform has an address for the answers. */
  stepType: Kind;
  answers: SentAnswer[];
  /** Seconds. */
  timeSpent: number;
  /** What the platform had told of the attempt before. */
  before: Pick<QuizContent, 'remainingTest' | 'timespent'>;
}

const isSameNumber = (value: unknown, other: unknown): boolean => Number(value) === Number(other);

/** An attempt of before can look the same, but not everything that it has changed. */
function isAttempt({ timeSpent, before }: HandedIn, { limited, remainingTest, timespent }: StepContentAnswer): boolean {
  if (!isSameNumber(timespent, timeSpent)) return false;
  return limited ? !isSameNumber(remainingTest, before.remainingTest) : !isSameNumber(timespent, before.timespent);
}

const fetchContent = ({ stepId, stepType }: Pick<HandedIn, 'stepId' | 'stepType'>) =>
  getFromMiddleware<StepContentAnswer>(getStepEndpoint(stepId, stepType));

/** Of an exam or a survey, which are answered once. */
const isAnswered = ({ correction, reopened }: StepContentAnswer): boolean => Boolean(correction && !reopened);

/** Whether the platform takes answers no more: they have come from another device, or the step is gone. */
export function* isClosed(step: Pick<HandedIn, 'stepId' | 'stepType'>): SagaGenerator<boolean> {
  try {
    const now = yield* fetchContent(step);
    if (!QUIZZES.includes(step.stepType)) return isAnswered(now);
    return Boolean(now.limited) && isSameNumber(now.remainingTest, 0);
  } catch (error) {
    return judge(error) === 'refused';
  }
}

function* loadSilently(trainingId: number, stepId: number) {
  try {
    yield* call(loadStepToShow, trainingId, stepId);
  } catch (error) {
    reportFailure(`What became of the answers to step ${stepId} could not be loaded:`, error);
  }
}

type HandedInStep = Pick<HandedIn, 'trainingId' | 'stepId'>;

/** Step and course as they are since the answers have arrived. */
function* loadResult({ trainingId, stepId }: HandedInStep) {
  forgetLoads(stepId);
  // A course that the platform is busy with holds up no result.
  yield* spawn(updateTrainingOnce, trainingId);
  yield* call(loadSilently, trainingId, stepId);
}

/** Until the result is there, the step offers no new start. */
export function* showResult(step: HandedInStep) {
  const { stepId } = step;
  const loading = getStepFlag(stepId, 'RESULT_LOADING');
  yield* put(setResultDue(stepId));
  yield* put(storeFlag(loading, true));
  try {
    yield* call(loadResult, step);
    yield* put(storeFlag(getStepFlag(stepId, 'ERROR'), yield* select(isResultDueSelector, stepId)));
  } finally {
    yield* put(storeFlag(loading, false));
  }
}

function* notify({ trainingId, stepId, stepType, title }: HandedIn) {
  if (!getSetting('enableRemoteNotifications')) return;
  const trainingTitle = (yield* select(trainingTitleSelector, trainingId)) ?? '';
  const userId = yield* select(userIdSelector);
  yield* call(
    NotificationsService.createAndDisplayNotification,
    t('offline_step_sent_title'),
    t(`offline_step_sent_${stepType}_body`, { trainingTitle, defaultValue: '' }),
    { notificationKey: stepType, userId, trainingId, stepId, title, type: stepType },
    // Two attempts, or two tabs, have one thing to say.
    `answers-${stepId}`,
    yield* select(primaryColorSelector),
  );
}

/** The step has no answers that wait. */
export function* clearMarks(stepId: number) {
  yield* put(setDoneOfflineStep(stepId, false));
  yield* put(setQueuedStep(stepId, false));
}

/** The records whose end this page waits for, and tells by itself. */
const awaited = new Set<string>();

/** Hears how a record ends, or that it waits on. */
export function* awaitEnd(id: string): SagaGenerator<Outcome | 'waiting'> {
  let waitsOn = true;
  awaited.add(id);
  try {
    const outcome = yield* withinSession(deliver(id));
    const isThere = (yield* select(ownRecordsSelector)).some((record) => record.id === id);
    waitsOn = outcome === 'unanswered' && isThere;
    return waitsOn ? 'waiting' : outcome;
  } finally {
    if (waitsOn) awaited.delete(id);
  }
}

/** The learner has answered a quiz, an exam or a survey. */
export const answeredQuestions: OutboxKind<ReturnType<typeof validateQuestions>, HandedIn> = {
  *copy({ payload: { trainingId, stepId, stepType, timeSpent } }) {
    const step = yield* select(stepSelector, stepId);
    const title = step?.title || step?.content?.stepTitle || '';
    const { remainingTest, timespent } = hasQuestions(step?.content) ? step.content : {};
    const answers = yield* select(formattedAnswersSelector, stepId);
    const given = yield* select(answersSelector, stepId);
    const before = { remainingTest, timespent };
    return {
      line: toAnswersLine(stepId),
      content: { title, trainingId, stepId, stepType, answers, given, timeSpent, before },
    };
  },
  *send({ content: { stepId, stepType, answers: questions, timeSpent } }) {
    const address = getValidateEndPoint(stepId, stepType);
    if (!address) throw new Refused(`Nobody takes answers to a step of the kind "${stepType}"`);
    yield* sendToMiddleware('POST', address, toFormData({ questions, timespent: timeSpent }));
  },
  *hasArrived({ content }): SagaGenerator<boolean> {
    const now = yield* fetchContent(content);
    return QUIZZES.includes(content.stepType) ? isAttempt(content, now) : isAnswered(now);
  },
  refusal: () => `${t('refused')}. ${t('offline_submit_title')}`,
  *settle({ id, content }, outcome) {
    if (awaited.delete(id)) return;
    const { stepId } = content;
    if (!(yield* select(hasWaitingAnswersSelector, stepId))) {
      const isCorrected = outcome === 'accepted' && (yield* select(stepSelector, stepId))?.isDoneOffline;
      yield* call(clearMarks, stepId);
      // The next run keeps its questions, so no result would come.
      const isAnswering = findRun(stepId) !== undefined;
      // What the device has made of refused answers is no result either.
      if (isAnswering && outcome !== 'accepted') yield* put(setResultDue(stepId));
      yield* call(isCorrected || isAnswering ? loadResult : showResult, content);
    }
    if (outcome === 'accepted') yield* call(notify, content);
  },
};
