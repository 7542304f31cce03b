import type {
  LevelsAnswer,
  ObjectiveAnswer,
  ObjectiveInfoAnswer,
  ObjectivesAnswer,
  PerimeterAnswer,
} from '@/modules/objectives/answers';
import type { MiddlewareSubject } from '../apis';
import { fromToday } from '../dates';
import { frontUrlOf } from '../frontUrl';
import { type Standing, standingsOf } from '../learning';
import { COUNT, toCursorPage, toPage } from '../paging';
import { refusal } from '../platform';
import type { Category, Company, Objective } from '../scenarios/types';
import type { Caller } from '../sessions';

const PROGRESS = '(notstarted|ongoing|finished)';

/** Of the home screen. */
const HOME_QUERY = {
  type: 'object',
  additionalProperties: false,
  required: ['itemsPerPage', 'page', 'order', 'sort', 'progress'],
  properties: {
    itemsPerPage: COUNT,
    page: COUNT,
    order: { const: 'desc' },
    sort: { const: 'progress.subscription' },
    progress: { type: 'string', pattern: `^${PROGRESS}(\\.${PROGRESS})*$` },
  },
};

interface HomeQuery {
  itemsPerPage: string;
  page: string;
  progress: string;
}

/** Two values of which one can be missing. */
const rangeOf = (value: string) => ({ type: 'string', pattern: `^(${value})?_(${value})?$` });

const DAYS = rangeOf('\\d{4}-\\d\\d-\\d\\d');

const QUERY = {
  type: 'object',
  additionalProperties: false,
  required: ['size', 'order', 'types[]', 'progress'],
  properties: {
    size: COUNT,
    order: { const: 'desc' },
    'types[]': {
      type: 'array',
      uniqueItems: true,
      items: { enum: ['finished', 'finished_objective', 'timespent_real', 'timespent_eduduration'] },
    },
    after: { type: 'string' },
    progress: { type: 'string', pattern: `^${PROGRESS}$` },
    search: { type: 'string', default: '' },
    startdate: DAYS,
    enddate: DAYS,
    gamification: { const: 'true' },
    xp: rangeOf('\\d+'),
  },
};

interface Query {
  size: string;
  after?: string;
  'types[]': string[];
  progress: string;
  search: string;
  startdate?: string;
  enddate?: string;
  gamification?: string;
  xp?: string;
}

interface Goal {
  objective: Objective;
  /** What the learner has spent on it. */
  seconds: number;
  /** In percent. */
  progress: number;
}

const finishedOf = ({ company, user }: Caller): Standing[] =>
  standingsOf(company, user).filter(({ status }) => status === 'finished');

/** Those of the user, as long as the company has any. */
export function goalsOf({ company, user }: Caller): Goal[] {
  if (!company.settings.objectives?.activated) return [];
  const courses = finishedOf({ company, user }).map(({ course }) => course.id);
  const known = new Map((company.objectives ?? []).map((objective) => [objective.id, objective]));

  function progressOf(objective: Objective): number {
    const { id, minutes, covers } = objective;
    if (minutes) return Math.min(Math.floor((100 * (user.objectives?.[id] ?? 0)) / (60 * minutes)), 100);
    const done = covers.filter(({ type, id: target }) =>
      type === 'objective' ? isReached(target) : type === 'training' && courses.includes(target),
    );
    return Math.floor((100 * done.length) / Math.max(covers.length, 1));
  }
  function isReached(id: number): boolean {
    const objective = known.get(id);
    return objective !== undefined && user.objectives?.[id] !== undefined && progressOf(objective) === 100;
  }

  return [...known.values()].flatMap((objective) => {
    const seconds = user.objectives?.[objective.id];
    return seconds === undefined ? [] : [{ objective, seconds, progress: progressOf(objective) }];
  });
}

/** By how far a user is, in percent. */
export function toStatus({ progress }: Pick<Goal, 'progress'>): string {
  if (progress === 0) return 'notstarted';
  return progress === 100 ? 'finished' : 'ongoing';
}

const dateOf = (days: number | undefined, time: string) => (days === undefined ? null : fromToday(days, time));

const toAnswer = ({ objective, progress }: Goal, { user }: Caller, frontUrl: string): ObjectiveAnswer => ({
  objectiveId: objective.id,
  objectiveTitle: objective.title,
  objectiveImgUrl: objective.image && frontUrl + objective.image,
  objectiveStartDate: dateOf(objective.startsIn, '00:00:00'),
  objectiveEndDate: dateOf(objective.endsIn, '23:59:59'),
  objectiveProgress: progress,
  objectivePoints: objective.points,
  objectiveGamification: objective.points > 0,
  rule: objective.rule,
  objectiveUserId: user.id,
});

/** Without a range everything is in it, even what has no day. */
function isWithin(range: string | undefined, days: number | undefined): boolean {
  if (range === undefined) return true;
  const [from, to] = range.split('_');
  const day = dateOf(days, '00:00:00')?.slice(0, 10);
  return day !== undefined && (!from || day >= from) && (!to || day <= to);
}

function isWanted(query: Query) {
  const search = query.search.toLowerCase();
  const [least, most] = (query.xp ?? '_').split('_');
  return (goal: Goal): boolean => {
    const { title, rule, startsIn, endsIn, points } = goal.objective;
    return [
      toStatus(goal) === query.progress,
      query['types[]'].includes(rule),
      title.toLowerCase().includes(search),
      isWithin(query.startdate, startsIn),
      isWithin(query.enddate, endsIn),
      !query.gamification || points > 0,
      !least || points >= Number(least),
      !most || points <= Number(most),
    ].every(Boolean);
  };
}

