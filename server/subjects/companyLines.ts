import type { MiddlewareSubject } from '../apis';
import { signListener } from '../sockets/companies';

/** What the app asks before it listens to its company. */
export const companyLines: MiddlewareSubject = (scope, { callerOf }) => {
  scope.post('/communitysockets/authenticateSocket', async (request) => {
    const { company, user } = callerOf(request);
    const companyId = String(company.id);
    // A text that holds JSON.
    return JSON.stringify({ authSignature: signListener(companyId, user.id), companyId });
  });
};
