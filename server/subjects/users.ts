import type { MobileSubject } from '../apis';

export const users: MobileSubject = (scope, { callerOf }) => {
  /** By what the app's features are switched on and off for this user. */
  scope.get('/users/get-user-tggl-context', async (request) => {
    const { company, user } = callerOf(request);
    return { userId: user.id, company: company.subdomain, role: user.role };
  });
};
