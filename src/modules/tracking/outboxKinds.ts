import type { SagaReturnType } from 'redux-saga/effects';
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import type { OutboxKind } from '@/modules/outbox/types';
import { userIdSelector } from '@/modules/profile/selectors';
import { StepType } from '@/modules/steps/constants';
import { elapsedTimeStepGenerator, timerToSpendGenerator } from '@/modules/steps/selectors/progress';
import { stepSelector } from '@/modules/steps/selectors/record';
import {
  noteOpenedStep,
  type sendStepData,
  type sendUserstepstate,
  type updateSessionTime,
  type updateUserstepstate,
} from '@/modules/steps/trackingActions';
import type { StepType as Kind } from '@/modules/steps/types';
import { updateTrainingOnce } from '@/modules/trainings/sharedSagas';
import { toFormData } from '@/utils/formData';
import { TimeHelper } from '@/utils/TimeHelper';
import { KINDS_WITHOUT_OPENING_STATE, MAX_TRIES_OF_OFFLINE_TIME } from './constants';
import { describeTime, reportTime } from './sagas/sessionTime';
import { videoIsValidatedOnFinish } from './sharedSagas';

/** What the platform hears of steps by way of the outbox. */

interface StepWork {
  stepId: number;
  trainingId: number;
  /** When it was done, in UTC. */
  date: string;
}

function* describeWork(stepId: number, trainingId: number): SagaGenerator<StepWork & { title: string }> {
  const step = yield* select(stepSelector, stepId);
  return { title: step?.title ?? '', stepId, trainingId, date: TimeHelper.currentUtcMysqlDate() };
}

const postState = ({ stepId, date }: StepWork, state: string) =>
  sendToMiddleware('POST', `/userstepstates/UniqueUSS/${stepId}`, toFormData({ state, date }));

const timerToSpendSelector = timerToSpendGenerator();
const elapsedTimeSelector = elapsedTimeStepGenerator();

/** Most steps are done once they are open. */
function* findOpeningState(stepId: number, stepType: Kind, trainingId: number) {
  const isDoneLater = stepType === StepType.LtiProvider || (yield* call(videoIsValidatedOnFinish, stepId, stepType));
  if (isDoneLater) return 'pending';

  const view = { stepId, trainingId };
  const { hasTimeToSpend, minSpendingDuration } = yield* select(timerToSpendSelector, view);
  const timeLeft = minSpendingDuration * 60 - (yield* select(elapsedTimeSelector, view));
  return hasTimeToSpend && timeLeft > 0 ? 'pending' : 'success';
}

/** A step was opened. The platform keeps one state of each. */
export const openedStep: OutboxKind<ReturnType<typeof sendUserstepstate>, StepWork & { state: string }> = {
  *copy({ payload: { stepId, stepType, trainingId } }) {
    if (KINDS_WITHOUT_OPENING_STATE.includes(stepType)) return undefined;
    const state = yield* call(findOpeningState, stepId, stepType, trainingId);
    return { line: `state/${stepId}`, content: { ...(yield* describeWork(stepId, trainingId)), state } };
  },
  *send({ content }) {
    yield* postState(content, content.state);
    yield* put(noteOpenedStep(content.stepId));
  },
  settle: ({ content }) => call(updateTrainingOnce, content.trainingId),
};

/** None as long as nothing was reported. */
type CurrentState = { id?: number; state?: string } | null;

type FinishedStep = StepWork & { userId: number | null };

const fetchState = ({ stepId, userId }: FinishedStep) =>
  getFromMiddleware<CurrentState>(`/userstepstates/getCurrentUserstepstateByStepId/${stepId}?iduser=${userId}`);

/** Its time is over, or its film has ended. */
export const finishedStep: OutboxKind<ReturnType<typeof updateUserstepstate>, FinishedStep> = {
  *copy({ payload: { stepId, stepType, trainingId, hasTimeToSpend } }) {
    if (!hasTimeToSpend && !(yield* call(videoIsValidatedOnFinish, stepId, stepType))) return undefined;
    const userId = yield* select(userIdSelector);
    return { line: `state/${stepId}`, content: { ...(yield* describeWork(stepId, trainingId)), userId } };
  },
  *send({ content }) {
    const current = yield* fetchState(content);
    if (current?.id && current.state !== 'success') {
      yield* sendToMiddleware('PUT', `/userstepstates/${current.id}`, 'state=success');
    } else {
      yield* postState(content, 'success');
    }
  },
  *hasArrived({ content }) {
    return (yield* fetchState(content))?.state === 'success';
  },
  settle: ({ content }) => call(updateTrainingOnce, content.trainingId),
};

type Activity = ReturnType<typeof sendStepData>['payload'];

/** What the learner does within a step. */
export const stepActivity: OutboxKind<ReturnType<typeof sendStepData>, Activity> = {
  copy: ({ payload }) => call(() => ({ line: `data/${payload.stepId}`, content: payload })),
  send: ({ content: { stepId, name, value } }) =>
    sendToMiddleware('POST', `/stepdatas/addStepData/${stepId}`, toFormData({ name, value })),
};

interface OfflineTime extends SagaReturnType<typeof describeTime> {
  /** How often ten seconds have passed, if more than once. */
  count?: number;
}

/** Each ten seconds on a step without a network. With one they are reported at once, or not at all. */
export const offlineTime: OutboxKind<ReturnType<typeof updateSessionTime>, OfflineTime> = {
  *copy({ payload: { stepId } }) {
    if (yield* select(isConnectedSelector)) return undefined;
    return { line: `time/${stepId}`, content: yield* call(describeTime, stepId) };
  },
  join: ({ count = 1 }, own) => ({ ...own, count: count + 1 }),
  send: ({ content: { count: _, ...time } }) => call(reportTime, time),
  rest: ({ count = 1, ...time }) => (count > 1 ? { ...time, count: count - 1 } : undefined),
  keeps: ({ tries }) => tries < MAX_TRIES_OF_OFFLINE_TIME,
};
