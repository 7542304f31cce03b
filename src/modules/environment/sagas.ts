import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { clearStore, logOut, setCurrentScreen } from '@/modules/authentication/actions';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { forgetCompany } from '@/modules/authentication/User';
import { callsHaveEnded } from '@/modules/middleware/request';
import { watchLatest } from '@/modules/workflows/watchers';
import { ToastsService } from '@/services/toasts/ToastsService';
import { changeEnv, storeEnv } from './actions';
import { EnvironmentName } from './constants';

/** Milliseconds. */
const LONGEST_LOGOUT = 5000;

const NAMES: string[] = Object.values(EnvironmentName);

/** A call of the old session that finds the new environment would show its tokens to other servers. */
function* endSession() {
  yield* put(logOut('changeEnv', 'force logout'));
  while (yield* select(isUserAuthenticatedSelector)) yield* take(clearStore);
  yield* call(callsHaveEnded);
}

/** What was looked up is known to the former servers alone: they would get the next password, and its tokens. */
function* restartLogin() {
  forgetCompany();
  yield* put(clearStore());
  yield* put(setCurrentScreen());
}

export function* changeEnvSaga({ payload: { environment, dockwellNumber } }: ReturnType<typeof changeEnv>) {
  if (!environment) return;
  if (!NAMES.includes(environment)) {
    ToastsService.showError('Invalid environment');
    return;
  }
  if (environment === EnvironmentName.dockwell && !dockwellNumber) {
    ToastsService.showError('You must provide a dockwell number');
    return;
  }
  if (yield* select(isUserAuthenticatedSelector)) yield* race([call(endSession), delay(LONGEST_LOGOUT)]);
  yield* call(restartLogin);
  yield* put(storeEnv(environment, dockwellNumber));
  ToastsService.showInfo(`The environment has been updated to ${environment}`);
}

export const environmentSagas = [watchLatest(changeEnv, changeEnvSaga)];
