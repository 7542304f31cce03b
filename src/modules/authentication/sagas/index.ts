/*
 * Ties the actions of authentication to the sagas that carry them out, as one list for whoever
 * starts the store. The kind of watcher settles what happens when an action comes again while its
 * saga still runs, so changing the kind changes behaviour even though the saga stays the same.
 */
import { watchEvery, watchLatest, watchLeading } from '@/modules/workflows/watchers';
import * as actions from '../actions';
import { registerUserSaga, remindCompanySaga, resetPasswordSaga } from './account';
import { generateNewBiometricsTokenSaga } from './biometricToken';
import { runChecksOnLoginOrDispatchSagas } from './checks';
import { loginByCodeSaga } from './codeLogin';
import { acceptTermsOfUseSaga, changePasswordSaga } from './forcedScreens';
import { checkInitialNotificationSaga } from './launchNotification';
import { goBackSaga, handleLoginStateSaga, logInByFormSaga, loginByUserAndPassDebugSaga } from './login';
import { logOutSaga } from './logout';
import { fetchCompanyAuthInfosSaga, validateSubdomainSaga } from './lookup';
import { loginByTokenSaga } from './tokenLogin';
import { setUserContextSaga } from './userContext';

/**
 * Logins that follow each other closely must each run, since each has its own callback to call,
 * even when a later one overtakes it. A code read again during loginByCodeSaga, its closing pause
 * of 2000 ms included, starts no second exchange. The action validateSubdomain is watched in
 * firstPageSagas too, which raises its loading flag, and dispatchLogin is watched there instead of
 * here.
 */
export const authenticationSagas = [
  watchEvery(actions.handleLoginState, handleLoginStateSaga),
  watchEvery(actions.loginByToken, loginByTokenSaga),
  // A camera reads the same code many times a second, and its token is good once.
  watchLeading(actions.loginByCode, loginByCodeSaga),
  watchEvery(actions.logOut, logOutSaga),
  watchEvery(actions.goBack, goBackSaga),
  watchEvery(actions.fetchCompanyAuthInfos, fetchCompanyAuthInfosSaga),
  watchLatest(actions.logInByForm, logInByFormSaga),
  watchLatest(actions.acceptTermsOfUse, acceptTermsOfUseSaga),
  watchLatest(actions.changePassword, changePasswordSaga),
  watchLatest(actions.loginByUserAndPassDebug, loginByUserAndPassDebugSaga),
  watchLatest(actions.registerUser, registerUserSaga),
  watchLatest(actions.runChecksOnLogin, runChecksOnLoginOrDispatchSagas),
  watchLatest(actions.checkInitialNotification, checkInitialNotificationSaga),
  watchLatest(actions.validateSubdomain, validateSubdomainSaga),
  watchLatest(actions.setUserContext, setUserContextSaga),
  watchLatest(actions.resetPassword, resetPasswordSaga),
  watchLatest(actions.remindCompany, remindCompanySaga),
  watchLatest(actions.generateNewBiometricsToken, generateNewBiometricsTokenSaga),
];
