import type { FastifyRequest } from 'fastify';
import type { TrainingBoardAnswer, TrainingBoardsAnswer } from '@/modules/trainingBoards/answers';
import type { MobileSubject } from '../apis';
import { clockIn } from '../dates';
import { frontUrlOf } from '../frontUrl';
import { COUNT, toPage } from '../paging';
import { refusal } from '../platform';
import type { Talk } from '../scenarios/types';
import type { Caller } from '../sessions';
import { findFreeId, talksOf } from '../talks';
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
  const talks = KINDS.flatMap((kind) => talksOf(caller).filter((talk) => talk.kind === kind));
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

/** The talk with this id, or the one between the caller and the user with this id, begun now if need be. */
function findTalk(caller: Caller, id: number): Talk {
  const { company, user } = caller;
  const known = talksOf(caller);
  const talk = known.find((candidate) => candidate.id === id);
  if (talk) return talk;
  if (id === user.id || !company.users.some((other) => other.id === id)) throw refusal(404, 'Nobody to write to');

  const former = known.find(({ kind, members }) => kind === 'direct' && members.includes(id));
  if (former) return former;
  const members = [user.id, id];
  const begun: Talk = { id: findFreeId(company), name: '', kind: 'direct', image: null, members, messages: [] };
  company.talks.push(begun);
  return begun;
}

/** Somebody shows a course to the community. */
export const talkSharing: MobileSubject = (scope, { callerOf }) => {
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
      findTalk(caller, talkId).messages.push({
        userId: caller.user.id,
        content,
        date: clockIn('UTC'),
        courseId,
      });
      return reply.code(204).send();
    },
  );
};
