import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { handleLoginState, loginByUserAndPassDebug, logOut } from '../actions';
import { handleLoginStateSaga, loginByUserAndPassDebugSaga } from './login';
import { logOutSaga } from './logout';

export const authenticationSagas = [
  watchEvery(handleLoginState, handleLoginStateSaga),
  watchEvery(logOut, logOutSaga),
  watchLatest(loginByUserAndPassDebug, loginByUserAndPassDebugSaga),
];
