import type { SideBarAnswer, TalkAnswer } from '@/modules/community/answers';
import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { dateFor } from '../dates';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';
import type { Talk } from '../scenarios/types';
import type { Caller } from '../sessions';
import { displayNameOf, pictureFor } from '../talkMessages';
import { countUnread, isMuted, mute, talksOf } from '../talks';

const ENTITIES = [
  { id: 1, name: 'Main boards' },
  { id: 2, name: 'My group boards' },
  { id: 3, name: 'My training boards' },
  { id: 4, name: 'My training path boards' },
  { id: 5, name: 'My direct messages' },
];

function toDirectTalk({ company, user }: Caller, talk: Talk, frontUrl: string): Partial<TalkAnswer> {
  const others = company.users.filter(({ id }) => id !== user.id && talk.members.includes(id));
  const last = talk.messages.at(-1);
  const [other] = others;
  return {
    name: others.map(displayNameOf).join(', '),
    memberIdsImplodedExcludingMe: others.map(({ id }) => id).join(','),
    picture: other && pictureFor(other, frontUrl),
    firstname: other?.profile.firstname,
    lastname: other?.profile.lastname,
    userId: other?.id,
    createdate: dateFor(user, talk.begun),
    lastMessageDate: last && dateFor(user, last.date),
  };
}

const toTalk = (caller: Caller, talk: Talk, frontUrl: string): TalkAnswer => ({
  id: talk.id,
  name: talk.kind === 'board' ? 'Board' : talk.name,
  board: talk.kind === 'board',
  isPrivateTalk: talk.kind === 'private' || talk.kind === 'direct',
  isMuted: isMuted(caller.user, 'talk', talk.id),
  ...(talk.kind === 'direct' && toDirectTalk(caller, talk, frontUrl)),
});

const PLACES = { board: 'entity', category: 'board', talk: 'talk' } as const;

interface MutedState {
  entity: keyof typeof PLACES;
  entityId: string;
  state: 'mute' | 'unmute';
}

const MUTED_STATE = {
  ...textFields('entity', 'entityId', 'state'),
  properties: {
    entity: { enum: Object.keys(PLACES) },
    entityId: { type: 'string' },
    state: { enum: ['mute', 'unmute'] },
  },
};

/** Which talks somebody has, and which of them may be heard. */
export const talkMenu: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get('/communities/getLeftSideBar', async (request): Promise<SideBarAnswer> => {
    const caller = callerOf(request);
    const { company, user } = caller;
    const frontUrl = frontUrlOf(company, request);
    const talks = talksOf(caller);
    const boardsOf = (entityId: number) =>
      company.boards
        .filter((board) => board.entityId === entityId)
        .map((board) => ({
          id: board.id,
          name: board.name,
          general: Boolean(board.isGeneral),
          picture: board.image && frontUrl + board.image,
          isMuted: isMuted(user, 'board', board.id),
          talks: talks.filter(({ boardId }) => boardId === board.id).map((talk) => toTalk(caller, talk, frontUrl)),
        }));
    return {
      communityEntities: ENTITIES.map(({ id, name }) => ({
        id,
        name,
        isMuted: isMuted(user, 'entity', id),
        boards: boardsOf(id),
      })),
    };
  });

  scope.get('/communities/getTalksUnreadMessagesCount', async (request) => {
    const caller = callerOf(request);
    const counts = talksOf(caller).map((talk) => [talk.id, countUnread(caller.user, talk)]);
    return { talksUnreadMessagesCount: Object.fromEntries(counts) };
  });

  scope.put<{ Body: MutedState }>(
    '/communities/updateNotificationMutedState',
    { schema: { body: MUTED_STATE } },
    async (request) => {
      const caller = callerOf(request);
      const { entity, entityId, state } = request.body;
      const place = PLACES[entity];
      const id = Number(entityId);
      const isKnown = {
        entity: ENTITIES.some((known) => known.id === id),
        board: caller.company.boards.some((board) => board.id === id),
        talk: talksOf(caller).some((talk) => talk.id === id),
      }[place];
      if (!isKnown) throw refusal(404, 'No such place');
      mute(caller, place, id, state === 'mute');
      return 'ok';
    },
  );
};
