import type { MembersAnswer, UsersAnswer } from '@/modules/community/answers';
import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';
import { roleOf } from '../roles';
import type { User } from '../scenarios/types';
import { displayNameOf, pictureFor } from '../talkMessages';
import { findDirectTalk, findTalk, manages, membersOf } from '../talks';

const toPerson = (user: User, frontUrl: string) => ({
  id: user.id,
  idrole: roleOf(user)?.idrole ?? 0,
  firstname: user.profile.firstname,
  lastname: user.profile.lastname,
  picture: pictureFor(user, frontUrl),
  displayName: displayNameOf(user),
});

/** "Márta" is found by "mar". */
const toPlain = (text: string): string => text.toLowerCase().normalize('NFD').replace(/\p{M}/gu, '');

/** Who is in a talk, and whom somebody can begin one with. */
export const talkPeople: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: { talkId: string } }>(
    '/communities/getTalkMembersList',
    { schema: { querystring: textFields('talkId') } },
    async (request): Promise<MembersAnswer> => {
      const caller = callerOf(request);
      const talk = findTalk(caller, Number(request.query.talkId));
      const frontUrl = frontUrlOf(caller.company, request);
      return {
        membersList: membersOf(caller.company, talk).map((user) => ({
          ...toPerson(user, frontUrl),
          isAdmin: manages(user, talk),
        })),
      };
    },
  );

  scope.get<{ Querystring: { limit: string; search?: string; lastShownUser?: string } }>(
    '/communities/getUsersAvailableToOpenDirectMessage',
    { schema: { querystring: textFields('limit') } },
    async (request): Promise<UsersAnswer> => {
      const { company, user } = callerOf(request);
      const { limit, search = '', lastShownUser } = request.query;
      const found = company.users.filter(
        (other) => other !== user && toPlain(displayNameOf(other)).includes(toPlain(search.trim())),
      );
      const start = lastShownUser ? found.findIndex(({ id }) => id === Number(lastShownUser)) + 1 : 0;
      const page = found.slice(start, start + Number(limit));
      const isLast = start + page.length >= found.length;
      const frontUrl = frontUrlOf(company, request);
      return {
        availableUsers: page.map((other) => ({ ...toPerson(other, frontUrl), userId: other.id })),
        lastShownUser: isLast ? null : page.at(-1)?.id,
      };
    },
  );

  scope.post<{ Body: { talkId: string; userIdsImploded: string } }>(
    '/communities/createDirectMessageTalk',
    { schema: { body: textFields('talkId', 'userIdsImploded') } },
    async (request) => {
      const caller = callerOf(request);
      const { company, user } = caller;
      findTalk(caller, Number(request.body.talkId));
      const ids = request.body.userIdsImploded.split(',').map(Number);
      const other = company.users.find(({ id }) => id !== user.id && ids.includes(id));
      if (!other || !ids.includes(user.id)) throw refusal(404, 'Nobody to write to');
      return { talkId: findDirectTalk(company, [user.id, other.id]).id };
    },
  );
};
