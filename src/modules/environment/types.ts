import type { AdminRoleConnected } from './constants';

export type AdminRole = (typeof AdminRoleConnected)[keyof typeof AdminRoleConnected];

/** Where the servers of one environment are, and the keys by which they know the app. */
export interface EnvSettings {
  ENV: string;
  /** Base address of the middleware. */
  MW_URL: string;
  /** Domain of the companies' web addresses. */
  FRONT_DOMAIN: string;
  CDN_DOMAIN: string;
  DOCUMENT_SUBDOMAIN: string;
  SCORM_SUBDOMAIN: string;
  APP_NAME: string;
  /** Takes the session time; where it is absent, the middleware does. */
  SQS_TIME_URL?: string;
  COGNITO_POOL_ID: string;
  COGNITO_REGION: string;
  PUSHER_APP_KEY: string;
  /** Without it no company socket is opened. */
  SOCKET_IO_AUTH_KEY: string;
  SOCKET_IO_HOST: string;
  SOCKET_IO_PORT: string;
  TGGL_CLIENT_URL: string;
}

export interface EnvironmentState {
  ENV: string;
  /** Number of the review app; 0 means none. */
  dockwellNumber?: number;
  displayEnvButton: boolean;
  adminRoleConnected?: AdminRole;
  hasDeveloperModeActivated: boolean;
}

/** The settings in force, with the state of the developer mode. */
export interface CurrentEnv extends EnvSettings {
  dockwellNumber: number;
  displayEnvButton: boolean;
  adminRoleConnected?: AdminRole;
  hasDeveloperModeActivated: boolean;
}
