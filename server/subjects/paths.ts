import type { PathAnswer, PathsAnswer } from '@/modules/paths/answers';
import type { MiddlewareSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { countComments, isDue, type PathStanding, pathStandingsOf } from '../learning';
import { COUNT, type Paged, toPage } from '../paging';
import type { Company } from '../scenarios/types';

const QUERY = {
  type: 'object',
  additionalProperties: false,
  required: ['page', 'limit'],
  properties: {
    page: COUNT,
    limit: COUNT,
    progress: { enum: ['notstarted', 'ongoing', 'finished'] },
    pathId: { type: 'string' },
    orderByProgress: { const: 'true' },
    search: { type: 'string', default: '' },
    sort: { enum: ['subscribedate', 'name'] },
    order: { enum: ['incr', 'desc'] },
    type: { type: 'string' },
    deadline: { type: 'string', pattern: '^(soon-to-be-late|late)(\\.(soon-to-be-late|late))?$' },
  },
};

interface Query extends Paged {
  progress?: string;
  pathId?: string;
  orderByProgress?: string;
  search: string;
  sort?: string;
  order?: string;
  type?: string;
  deadline?: string;
}

const DEADLINES: Record<string, string> = { 'soon-to-be-late': 'soonToBeLate', late: 'late' };

/** A path is late when one of its courses is. */
const isWanted = (query: Query) => {
  const search = query.search.toLowerCase();
  const deadlines = query.deadline?.split('.').map((deadline) => DEADLINES[deadline] ?? '');
  return ({ path, standings, status }: PathStanding): boolean =>
    [
      !query.pathId || path.id === Number(query.pathId),
      !query.progress || status.toLowerCase() === query.progress,
      path.title.toLowerCase().includes(search),
      !query.type || path.type === query.type,
      !deadlines || standings.some((standing) => isDue(standing, deadlines)),
    ].every(Boolean);
};

function inOrder(standings: PathStanding[], { orderByProgress, sort, order }: Query): PathStanding[] {
  if (orderByProgress) return standings.toSorted((a, b) => a.progress - b.progress);
  if (sort !== 'name') return order === 'incr' ? standings.toReversed() : standings;
  const sorted = standings.toSorted((a, b) => a.path.title.localeCompare(b.path.title));
  return order === 'desc' ? sorted.toReversed() : sorted;
}

const sum = (values: (number | null)[]): number => values.reduce<number>((total, value) => total + (value ?? 0), 0);

const toAnswer = (
  company: Company,
  { path, standings, progress, score }: PathStanding,
  frontUrl: string,
): PathAnswer => ({
  id: path.id,
  name: path.title,
  progress,
  score: score && Math.round(score),
  totaltime: sum(standings.map(({ secondsSpent }) => secondsSpent)),
  pathtrainingDuration: sum(standings.map(({ course }) => course.duration)),
  nbRegisteredUsers: company.users.filter(({ paths }) => paths.includes(path.id)).length,
  nbComments: sum(standings.map(({ course }) => countComments(company, course))),
  imageUrl: path.image && frontUrl + path.image,
  type: path.type,
  trainings: standings.map(({ course, subscription, ...standing }) => ({
    trainingId: course.id,
    trainingTitle: course.title,
    trainingDuration: course.duration,
    trainingsubscriptionProgress: standing.progress,
    trainingsubscriptionScore: standing.score,
    imageUrl: course.image && frontUrl + course.image,
    type: course.type,
    blocked: subscription.isLocked ?? false,
  })),
});

export const paths: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: Query }>(
    '/paths/getMyPathtrainings',
    { schema: { querystring: QUERY } },
    async (request): Promise<PathsAnswer> => {
      const { company, user } = callerOf(request);
      const found = pathStandingsOf(company, user).filter(isWanted(request.query));
      const { items, pages, count } = toPage(inOrder(found, request.query), request.query);
      const answers = items.map((item) => toAnswer(company, item, frontUrlOf(company, request)));
      return {
        nbPage: pages,
        nbResult: count,
        // An empty map leaves the platform as a list.
        pathtrainings: answers.length > 0 ? Object.fromEntries(answers.map((answer) => [answer.id, answer])) : [],
        pathtrainingsIds: answers.map(({ id }) => String(id)),
      };
    },
  );
};
