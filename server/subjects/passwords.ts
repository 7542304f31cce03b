import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { isAllowed, isBanned, isUsed, setPassword } from '../passwords';

type Change = Record<'password' | 'current-password' | 'password_again', string>;

/** What a signed-in user does with the own password. */
export const passwords: MiddlewareSubject = (scope, { callerOf }) => {
  const schema = { body: textFields('password') };

  scope.post<{ Body: { password: string } }>('/users/isPasswordAlreadyUsedByUser', { schema }, async (request) =>
    isUsed(callerOf(request), request.body.password),
  );

  scope.post<{ Body: { password: string } }>('/users/isBannedPassword', { schema }, async (request) => {
    callerOf(request);
    return isBanned(request.body.password);
  });

  scope.put<{ Body: Change }>(
    '/users/modifyPassword',
    { schema: { body: textFields('password', 'current-password', 'password_again') } },
    async (request, reply) => {
      const caller = callerOf(request);
      const { password, 'current-password': current, password_again: again } = request.body;
      const isPrevented = caller.company.settings.authenticationregistration?.change_password_prevented;
      const isOwn = current.trim() === caller.user.password;
      if (isPrevented || !isOwn || again.trim() !== password.trim() || !isAllowed(caller, password)) {
        return reply.code(400).send({ error: 'The password cannot be changed' });
      }
      setPassword(caller.user, password);
      return {};
    },
  );
};
