import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { withinSession } from '@/modules/middleware/withinSession';
import { ownerSelector } from '@/modules/outbox/selectors';
import { deliver, keepWork } from '@/modules/outbox/sharedSagas';
import { withRecords } from '@/modules/outbox/storage';
import type { Outcome } from '@/modules/outbox/types';
import { stepSelector } from '@/modules/steps/selectors/record';
import { inTurn } from '@/modules/workflows/inTurn';
import { sendOfflineInfoToServer, storeScormItemQueuedState } from './actions';
import type { ScormDataAnswer } from './answers';
import { formatScormData } from './formatters';
import { hasOfflineProgressSelector, waitingProgressSelector } from './selectors';
import type { ScormItem } from './types';

type ScormData = Pick<ScormItem, 'userstepstateId' | 'data'>;

/** The platform's copy of the learner's progress: false when there is none, nothing when that stays open. */
export function* askForScormData(stepId: number): SagaGenerator<ScormData | false | undefined> {
  const answer = yield* getFromMiddleware<ScormDataAnswer | null>(`/scormdatas/getFromIdstep/${stepId}`);
  if (answer?.success === true) {
    return { userstepstateId: answer.userstepstateId ?? 0, data: formatScormData(answer.data) };
  }
  return answer?.success === false && answer.error_message === 'uss_not_found' ? false : undefined;
}

/** The same for whoever can do without an answer. Never throws. */
export function* fetchScormData(stepId: number): SagaGenerator<ScormData | false | undefined> {
  try {
    return yield* askForScormData(stepId);
  } catch {
    return undefined;
  }
}

/** For both players. Side by side, an "incomplete" could overtake the "completed" that follows it. */
export const inTurnOfState = <Result>(userstepstateId: unknown, tell: () => SagaGenerator<Result>) =>
  inTurn(`scorm/${userstepstateId}`, tell);

/** For whoever cannot wait until other tabs have done their work. */
export function* keepProgressNow(trainingId: number, stepId: number) {
  const id = yield* call(keepWork, sendOfflineInfoToServer(trainingId, stepId));
  if (id) yield* put(storeScormItemQueuedState(stepId, true));
}

/**
 * Writes down what a package has recorded on the device, from where it reaches the platform whatever happens. Another tab
 * may want the same: the second one finds the record of the first.
 */
export function* keepProgressInTurn(trainingId: number, stepId: number) {
  // Until the profile is there nobody knows whose it is. The slice keeps it as well.
  if (!(yield* select(ownerSelector))) return;
  yield* withinSession(withRecords(() => keepProgressNow(trainingId, stepId)));
}

/** The same, where anything was recorded. */
export function* keepProgress(stepId: number): SagaGenerator<void> {
  if (!(yield* select(hasOfflineProgressSelector, stepId))) return;
  const { trainingId = 0 } = (yield* select(stepSelector, stepId)) ?? {};
  yield* call(keepProgressInTurn, trainingId, stepId);
}

/** Brings all that was recorded on the device to the platform. Nothing where there is none. */
export function* deliverProgress(stepId: number): SagaGenerator<Outcome | undefined> {
  yield* call(keepProgress, stepId);
  const newest = (yield* select(waitingProgressSelector, stepId)).at(-1);
  return newest && (yield* withinSession(deliver(newest.id)));
}
