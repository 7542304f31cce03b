import { call, race, take } from 'typed-redux-saga';
import { startSessionTimeTracking, stopSessionTimeTracking, stopStepTracking } from '@/modules/steps/trackingActions';
import { device } from '@/platform/device';

// What both ways to report the time spent on a step have in common.

/** Milliseconds between two reports. */
export const REPORT_INTERVAL = 10_000;

export const describeSender = () => ({ device: device.isTablet() ? 'tablet' : 'mobile', referer: 'mobile' });

/**
 * Runs until the time of the step stops, or is started anew. The screen of a step can close after the next one has
 * opened, whose time goes on.
 */
export function* whileTimeRuns(stepId: number, workflow: () => unknown) {
  const isEnd = (action: unknown) =>
    (stopSessionTimeTracking.match(action) && (action.payload.stepId ?? stepId) === stepId) ||
    startSessionTimeTracking.match(action) ||
    (stopStepTracking.match(action) && action.payload.stepId === stepId);
  yield* race([call(workflow), take(isEnd)]);
}
