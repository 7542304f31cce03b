import { fork as startWith } from 'redux-saga/effects';
import {
  call,
  delay,
  type FixedTask,
  fork,
  join,
  put,
  race,
  type SagaGenerator,
  select,
  spawn,
  take,
} from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeDraft } from '@/modules/drafts/actions';
import { withinSession } from '@/modules/middleware/withinSession';
import { offline } from '@/modules/offlineQueue/actions';
import { hurrySender, removeRecord, storeRecord } from '@/modules/outbox/actions';
import { holdRecord, isHeldHere, releaseRecord } from '@/modules/outbox/holds';
import { ownerSelector, ownRecordsSelector } from '@/modules/outbox/selectors';
import type { OutboxRecord } from '@/modules/outbox/types';
import { storeProfile } from '@/modules/profile/actions';
import { clearAttachment, saveAttachment, storeAnswer } from '@/modules/questions/actions';
import { QuestionStatus } from '@/modules/questions/constants';
import { correctAnswer } from '@/modules/questions/correctAnswer';
import { formattedAnswersSelector, isHandedInSelector, type SentAnswer } from '@/modules/questions/selectors/answers';
import type { QuestionRecord } from '@/modules/questions/types';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { isQueuedAction } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  leaveRun,
  setQueuedStep,
  setStatusQuestion,
  setValidateStepOffline,
  validateQuestions,
  withdrawAnswers,
} from '../actions';
import { FLAGS, QUIZZES } from '../constants';
import { stepsCheckQuizState } from '../offlineCorrection';
import { awaitEnd, clearMarks, isClosed, showResult } from '../outboxKinds';
import { hasQuestions, isStepWaiting } from '../readers';
import { findRun } from '../run';
import { showQuizCorrectionGenerator } from '../selectors/questions';
import { holdsAnswersTo, stepContentSelector, stepSelector, unansweredStepsSelector } from '../selectors/record';

// The way of a run, once it has ended:
// - The outbox writes the answers down. This file sends them, and tells the learner.
// - The platform takes them: the page closes, and the result comes.
// - It refuses them: they are half answers again, for the next run.
// - Nobody hears from it: whoever has pressed the button can stay and change them, so the record is held. Once they are
//   changed, they are half answers and the record is withdrawn. Otherwise it is released when the learner leaves.
// - There is no network, or the time was up and nobody answers: the page closes. A quiz is corrected on the device, and
//   the outbox sends the record when it can.

type Validation = ReturnType<typeof validateQuestions>;

/** A run of questions that the learner has ended. */
interface EndedRun extends Omit<Validation['payload'], 'checkMandatoryQuestions'> {
  /** As they were then. */
  answers: SentAnswer[];
  /** The key of the run's page. */
  page: string | undefined;
}

/** The fields of a question that an answer can change. */
const ANSWER_FIELDS: (keyof QuestionRecord)[] = [
  'responseuser',
  'choices',
  'answersArr',
  'answerTally',
  'responseObject',
  'userAnswers',
];

const showQuizCorrection = showQuizCorrectionGenerator();

/** Corrects one question on the device. */
export function* validateQuestionsOffline(question: QuestionRecord, answer: SentAnswer) {
  const { idStep: stepId, questionanswerId } = question;
  const showsCorrection = yield* select(showQuizCorrection, { stepId });
  const correction = correctAnswer(question, answer, showsCorrection);
  if (!correction) return;
  const status = correction.isRight ? QuestionStatus.Success : QuestionStatus.Incorrect;
  yield* put(setStatusQuestion(stepId, questionanswerId, status, correction.fields, ANSWER_FIELDS));
}

function* correctOnDevice({ stepId, answers, timeSpent }: EndedRun) {
  const content = yield* select(stepContentSelector, stepId);
  for (const question of hasQuestions(content) ? content.questions : []) {
    const answer = answers.find(({ id }) => id === question.questionanswerId);
    if (answer) yield* call(validateQuestionsOffline, question, answer);
  }
  const result = yield* select(stepsCheckQuizState, stepId);
  if (!result) return;
  yield* put(setValidateStepOffline(stepId, { ...result, content: { ...result.content, timespent: timeSpent } }));
}

/** Does nothing when the learner has left it. */
function closeRun({ page }: EndedRun): void {
  if (page) NavigationService.leaveRoute(page);
}

/** The answers wait, and the learner need not. */
function* goOnWithoutPlatform(run: EndedRun) {
  const { stepId, stepType } = run;
  const step = yield* select(stepSelector, stepId);
  // First of all: whoever found the questions still open would send them again.
  closeRun(run);
  if (QUIZZES.includes(step?.type ?? stepType)) yield* call(correctOnDevice, run);
  else yield* put(setQueuedStep(stepId, true));
}

const isOpen = ({ page, stepId }: EndedRun): boolean => page !== undefined && findRun(stepId) === page;

/** What the learner makes of the answers from now on is there for the next run, as half answers are. */
const keepAsHalfAnswers = (stepId: number) => put(storeDraft(`run ${stepId}`, { isUnsent: true }));