const findCategory = (categories: Category[], id: number): Category | undefined =>
  categories.find((category) => category.id === id) ??
  categories.flatMap(({ children }) => findCategory(children, id) ?? [])[0];

/** Where each kind of thing that counts for a goal is found, and the field for its title. */
const PERIMETERS = {
  training: {
    find: ({ courses }: Company, id: number) => courses.find((course) => course.id === id),
    name: 'trainingTitle',
  },
  training_path: {
    find: ({ paths }: Company, id: number) => paths.find((path) => path.id === id),
    name: 'trainingPathTitle',
  },
  training_category: {
    find: ({ categories }: Company, id: number) => findCategory(categories, id),
    name: 'trainingCategoryTitle',
  },
  objective: {
    find: ({ objectives }: Company, id: number) => objectives?.find((objective) => objective.id === id),
    name: 'objectiveRecursivePerimeterTitle',
  },
} as const;

function toPerimeter(company: Company, { type, id }: Objective['covers'][number], frontUrl: string): PerimeterAnswer {
  const { find, name } = PERIMETERS[type];
  const found = find(company, id);
  return {
    objectivePerimeterType: type,
    objectiveTargetId: String(id),
    objectivePerimeterImgUrl: found?.image && frontUrl + found.image,
    [name]: found?.title ?? null,
  };
}

/** What a learner is to reach, and what the points are good for. */
export const objectives: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: HomeQuery }>(
    '/objectives/getMyObjectives',
    { schema: { querystring: HOME_QUERY } },
    async (request): Promise<{ objectives: ObjectiveAnswer[] }> => {
      const caller = callerOf(request);
      const { itemsPerPage: limit, page, progress } = request.query;
      const found = goalsOf(caller)
        .filter((goal) => progress.split('.').includes(toStatus(goal)))
        .sort((a, b) => b.progress - a.progress);
      const frontUrl = frontUrlOf(caller.company, request);
      return { objectives: toPage(found, { page, limit }).items.map((goal) => toAnswer(goal, caller, frontUrl)) };
    },
  );

  scope.get<{ Querystring: Query }>(
    '/objectives/mobile/getMyObjectives',
    { schema: { querystring: QUERY } },
    async (request): Promise<ObjectivesAnswer> => {
      const caller = callerOf(request);
      const goals = goalsOf(caller);
      const found = goals.filter(isWanted(request.query));
      const { items, next = '' } = toCursorPage(found, request.query);
      const frontUrl = frontUrlOf(caller.company, request);
      return {
        metadata: { next_cursor: next, items_number: found.length },
        data: items.map((goal) => toAnswer(goal, caller, frontUrl)),
        filters: { points: { higher: Math.max(0, ...goals.map(({ objective }) => objective.points)) } },
      };
    },
  );

  scope.get('/objectives/getMyLevels', async (request): Promise<LevelsAnswer> => {
    const caller = callerOf(request);
    const frontUrl = frontUrlOf(caller.company, request);
    const levels = caller.company.settings.objectives?.activated ? (caller.company.levels ?? []) : [];
    const reached = goalsOf(caller).filter(({ progress }) => progress === 100);
    const xp = reached.reduce((sum, { objective }) => sum + objective.points, 0);
    return {
      currentUserLevel: levels.findLast(({ points }) => points <= xp)?.id ?? null,
      currentLevelXp: xp,
      objectiveLevels: levels.map(({ id, title, image, points }, index) => ({
        levelId: id,
        level: title,
        pointsrequired: points,
        nextLevelRequiredPoints: levels[index + 1]?.points ?? '',
        objectiveLevelImgUrl: image && frontUrl + image,
      })),
    };
  });

  scope.get<{ Params: { objective: string; user: string } }>(
    '/objectives/getUserObjectiveInfo/:objective/:user',
    async (request): Promise<ObjectiveInfoAnswer> => {
      const caller = callerOf(request);
      const { company, user } = caller;
      const goals = goalsOf(caller);
      const goal = goals.find(({ objective }) => String(objective.id) === request.params.objective);
      if (!goal || request.params.user !== String(user.id)) throw refusal(404, 'Unknown goal');

      const { covers, minutes = 0 } = goal.objective;
      const frontUrl = frontUrlOf(company, request);
      const isCovered = (type: Objective['covers'][number]['type'], id: number) =>
        covers.some((perimeter) => perimeter.type === type && perimeter.id === id);
      return {
        objectiveData: [
          {
            perimeters: covers.map((perimeter) => toPerimeter(company, perimeter, frontUrl)),
            objectiveRuleValue: minutes,
          },
        ],
        trainingsData: finishedOf(caller)
          .filter(({ course }) => isCovered('training', course.id))
          .map(({ course, visits }) => ({ trainingId: String(course.id), finishDate: visits.at(-1) ?? null })),
        objectivesOfObjectiveData: goals
          .filter(({ objective, progress }) => progress === 100 && isCovered('objective', objective.id))
          .map(({ objective }) => ({ objectiveId: String(objective.id) })),
        totalRuleValue: goal.seconds,
      };
    },
  );
};
