import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { setPassword } from '../passwords';

const NEW_PASSWORD = textFields('passwordexpired', 'password');

/** What a user has to pass before the app opens, and what is noted of the visit. */
export const account: MiddlewareSubject = (scope, { callerOf }) => {
  /** Only tells whether the tokens still work. */
  scope.get('/mobiles/getDashboardImageOrVideo', async (request) => {
    callerOf(request);
    return {};
  });

  scope.get('/mobiles/runChecksOnLoginOrReconnection', async (request) => {
    const { company, user } = callerOf(request);
    return {
      password: { shouldChangePassword: user.isPasswordExpired, passwordExpired: user.isPasswordExpired },
      shouldAcceptTerms: Boolean(company.settings.tos?.activated) && !user.hasAcceptedTerms,
    };
  });

  scope.put<{ Body: { password: string } }>(
    '/users/ChoosePassword/putNewPassword',
    { schema: { body: NEW_PASSWORD } },
    async (request, reply) => {
      const { user } = callerOf(request);
      const { password } = request.body;
      // The apps know this refusal by its text, mistake included.
      if (password === user.password) return reply.code(400).send({ error: 'Same paswword' });

      setPassword(user, password);
      user.isPasswordExpired = false;
      return {};
    },
  );

  scope.post('/settings/TOS/acceptRefuseCurrentUser/accept', async (request) => {
    callerOf(request).user.hasAcceptedTerms = true;
  });

  scope.put('/mobiles/updateLastLoginDate', async (request) => {
    callerOf(request).user.lastLogin = new Date().toISOString();
  });
};
