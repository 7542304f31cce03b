import { finishingSagas } from './finishing';
import { listSagas } from './lists';
import { onboardingSagas } from './onboarding';
import { runSagas } from './run';

export const boostSagas = [...listSagas, ...onboardingSagas, ...runSagas, ...finishingSagas];
