/** What the login screen shows. There is no state 4. */
export const AuthScreens = {
  /** Entry of the company. */
  INPUT_STATE: 1,
  /** Choice of the login method. */
  AUTH_STATE: 2,
  /** Form for user name and password. */
  CLASSIC_AUTH_STATE: 3,
  QRCODE_STATE: 5,
  /** Notice that a sign-up waits for a confirmation by e-mail. */
  CONFIRM_EMAIL_STATE: 6,
} as const;

/** Login methods, as the server names those that a company allows. */
export const AuthMethods = {
  CLASSIC_AUTH: 'normal',
  SSO_AUTH: 'sso',
  SSO_OAUTH: 'sso_oauth',
  TWO_AUTH: 'twoauth',
  DEEPLINK: 'deeplink',
  SIGNUP_ACTIVATED: 'signupactivated',
} as const;

export const FLAGS = {
  /** The start has yet to find out whether the learner is signed in. */
  APP_DISPATCH_LOADING: 'APP_DISPATCH_LOADING',
  /** The platform is still being asked whether the saved session stands. The tabs may be open by then. */
  SESSION_CHECK_LOADING: 'SESSION_CHECK_LOADING',
  /** The checks of the session are running, and links wait for them. The tabs may be open by then. */
  CHECK_NEXT_SCREENS_LOADING: 'CHECK_NEXT_SCREENS_LOADING',
  /** A login that needs no form is running: by a token, or a developer's. */
  LOGIN_SERVICE_LOADING: 'LOGIN_SERVICE_LOADING',
  CLASSIC_LOGIN_LOADING: 'CLASSIC_LOGIN_LOADING',
  /** Holds the text to show, empty for none. It stays until the next answer, or until the form clears it. */
  CLASSIC_LOGIN_ERROR: 'CLASSIC_LOGIN_ERROR',
  /** A read code is being handled, or was a moment ago. */
  CODE_LOGIN_LOADING: 'CODE_LOGIN_LOADING',
  ACCEPT_TERMS_OF_USE_LOADING: 'ACCEPT_TERMS_OF_USE_LOADING',
  CHANGE_PASSWORD_LOADING: 'CHANGE_PASSWORD_LOADING',
  REGISTER_USER_LOADING: 'REGISTER_USER_LOADING',
  VALIDATE_SUBDOMAIN_LOADING: 'VALIDATE_SUBDOMAIN_LOADING',
  /** Holds the text to show, empty for none. */
  VALIDATE_SUBDOMAIN_ERROR: 'VALIDATE_SUBDOMAIN_ERROR',
  RESET_PASSWORD_LOADING: 'RESET_PASSWORD_LOADING',
  REMIND_COMPANY_LOADING: 'REMIND_COMPANY_LOADING',
  /** "sent", "unknown" or "failed"; empty before the first answer. */
  REMIND_COMPANY_OUTCOME_LOADED: 'REMIND_COMPANY_OUTCOME_LOADED',
  RESET_PASSWORD_ERROR: 'RESET_PASSWORD_ERROR',
  /** The start has waited for an answer in vain. */
  PLATFORM_UNAVAILABLE: 'PLATFORM_UNAVAILABLE',
} as const;
