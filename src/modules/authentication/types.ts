import type { DateValue } from '@/utils/clockTime';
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
  /** Whether the last checks asked for a screen that has to be passed first. Null before any have answered. */
  hasForcedScreens: boolean | null;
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

/** A route that the user has to pass before the app opens. */
export interface ForcedScreen {
  name: 'PasswordChange' | 'TermsOfUse';
  params: { passwordExpired?: boolean };
}

/** What somebody types who signs up. All further names are ids of the fields that the company asks for. */
export interface SignUpForm {
  email?: string;
  password?: string;
  confirmPassword?: string;
  confirmpassword?: string;
  firstname?: string;
  lastname?: string;
  /** Id of the language. */
  language?: string;
  [customField: string]: DateValue;
}
