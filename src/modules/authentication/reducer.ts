import { createReducer } from '@reduxjs/toolkit';
import {
  setCurrentScreen,
  storeForcedScreens,
  storeFrontUrl,
  storeJwtTokens,
  storeServer,
  storeSubdomain,
  storeTokens,
} from './actions';
import type { AuthenticationState } from './types';

export const INITIAL_STATE: AuthenticationState = {
  accessToken: null,
  refreshToken: null,
  jwtAccessToken: null,
  jwtRefreshToken: null,
  subdomain: null,
  frontUrl: null,
  currentScreen: null,
  server: null,
  hasForcedScreens: null,
};

export const authenticationReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeSubdomain, (state, { payload }) => void Object.assign(state, payload))
    .addCase(storeFrontUrl, (state, { payload }) => void Object.assign(state, payload))
    .addCase(storeServer, (state, { payload }) => void Object.assign(state, payload))
    .addCase(storeForcedScreens, (state, { payload }) => void Object.assign(state, payload))
    .addCase(storeTokens, (state, { payload }) => void Object.assign(state, payload))
    .addCase(storeJwtTokens, (state, { payload }) => {
      state.jwtAccessToken = payload.accessToken;
      state.jwtRefreshToken = payload.refreshToken;
    })
    .addCase(setCurrentScreen, (state, { payload }) => {
      state.currentScreen = payload.screen;
    }),
);
