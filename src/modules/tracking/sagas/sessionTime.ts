import type { SagaReturnType } from 'redux-saga/effects';
import { call, put, select, take } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { readHttpError } from '@/modules/middleware/answers';
import { UNCACHED } from '@/modules/middleware/request';
import { userIdSelector } from '@/modules/profile/selectors';
import { startSessionTimeTrackingWithSocket } from '@/modules/sockets/actions';
import {
  cleanFailedTrackingTime,
  failedTrackingTime,
  type startSessionTimeTracking,
  updateSessionTime,
} from '@/modules/steps/trackingActions';
import { isQueuedAction } from '@/modules/workflows/offline';
import { timer } from '@/modules/workflows/timer';
import { fetchWithTimeout, readAnswer } from '@/platform/http';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { MAX_ATTEMPTS_UPDATE_SESSION_TIME } from '../constants';
import { failedTrackingTimeSelector } from '../selectors';
import { describeSender, REPORT_INTERVAL, whileTimeRuns } from '../sessionTime';

const usesSocketSelector = settingGenerator('feature', 'use_new_update_session_time');

export function* startSessionTimeTrackingSaga({ payload }: ReturnType<typeof startSessionTimeTracking>) {
  const { stepId, trainingId } = payload;
  if (yield* select(usesSocketSelector)) {
    yield* put(startSessionTimeTrackingWithSocket(stepId, trainingId));
    return;
  }
  yield* whileTimeRuns(stepId, function* countTime() {
    const ticks = yield* call(timer, REPORT_INTERVAL);
    try {
      for (;;) {
        yield* take(ticks);
        yield* put(updateSessionTime(stepId));
      }
    } finally {
      ticks.close();
    }
  });
}

/** Ten seconds on a step. */
export function* describeTime(stepId: number) {
  return { idstep: stepId, iduser: yield* select(userIdSelector), ...describeSender() };
}

/** To the address that the environment has for it, else to the middleware. */
export function* reportTime(record: SagaReturnType<typeof describeTime>) {
  const { SQS_TIME_URL } = yield* select(currentEnvSelector);
  if (!SQS_TIME_URL) {
    yield* sendToMiddleware('POST', `/stepdatas/updateSessionTime/${record.idstep}`);
    return;
  }
  const response = yield* call(fetchWithTimeout, SQS_TIME_URL, {
    method: 'POST',
    headers: { Accept: 'application/json', 'Content-Type': 'application/json', ...UNCACHED },
    body: JSON.stringify(record),
  });
  if (!response.ok) throw yield* call(readHttpError, 'reportTime', response);
  // Whatever else may answer in the address's place does not do so in JSON.
  yield* call(() => readAnswer(response.json()));
}

/** Three tries in a row; then these ten seconds are given up. Those without a network wait in the outbox. */
export function* updateSessionTimeSaga(action: ReturnType<typeof updateSessionTime>) {
  // A copy of an earlier version's offline queue. The outbox has the time.
  if (isQueuedAction(action)) return;
  const { stepId } = action.payload;
  try {
    yield* call(reportTime, yield* call(describeTime, stepId));
  } catch (error) {
    reportFailure(`The time on step ${stepId} did not arrive:`, error);
    const failures = yield* select(failedTrackingTimeSelector, stepId);
    if (failures < MAX_ATTEMPTS_UPDATE_SESSION_TIME) {
      yield* put(failedTrackingTime(stepId));
      yield* put(updateSessionTime(stepId));
      return;
    }
  }
  yield* put(cleanFailedTrackingTime(stepId));
}
