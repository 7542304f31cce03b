import {
  initStepTracking,
  sendStepData,
  sendUserstepstate,
  startSessionTimeTracking,
  stopStepTracking,
  updateSessionTime,
  updateUserstepstate,
} from '@/modules/steps/trackingActions';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { reportSagaGenerator } from '@/modules/workflows/reports';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import {
  initStepTrackingSaga,
  sendStepDataSaga,
  sendUserstepstateSaga,
  stopStepTrackingSaga,
  updateUserstepstateSaga,
} from './progress';
import { startSessionTimeTrackingSaga, updateSessionTimeSaga } from './sessionTime';

export const trackingSagas = [
  watchEvery(sendUserstepstate, reportSagaGenerator(sendUserstepstateSaga)),
  watchEvery(updateUserstepstate, reportSagaGenerator(updateUserstepstateSaga)),
  watchEvery(updateSessionTime, offlineSagaGenerator(updateSessionTimeSaga)),
  watchEvery(sendStepData, reportSagaGenerator(sendStepDataSaga)),
  watchLatest(startSessionTimeTracking, startSessionTimeTrackingSaga),
  watchLatest(initStepTracking, initStepTrackingSaga),
  watchLatest(stopStepTracking, stopStepTrackingSaga),
];
