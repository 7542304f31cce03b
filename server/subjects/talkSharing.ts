import type { FastifyRequest } from 'fastify';
import type { TrainingBoardAnswer, TrainingBoardsAnswer } from '@/modules/trainingBoards/answers';
import type { MobileSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { COUNT, toPage } from '../paging';
import { refusal } from '../platform';
import type { Talk } from '../scenarios/types';
import type { Caller } from '../sessions';
import { postMessage } from '../talkMessages';
import { findDirectTalk, mayWrite, talksOf } from '../talks';
import { findOffered, isOn } from './catalog';

interface SharedCourse {
  content: string;
  /** Id of a talk or of a user. */
  talkId: number;
  trainingId: number;
}

const SHARED_COURSE = {
  type: 'object',
  required: ['content', 'talkId', 'trainingId'],
  additionalProperties: false,
  properties: { content: { type: 'string' }, talkId: { type: 'integer' }, trainingId: { type: 'integer' } },
};

const QUERY = {
  type: 'object',
  additionalProperties: false,
  properties: { search: { type: 'string', default: '' }, page: { ...COUNT, default: '1' } },
};

const TARGETS_PER_PAGE = '15';

/** In this order. */
const KINDS: Talk['kind'][] = ['board', 'public', 'private'];

/** All that the user can write to. */
function targetsOf(caller: Caller, frontUrl: string): TrainingBoardAnswer[] {
  const writable = talksOf(caller).filter((talk) => mayWrite(caller.user, talk));
  const talks = KINDS.flatMap((kind) => writable.filter((talk) => talk.kind === kind));
  const others = caller.company.users.filter((user) => user !== caller.user);
  return [
    ...talks.map(({ id, name, kind, image }) => ({ id, name, type: kind, imageUrl: image && frontUrl + image })),
    ...others.map(({ id, profile: { firstname, lastname, picture } }) => ({
      id,
      name: `${firstname} ${lastname}`,
      type: 'user',
      imageUrl: picture && frontUrl + picture,
    })),
  ];
}

/** What was typed, as messages hold it. */
const toHtml = (text: string): string =>
  `<p>${text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('\n', '<br>')}</p>`;

/** The talk with this id, or the one between the caller and the user with this id. */
function findTarget(caller: Caller, id: number): Talk {
  const { company, user } = caller;
  const talk = talksOf(caller).find((candidate) => candidate.id === id && mayWrite(user, candidate));
  if (talk) return talk;
  if (id === user.id || !company.users.some((other) => other.id === id)) throw refusal(404, 'Nobody to write to');
  return findDirectTalk(company, [user.id, id]);
}

/** Somebody shows a course to the community. */
export const talkSharing: MobileSubject = (scope, { callerOf }, platform) => {
  const memberOf = (request: FastifyRequest): Caller => {
    const caller = callerOf(request);
    if (!isOn(caller.company, 'communication', 'communityboard')) throw refusal(403, 'The company has no community');
    return caller;
  };

  scope.get<{ Params: { id: string }; Querystring: { search: string; page: string } }>(
    '/community/boards-for-training-share/:id',
    { schema: { querystring: QUERY } },
    async (request): Promise<TrainingBoardsAnswer> => {
      const caller = memberOf(request);
      findOffered(caller.company, request.params.id);
      const search = request.query.search.toLowerCase();
      const found = targetsOf(caller, frontUrlOf(caller.company, request)).filter(({ name }) =>
        name.toLowerCase().includes(search),
      );
      const { items, page, pages, count } = toPage(found, { page: request.query.page, limit: TARGETS_PER_PAGE });
      return { data: items, page, nbPages: pages, nbResults: count, limitExceeded: false };
    },
  );

  scope.post<{ Body: SharedCourse }>(
    '/community/share_training',
    { schema: { body: SHARED_COURSE } },
    async (request, reply) => {
      const caller = memberOf(request);
      const { content, talkId, trainingId } = request.body;
      const { id: courseId } = findOffered(caller.company, trainingId);
      postMessage(request, platform, caller, findTarget(caller, talkId), { content: toHtml(content), courseId });
      return reply.code(204).send();
    },
  );
};
