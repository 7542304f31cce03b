import { createAction } from '@reduxjs/toolkit';
import type { AuthScreen, ForcedScreen, JwtTokens, LegacyTokens, LoginState, SignUpForm } from './types';

export const storeTokens = createAction('STORE_TOKENS', ({ accessToken, refreshToken }: LegacyTokens) => ({
  payload: { accessToken, refreshToken },
}));

export const storeJwtTokens = createAction('STORE_JWT_TOKENS', ({ accessToken, refreshToken }: JwtTokens) => ({
  payload: { accessToken, refreshToken },
}));

export const storeSubdomain = createAction('STORE_SUBDOMAIN', (subdomain: string | null) => ({
  payload: { subdomain },
}));

export const storeFrontUrl = createAction('STORE_FRONT_URL', (frontUrl: string | null) => ({ payload: { frontUrl } }));

export const storeServer = createAction('authentication/store-server', (server: string | null) => ({
  payload: { server },
}));

/** Whether the user has something to pass before the app opens. */
export const storeForcedScreens = createAction('authentication/store-forced-screens', (hasForcedScreens: boolean) => ({
  payload: { hasForcedScreens },
}));

/** Without a screen the login starts over. */
export const setCurrentScreen = createAction('SET_CURRENT_SCREEN', (screen?: AuthScreen) => ({ payload: { screen } }));

/** One step back in the login. */
export const goBack = createAction('GO_BACK', () => ({ payload: {} }));

/** Looks up the company that somebody has typed. */
export const validateSubdomain = createAction('VALIDATE_SUBDOMAIN', (subdomain: string) => ({
  payload: { subdomain },
}));

/** Looks up the company that this edition is made for. */
export const fetchCompanyAuthInfos = createAction('FETCH_COMPANY_AUTH_INFOS', () => ({ payload: {} }));

/** Checks the saved session at the start. */
export const dispatchLogin = createAction('DISPATCH_LOGIN', () => ({ payload: {} }));

/** Replaces whatever the store holds by a new session. */
export const handleLoginState = createAction(
  'HANDLE_LOGIN_STATE',
  ({ accessToken, refreshToken, subdomain, frontUrl, method, server = null, qrCallBack }: LoginState) => ({
    payload: { accessToken, refreshToken, subdomain, frontUrl, method, server, qrCallBack },
  }),
);

/** With what somebody has typed, at the company that was looked up last. The code counts where it asks for one. */
export const logInByForm = createAction(
  'authentication/log-in-by-form',
  (username: string, password: string, twoFactorCode?: string) => ({ payload: { username, password, twoFactorCode } }),
);

/** With the one-time token of a sign-in link, and what else the link says. */
export const loginByToken = createAction(
  'LOGIN_BY_TOKEN',
  (token: string, appType?: string, appEnv?: string, originUrl?: string) => ({
    payload: { token, appType, appEnv, originUrl },
  }),
);

/** With the text of a code that the camera has read. */
export const loginByCode = createAction('LOGIN_BY_CODE', (text: string) => ({ payload: { text } }));

export const loginByUserAndPassDebug = createAction(
  'LOGIN_BY_USER_AND_PASS_DEBUG',
  (subdomain: string, username: string, password: string, server: string) => ({
    payload: { subdomain, username, password, server },
  }),
);

/** What a session needs before its first screen. */
export const runChecksOnLogin = createAction('RUN_CHECKS_ON_LOGIN', () => ({ payload: {} }));

/** `nextScreens` are those that the user has to pass afterwards. */
export const acceptTermsOfUse = createAction('ACCEPT_TERMS_OF_USE', (nextScreens?: ForcedScreen[]) => ({
  payload: { nextScreens },
}));

export const changePassword = createAction(
  'CHANGE_PASSWORD',
  (password: string, passwordExpired: boolean, nextScreens?: ForcedScreen[]) => ({
    payload: { password, passwordExpired, nextScreens },
  }),
);

/** Tells crash reports and analytics who the user is. */
export const setUserContext = createAction('SET_USER_CONTEXT', () => ({ payload: {} }));

/** Opens the push message that launched the app. */
export const checkInitialNotification = createAction('CHECK_INITIAL_NOTIFICATION', () => ({ payload: {} }));

export const registerUser = createAction('REGISTER_USER', (form: SignUpForm) => ({ payload: { form } }));

export const resetPassword = createAction('RESET_PASSWORD', (username: string) => ({ payload: { username } }));

/** Has the addresses of their companies sent to somebody who has forgotten them. */
export const remindCompany = createAction('REMIND_COMPANY', (username: string) => ({ payload: { username } }));

export const generateNewBiometricsToken = createAction(
  'GENERATE_NEW_BIOMETRICS_TOKEN',
  (userIsUsingBiometrics = false) => ({ payload: { userIsUsingBiometrics } }),
);

export const logOut = createAction('LOG_OUT', (referrer: string, reason: string) => ({
  payload: { referrer, reason },
}));

/** Leaves what belongs to the device and not to the user. */
export const clearStore = createAction('CLEAR_STORE', () => ({ payload: {} }));

export const clearStoreAll = createAction('CLEAR_STORE_ALL', () => ({ payload: {} }));
