import { watchEvery } from '@/modules/workflows/watchers';
import { fetchStep, tryCacheStep } from '../actions';
import { attemptSagas } from './attempts';
import { availabilitySagas } from './availability';
import { downloadSagas, leftoverSagas } from './downloads';
import { fileSagas } from './files';
import { fetchStepSaga, tryCacheStepSilentlySaga } from './open';
import { tabSagas } from './otherTabs';
import { resetSagas } from './resets';

export const stepsSagas = [
  ...leftoverSagas,
  ...resetSagas,
  watchEvery(tryCacheStep, tryCacheStepSilentlySaga),
  watchEvery(fetchStep, fetchStepSaga),
  ...attemptSagas,
  ...downloadSagas,
  ...availabilitySagas,
  ...fileSagas,
  ...tabSagas,
];
