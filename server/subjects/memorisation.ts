import type {
  LearningSessionAnswer,
  MemoryLevelsAnswer,
  ProgressionAnswer,
  ReviewRecord,
  SkillAnswer,
} from '@/modules/memorisation/answers';
import type { MobileSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';
import { dueIn } from '../scenarios/standard/memorisation';
import type { Memorisation } from '../scenarios/types';

interface Event {
  contentId: number | string;
  learningSessionId: number | string;
  /** The statement, as JSON. */
  payload: string;
  expectedAt: string;
  timeSpent: number;
}

interface Statement {
  verb?: { id?: string };
  result?: { score?: { scaled?: number } };
}

const TOP_LEVEL = 3;

const EVENT = {
  type: 'object',
  properties: { payload: { type: 'string' }, expectedAt: { type: 'string' }, timeSpent: { type: 'integer' } },
  required: ['contentId', 'learningSessionId', 'payload', 'expectedAt', 'timeSpent'],
};

function readStatement(payload: string): Statement {
  try {
    return JSON.parse(payload);
  } catch {
    throw refusal(400, 'The payload is no JSON');
  }
}

/** Ids in the query: "name[0]=11&name[1]=12". */
const readIds = (query: Record<string, string>, name: string): string[] =>
  Object.entries(query).flatMap(([key, value]) => (key.startsWith(`${name}[`) ? [String(value)] : []));

const skillsOf = ({ objectives }: Memorisation): [string, SkillAnswer][] =>
  Object.values(objectives).flatMap(({ knowledge_nodes }) => Object.entries(knowledge_nodes ?? {}));

const isDue = ({ next_review_at }: ReviewRecord): boolean => String(next_review_at) <= dueIn(0);

/** The plan follows each answer. */
function plan(memory: Memorisation, review: ReviewRecord, { verb, result }: Statement): void {
  const outcome = verb?.id?.split('/').at(-1);
  const isRight = outcome === 'accepted' || result?.score?.scaled === 100;
  review.next_review_at = dueIn(outcome === 'scored' && !isRight ? 1 : 7);
  if (outcome === 'accepted') review.status = 'accepted';
  if (outcome !== 'scored') return;
  for (const [id, skill] of skillsOf(memory)) {
    if (id !== String(review.knowledge_node_id)) continue;
    skill.memory_level = Math.min(TOP_LEVEL, Math.max(0, skill.memory_level + (isRight ? 1 : -1)));
  }
}

/** What the partner asks learners again, until they know it by heart. */
export const memorisation: MobileSubject = (scope, { callerOf }) => {
  /** For what only its learners may do. */
  const memoryOf = (request: Parameters<typeof callerOf>[0]): Memorisation => {
    const { memorisation: memory } = callerOf(request).user;
    if (!memory) throw refusal(404, 'Unknown student');
    return memory;
  };

  scope.get('/domoscio/lock/pending-memo', async (request): Promise<ReviewRecord[]> => {
    const { company, user } = callerOf(request);
    const pictures = `src="${frontUrlOf(company, request)}/pictures`;
    return (user.memorisation?.reviews ?? [])
      .map((review) => ({
        ...review,
        qti: review.qti?.replaceAll('src="/pictures', pictures),
        pending: isDue(review),
      }))
      .sort((a, b) => String(a.next_review_at).localeCompare(String(b.next_review_at)));
  });

  scope.post('/domoscio/lock/post-learning-session', async (request): Promise<LearningSessionAnswer> => {
    const { sessions } = memoryOf(request);
    const id = 500 + sessions.length;
    sessions.push({ id, isOpen: true });
    return { id };
  });

  scope.post<{ Body: Event }>('/domoscio/lock/post-event', { schema: { body: EVENT } }, async (request) => {
    const memory = memoryOf(request);
    const statement = readStatement(request.body.payload);
    const { contentId, learningSessionId } = request.body;
    const review = memory.reviews.find(({ content_id }) => content_id === contentId);
    const isOpen = memory.sessions.some((session) => session.id === learningSessionId && session.isOpen);
    if (!review || !isOpen) throw refusal(404, 'Unknown content or session');
    const event = JSON.stringify(request.body);
    if (memory.events.includes(event)) return {};
    memory.events.push(event);
    plan(memory, review, statement);
    return {};
  });

  scope.post<{ Params: { id: string } }>('/domoscio/lock/close-learning-session/:id', async (request) => {
    const session = memoryOf(request).sessions.find(({ id }) => String(id) === request.params.id);
    if (!session) throw refusal(404, 'Unknown session');
    session.isOpen = false;
    return {};
  });

  scope.get<{ Querystring: Record<string, string> }>(
    '/domoscio/lock/memory-levels',
    async (request): Promise<MemoryLevelsAnswer> => {
      const { memorisation: memory } = callerOf(request).user;
      const ids = readIds(request.query, 'knowledgeNodeIds');
      const known = memory ? skillsOf(memory).filter(([id]) => ids.includes(id)) : [];
      return { levels: Object.fromEntries(known.map(([id, { memory_level }]) => [id, { memory_level }])) };
    },
  );

  scope.get<{ Querystring: Record<string, string> }>(
    '/domoscio/lock/memorize-progression',
    async (request): Promise<ProgressionAnswer> => {
      const { memorisation: memory } = callerOf(request).user;
      const ids = readIds(request.query, 'objectiveIds');
      const all = Object.entries(memory?.objectives ?? {});
      return { objectives: Object.fromEntries(all.filter(([id]) => ids.length === 0 || ids.includes(id))) };
    },
  );
};
