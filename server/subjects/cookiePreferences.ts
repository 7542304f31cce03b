import type { MobileSubject } from '../apis';

const NAMES = [
  'tarvionSession',
  'tarvionCookiePolicy',
  'externalContent',
  'pendo',
  'datadog',
  'tarvionCsrf',
  'zendesk',
  'paypal',
  'tarvionResumeVideo',
];

const ANSWER = {
  type: 'object',
  required: NAMES,
  additionalProperties: false,
  properties: Object.fromEntries(NAMES.map((name) => [name, { type: 'boolean' }])),
};

/** What users have answered to the question of cookies. */
export const cookiePreferences: MobileSubject = (scope, { callerOf }) => {
  // Without an answer this is a list.
  scope.get('/users/get-cookies-preferences', async (request) => callerOf(request).user.cookiePreferences ?? []);

  scope.post<{ Body: Record<string, boolean> }>(
    '/users/cookie-preferences',
    { schema: { body: ANSWER } },
    async (request) => {
      const { user } = callerOf(request);
      user.cookiePreferences = { ...user.cookiePreferences, ...request.body };
      return {};
    },
  );
};
