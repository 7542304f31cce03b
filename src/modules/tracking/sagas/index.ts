import {
  initStepTracking,
  startSessionTimeTracking,
  stopStepTracking,
  updateSessionTime,
} from '@/modules/steps/trackingActions';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { initStepTrackingSaga, stopStepTrackingSaga } from './progress';
import { startSessionTimeTrackingSaga, updateSessionTimeSaga } from './sessionTime';

/** All other reports go through the outbox: see outboxKinds.ts. */
export const trackingSagas = [
  watchEvery(updateSessionTime, offlineSagaGenerator(updateSessionTimeSaga)),
  watchLatest(startSessionTimeTracking, startSessionTimeTrackingSaga),
  watchLatest(initStepTracking, initStepTrackingSaga),
  watchLatest(stopStepTracking, stopStepTrackingSaga),
];
