import { call, put, select } from 'typed-redux-saga';
import { AuthenticatedCallLegacy } from '@/modules/AuthenticatedCallLegacy';
import { Communicate } from '@/modules/Communicate';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { userIdSelector } from '@/modules/profile/selectors';
import { setPendingStepStatus } from '@/modules/steps/actions';
import {
  getStepFlag,
  STEP_TYPE_SHOULD_HANDLE_MANUALLY_SESSION_TIME_TRACKING,
  StepStatus,
  StepType,
} from '@/modules/steps/constants';
import { getStepKind } from '@/modules/steps/readers';
import { elapsedTimeStepGenerator, timerToSpendGenerator } from '@/modules/steps/selectors/progress';
import { stepSelector } from '@/modules/steps/selectors/record';
import {
  type initStepTracking,
  sendStepData,
  sendUserstepstate,
  startSessionTimeTracking,
  type stopStepTracking,
  type updateUserstepstate,
} from '@/modules/steps/trackingActions';
import type { StepType as Kind } from '@/modules/steps/types';
import { updateTrainingViewDetails } from '@/modules/trainings/sharedSagas';
import { toFormData } from '@/utils/formData';
import { TimeHelper } from '@/utils/TimeHelper';
import { KINDS_WITHOUT_OPENING_STATE } from '../constants';
import { videoIsValidatedOnFinish } from '../sharedSagas';

export function* initStepTrackingSaga({ payload }: ReturnType<typeof initStepTracking>) {
  const { trainingId, stepId, stepType } = payload;
  const step = yield* select(stepSelector, stepId);
  const isTracked = yield* select(flagSelector, getStepFlag(stepId, 'TRACKING'));
  const hasFailed = yield* select(flagSelector, getStepFlag(stepId, 'ERROR'));
  if (!step || isTracked || hasFailed) return;

  yield* put(storeFlag(getStepFlag(stepId, 'TRACKING'), true));
  const kind = getStepKind(step) ?? stepType;
  const isOpen = step.status !== StepStatus.Success && kind !== StepType.Quiz && kind !== StepType.RandomQuiz;
  if (isOpen && !(yield* select(isConnectedSelector))) yield* put(setPendingStepStatus(stepId));

  yield* put(sendUserstepstate(stepId, stepType, trainingId));
  yield* put(sendStepData(stepId, 'training.step.activity', 'viewSmartphone'));
  const isTimedByPlayer = STEP_TYPE_SHOULD_HANDLE_MANUALLY_SESSION_TIME_TRACKING.includes(kind);
  if (!isTimedByPlayer) yield* put(startSessionTimeTracking(stepId, trainingId));
}

/** The time of the step hears of it by itself: see `whileTimeRuns`. */
export function* stopStepTrackingSaga({ payload: { stepId } }: ReturnType<typeof stopStepTracking>) {
  yield* put(storeFlag(getStepFlag(stepId, 'TRACKING'), false));
}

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

const postState = (stepId: number, state: string) =>
  call(AuthenticatedCallLegacy, Communicate.sendWithToken, [
    'POST',
    `/userstepstates/UniqueUSS/${stepId}`,
    toFormData({ state, date: TimeHelper.currentUtcMysqlDate() }),
  ]);

export function* sendUserstepstateSaga({ payload }: ReturnType<typeof sendUserstepstate>) {
  const { stepId, stepType, trainingId } = payload;
  if (KINDS_WITHOUT_OPENING_STATE.includes(stepType)) return;

  yield* postState(stepId, yield* call(findOpeningState, stepId, stepType, trainingId));
  yield* call(updateTrainingViewDetails, trainingId);
}

/** None as long as nothing was reported. */
type CurrentState = { id?: number; state?: string } | null;

export function* updateUserstepstateSaga({ payload }: ReturnType<typeof updateUserstepstate>) {
  const { stepId, stepType, trainingId, hasTimeToSpend } = payload;
  if (!hasTimeToSpend && !(yield* call(videoIsValidatedOnFinish, stepId, stepType))) return;

  const userId = yield* select(userIdSelector);
  const path = `/userstepstates/getCurrentUserstepstateByStepId/${stepId}?iduser=${userId}`;
  const current = yield* call(AuthenticatedCallLegacy<CurrentState>, Communicate.sendWithToken, ['GET', path]);
  if (current?.id && current.state !== 'success') {
    const change = ['PUT', `/userstepstates/${current.id}`, 'state=success'];
    yield* call(AuthenticatedCallLegacy, Communicate.sendWithToken, change);
  } else {
    yield* postState(stepId, 'success');
  }
  yield* call(updateTrainingViewDetails, trainingId);
}

export function* sendStepDataSaga({ payload: { stepId, name, value } }: ReturnType<typeof sendStepData>) {
  const path = `/stepdatas/addStepData/${stepId}`;
  yield* call(AuthenticatedCallLegacy, Communicate.sendWithToken, ['POST', path, toFormData({ name, value })]);
}
