import { createAction } from '@reduxjs/toolkit';
import type { AuthScreen, JwtTokens, LegacyTokens, LoginState } from './types';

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

/** Without a screen the login starts over. */
export const setCurrentScreen = createAction('SET_CURRENT_SCREEN', (screen?: AuthScreen) => ({ payload: { screen } }));

/** Replaces whatever the store holds by a new session. */
export const handleLoginState = createAction(
  'HANDLE_LOGIN_STATE',
  ({ accessToken, refreshToken, subdomain, frontUrl, method, server = null, qrCallBack }: LoginState) => ({
    payload: { accessToken, refreshToken, subdomain, frontUrl, method, server, qrCallBack },
  }),
);

export const loginByUserAndPassDebug = createAction(
  'LOGIN_BY_USER_AND_PASS_DEBUG',
  (subdomain: string, username: string, password: string, server: string) => ({
    payload: { subdomain, username, password, server },
  }),
);

export const logOut = createAction('LOG_OUT', (referrer: string, reason: string) => ({
  payload: { referrer, reason },
}));

/** Leaves what belongs to the device and not to the user. */
export const clearStore = createAction('CLEAR_STORE', () => ({ payload: {} }));

export const clearStoreAll = createAction('CLEAR_STORE_ALL', () => ({ payload: {} }));
