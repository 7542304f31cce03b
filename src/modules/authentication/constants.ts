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
