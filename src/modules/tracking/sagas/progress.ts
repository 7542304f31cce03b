import { put, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { setPendingStepStatus } from '@/modules/steps/actions';
import {
  getStepFlag,
  STEP_TYPE_SHOULD_HANDLE_MANUALLY_SESSION_TIME_TRACKING,
  StepStatus,
  StepType,
} from '@/modules/steps/constants';
import { getStepKind } from '@/modules/steps/readers';
import { stepSelector } from '@/modules/steps/selectors/record';
import {
  type initStepTracking,
  sendStepData,
  sendUserstepstate,
  startSessionTimeTracking,
  type stopStepTracking,
} from '@/modules/steps/trackingActions';

export function* initStepTrackingSaga({ payload }: ReturnType<typeof initStepTracking>) {
  const { trainingId, stepId, stepType } = payload;
  const step = yield* select(stepSelector, stepId);
  const isTracked = yield* select(flagSelector, getStepFlag(stepId, 'TRACKING'));
  const hasFailed = yield* select(flagSelector, getStepFlag(stepId, 'ERROR'));
  if (!step || hasFailed) return;

  const kind = getStepKind(step) ?? stepType;
  const isOpen = step.status !== StepStatus.Success && kind !== StepType.Quiz && kind !== StepType.RandomQuiz;
  // The network can go after the step was opened, and before the platform has heard of it.
  if (isOpen && !(yield* select(isConnectedSelector))) yield* put(setPendingStepStatus(stepId));
  if (isTracked) return;

  yield* put(storeFlag(getStepFlag(stepId, 'TRACKING'), true));
  yield* put(sendUserstepstate(stepId, stepType, trainingId));
  yield* put(sendStepData(stepId, 'training.step.activity', 'viewSmartphone'));
  const isTimedByPlayer = STEP_TYPE_SHOULD_HANDLE_MANUALLY_SESSION_TIME_TRACKING.includes(kind);
  if (!isTimedByPlayer) yield* put(startSessionTimeTracking(stepId, trainingId));
}

/** The time of the step hears of it by itself: see `whileTimeRuns`. */
export function* stopStepTrackingSaga({ payload: { stepId } }: ReturnType<typeof stopStepTracking>) {
  yield* put(storeFlag(getStepFlag(stepId, 'TRACKING'), false));
}
