import { createSelector } from '@reduxjs/toolkit';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { User } from '@/modules/authentication/User';
import type { FirstState } from '@/store/current';

// The plain readers of the session. This file imports no other feature, so that every feature can build on it.

export const authenticationSelector = (state: FirstState) => state.authentication;

export const accessTokenSelector = (state: FirstState) => state.authentication.accessToken;
export const refreshTokenSelector = (state: FirstState) => state.authentication.refreshToken;
export const jwtTokenSelector = (state: FirstState) => state.authentication.jwtAccessToken;

export const isUserAuthenticatedSelector = (state: FirstState): boolean => Boolean(accessTokenSelector(state));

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
export const serverSelector = (state: FirstState): string => state.authentication.server || WhiteLabelConfig.app.server;

/** Of the session, else of the company that was looked up last. */
export const subdomainSelector = (state: FirstState): string | null => state.authentication.subdomain ?? User.subdomain;
