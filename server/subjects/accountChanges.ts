import { ACCOUNT_FORM, type AccountForm, saveAccount } from '../accountForm';
import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { now } from '../dates';
import { contentTypeOf } from '../files';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';
import { addressOf, findOwnFile, pathOf } from '../storedFiles';

/** What users decide about their accounts. A refusal is never a 403: clients take that for an old token. */
export const accountChanges: MiddlewareSubject = (scope, { callerOf }, platform) => {
  scope.put<{ Body: AccountForm }>('/users/current', { schema: { body: ACCOUNT_FORM } }, async (request, reply) => {
    const outcome = saveAccount(callerOf(request), request.body);
    return reply.code('error' in outcome ? 400 : 200).send(outcome);
  });

  scope.post<{ Body: { fileId: string } }>(
    '/mobiles/updateUserProfileImage',
    { schema: { body: textFields('fileId') } },
    async (request) => {
      const caller = callerOf(request);
      const file = findOwnFile(platform, caller, ({ id }) => String(id) === request.body.fileId);
      if (!file || !contentTypeOf(file.name.toLowerCase()).startsWith('image/')) throw refusal(404, 'No such picture');
      caller.user.profile.picture = pathOf(file);
      return { imgUrl: addressOf(file, request) };
    },
  );

  scope.post('/users/privacy_policy/request-data-deletion', async (request) => {
    const { company, user } = callerOf(request);
    const to = String(company.settings.privacy_policy?.dpo_email ?? '');
    if (to) {
      const subject = `${user.username} asks for the deletion of the account`;
      platform.state.mails.push({ to, company: company.subdomain, subject, link: frontUrlOf(company, request) });
    }
    return {};
  });

  scope.put('/mobiles/updateLastDateNotificationSeen', async (request) => {
    callerOf(request).user.visits.notifications = now();
    return {};
  });
};
