import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { refusal } from '../platform';
import { signMember } from '../sockets/talkChannels';
import { talksOf } from '../talks';

interface Authentication {
  socket_id: string;
  channel_name: string;
  talkId: string;
}

/** What the app asks before it listens to a talk. */
export const talks: MiddlewareSubject = (scope, { callerOf }) => {
  scope.post<{ Body: Authentication }>(
    '/communitysockets/authenticate',
    { schema: { body: textFields('socket_id', 'channel_name', 'talkId', 'referrer') } },
    async (request) => {
      const { company, user } = callerOf(request);
      const { socket_id, channel_name, talkId } = request.body;
      const isMember = talksOf({ company, user }).some(({ id }) => String(id) === talkId);
      if (!isMember || channel_name !== `presence-talk-${talkId}`) throw refusal(403, 'The user is not in the talk');

      const { firstname, lastname } = user.profile;
      const member = { user_id: String(user.id), user_info: { displayName: `${firstname} ${lastname}` } };
      const channel_data = JSON.stringify(member);
      return { auth: signMember(socket_id, channel_name, channel_data), channel_data };
    },
  );
};
