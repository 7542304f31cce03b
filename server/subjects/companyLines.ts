import type { MiddlewareSubject } from '../apis';
import { signListener } from '../sockets/companies';

/** By talk. */
const UNREAD_MESSAGES = { 12: 2, 15: 0 };

/** What the app asks before it listens to its company. */
export const companyLines: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get('/communities/getTalksUnreadMessagesCount', async (request) => {
    callerOf(request);
    return { talksUnreadMessagesCount: UNREAD_MESSAGES };
  });

  scope.post('/communitysockets/authenticateSocket', async (request) => {
    const { company, user } = callerOf(request);
    const companyId = String(company.id);
    // A text that holds JSON.
    return JSON.stringify({ authSignature: signListener(companyId, user.id), companyId });
  });
};