function* withdrawRecord(id: string) {
  yield* put(removeRecord(id));
  releaseRecord(id);
}

/**
 * As long as the learner is there, other answers can take the place of those that the platform does not have. Once they are
 * changed, they are half answers like all others: the former ones must not go out for them.
 */
function* waitForLeaving(run: EndedRun, id: string) {
  const { stepId } = run;
  const isSame = () => select(isHandedInSelector, stepId);
  while (isOpen(run) && (yield* isSame())) yield* take([leaveRun, storeAnswer, saveAttachment, clearAttachment]);
  if (!isHeldHere(id)) return;
  if (!(yield* isSame())) {
    // Before the record goes: so the storage gets both at once.
    yield* keepAsHalfAnswers(stepId);
    yield* withdrawRecord(id);
    return;
  }
  yield* call(goOnWithoutPlatform, run);
  releaseRecord(id);
  yield* put(hurrySender());
}

/** What was sent in vain before would otherwise go as soon as the learner has left. */
function* withdrawAnswersSaga({ payload: { stepId } }: ReturnType<typeof withdrawAnswers>) {
  const isWithdrawn = (record: OutboxRecord) => holdsAnswersTo(record, stepId) && isHeldHere(record.id);
  const record = (yield* select(ownRecordsSelector)).find(isWithdrawn);
  if (record) yield* withdrawRecord(record.id);
}

/** Nobody knows whether they have arrived. */
function* endUnheard(run: EndedRun, id: string) {
  if (!isHeldHere(id)) {
    yield* call(goOnWithoutPlatform, run);
    return;
  }
  if (isOpen(run)) showFailure();
  yield* spawn(withinSession, waitForLeaving(run, id));
}

/** The outbox writes it down in the same turn, or as soon as the profile tells whose it is. */
function* takeRecord(stepId: number): SagaGenerator<OutboxRecord> {
  const isStored = (action: unknown) => storeRecord.match(action) && holdsAnswersTo(action.payload.record, stepId);
  const { payload } = yield* withinSession(take<ReturnType<typeof storeRecord>>(isStored));
  return payload.record;
}

const sendRun = withLoading(
  { loading: FLAGS.QUIZ_VALIDATION_LOADING },
  function* send(run: EndedRun, record: FixedTask<OutboxRecord>, isPressed: boolean) {
    const { trainingId, stepId, stepType } = run;
    const { id } = yield* join(record);
    if (isPressed) holdRecord(id);
    const { outcome } = yield* race({ outcome: call(awaitEnd, id), isLost: take(offline) });
    if (outcome === undefined) {
      // The sender finds out whether they have arrived.
      yield* call(goOnWithoutPlatform, run);
      releaseRecord(id);
      return;
    }
    AnalyticsService.logEvent(EventName.QuizAnswersValidated, { trainingId, stepId, stepType });

    if (outcome === 'waiting') {
      yield* call(endUnheard, run, id);
      return;
    }
    releaseRecord(id);
    yield* call(clearMarks, stepId);
    if (outcome === 'accepted' || (outcome === 'refused' && (yield* call(isClosed, run)))) {
      yield* spawn(showResult, run);
      closeRun(run);
      return;
    }
    yield* keepAsHalfAnswers(stepId);
    if (outcome === 'unanswered') showFailure();
  },
);

function* validateQuestionsSaga(action: Validation) {
  // A copy of an earlier version's offline queue. The outbox has the answers.
  if (isQueuedAction(action)) return;

  const { checkMandatoryQuestions, ...payload } = action.payload;
  const { stepId } = payload;
  const answers = yield* select(formattedAnswersSelector, stepId);
  const run: EndedRun = { ...payload, answers, page: findRun(stepId) };
  if (yield* select(isConnectedSelector)) {
    yield* call(sendRun, run, yield* fork(takeRecord, stepId), checkMandatoryQuestions);
  } else {
    yield* call(goOnWithoutPlatform, run);
  }
}

const markedStepsSelector = ({ steps }: RootState): number[] =>
  Object.entries(steps.items).flatMap(([id, step]) => (step && isStepWaiting(step) ? Number(id) : []));

/** The app or the session can have ended before the steps knew what the outbox knows. */
function* alignMarks() {
  // What was done before the profile was there is written down first.
  yield* delay(0);
  if (!(yield* select(ownerSelector))) return;
  const unanswered = yield* select(unansweredStepsSelector);
  const marked = yield* select(markedStepsSelector);
  for (const stepId of marked) if (!unanswered.includes(stepId)) yield* call(clearMarks, stepId);
  for (const stepId of unanswered) if (!marked.includes(stepId)) yield* put(setQueuedStep(stepId, true));
}

export const attemptSagas = [
  startWith(alignMarks),
  watchEvery(storeProfile, alignMarks),
  watchEvery(validateQuestions, validateQuestionsSaga),
  watchEvery(withdrawAnswers, withdrawAnswersSaga),
];
