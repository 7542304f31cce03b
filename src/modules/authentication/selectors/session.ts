import { createSelector } from '@reduxjs/toolkit';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { User } from '@/modules/authentication/User';
import type { RootState } from '@/store/current';

// The plain readers of the session. This file imports no other feature, so that every feature can build on it.

export const authenticationSelector = (state: RootState) => state.authentication;

export const accessTokenSelector = (state: RootState) => state.authentication.accessToken;
export const refreshTokenSelector = (state: RootState) => state.authentication.refreshToken;
export const jwtTokenSelector = (state: RootState) => state.authentication.jwtAccessToken;

export const isUserAuthenticatedSelector = (state: RootState): boolean => Boolean(accessTokenSelector(state));

export const tokensSelector = createSelector(
  authenticationSelector,
  ({ accessToken, refreshToken, jwtAccessToken, jwtRefreshToken }) => ({
    accessToken,
    refreshToken,
    jwtToken: jwtAccessToken,
    jwtRefreshToken,
  }),
);

/** The server family of the session. */
export const serverSelector = (state: RootState): string => state.authentication.server || WhiteLabelConfig.app.server;

/** Of the session, else of the company that was looked up last. */
export const subdomainSelector = (state: RootState): string | null => state.authentication.subdomain ?? User.subdomain;
