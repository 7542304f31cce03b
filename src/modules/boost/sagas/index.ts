import { shareChanges } from '@/modules/workflows/otherTabs';
import { noteStoredBoost } from '../actions';
import { finishingSagas } from './finishing';
import { listSagas } from './lists';
import { onboardingSagas } from './onboarding';
import { runSagas } from './run';

export const boostSagas = [
  ...shareChanges('boost', noteStoredBoost.match),
  ...listSagas,
  ...onboardingSagas,
  ...runSagas,
  ...finishingSagas,
];
