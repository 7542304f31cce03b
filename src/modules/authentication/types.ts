import type { AuthScreens } from './constants';

export type AuthScreen = (typeof AuthScreens)[keyof typeof AuthScreens];

/** Of the middleware. */
export interface LegacyTokens {
  accessToken: string | null;
  refreshToken: string | null;
}

/** Of the mobile API. */
export interface JwtTokens {
  accessToken: string | null;
  refreshToken: string | null;
}

export interface AuthenticationState extends LegacyTokens {
  jwtAccessToken: string | null;
  jwtRefreshToken: string | null;
  /** The company, as the server names it. */
  subdomain: string | null;
  /** The company's web address, as the server gave it at login. */
  frontUrl: string | null;
  currentScreen?: AuthScreen | null;
  /** The server family that serves the company: "aws" or "ovh". */
  server: string | null;
}

export interface LoginState extends LegacyTokens {
  subdomain: string | null;
  frontUrl: string | null;
  /** How the user signed in. */
  method: string;
  server?: string | null;
  /** Called when the login has ended, well or not. */
  qrCallBack?: () => void;
}
