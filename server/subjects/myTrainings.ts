import type { CategoryOption, MyTrainingsFilterOptions, MyTrainingsPage } from '@/modules/trainings/answers';
import type { MobileSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { isDue, type Standing, standingsOf } from '../learning';
import { COUNT, type Paged, readGroup, toPage } from '../paging';
import type { Category, Company } from '../scenarios/types';
import { listTrainingTypes } from '../userTexts';

const ID = { type: 'string', pattern: '^\\d+$' };
const TRUE = { const: 'true' };

const QUERY = {
  type: 'object',
  additionalProperties: false,
  properties: {
    page: { ...COUNT, default: '1' },
    limit: { ...COUNT, default: '16' },
    search: { type: 'string', default: '' },
    sort: { enum: ['registrationDate', 'name'] },
    order: { enum: ['asc', 'desc'] },
    trainingType: { type: 'string' },
    trainingPath: ID,
  },
  patternProperties: {
    '^progress\\[(notStarted|onGoing|firstHalf|secondHalf|finished)\\]$': TRUE,
    '^deadline\\[(soonToBeLate|late)\\]$': TRUE,
    '^trainingCategories\\[\\d+\\]$': ID,
    '^trainingIds\\[\\d+\\]$': ID,
  },
};

interface Query extends Paged {
  search: string;
  sort?: string;
  order?: string;
  trainingType?: string;
  trainingPath?: string;
}

const keysOf = (query: Query, group: string): string[] => readGroup(query, group).map(([key]) => key);
const idsOf = (query: Query, group: string): number[] => readGroup(query, group).map(([, id]) => Number(id));

const TABS: Record<string, (standing: Standing) => boolean> = {
  notStarted: ({ status }) => status === 'notStarted',
  onGoing: ({ status }) => status === 'onGoing',
  firstHalf: ({ status, progress }) => status === 'onGoing' && progress < 50,
  secondHalf: ({ status, progress }) => status === 'onGoing' && progress >= 50,
  finished: ({ status }) => status === 'finished',
};

/** Asked for by their ids, courses pass whatever they are. */
function isWanted({ paths }: Company, query: Query): (standing: Standing) => boolean {
  const ids = idsOf(query, 'trainingIds');
  if (ids.length > 0) return ({ course }) => ids.includes(course.id);

  const search = query.search.toLowerCase();
  const tabs = keysOf(query, 'progress');
  const deadlines = keysOf(query, 'deadline');
  const categories = idsOf(query, 'trainingCategories');
  const path = paths.find(({ id }) => String(id) === query.trainingPath);
  return (standing) =>
    [
      standing.course.title.toLowerCase().includes(search),
      tabs.length === 0 || tabs.some((tab) => TABS[tab]?.(standing)),
      deadlines.length === 0 || isDue(standing, deadlines),
      categories.length === 0 || standing.course.categories.some((id) => categories.includes(id)),
      !query.trainingType || standing.course.type === query.trainingType,
      !query.trainingPath || path?.courses.includes(standing.course.id),
    ].every(Boolean);
}

function inOrder(standings: Standing[], { sort, order }: Query): Standing[] {
  if (sort !== 'name') return order === 'asc' ? standings.toReversed() : standings;
  const sorted = standings.toSorted((a, b) => a.course.title.localeCompare(b.course.title));
  return order === 'desc' ? sorted.toReversed() : sorted;
}

const toOption = ({ id, title, image, children }: Category, frontUrl: string): CategoryOption => ({
  value: id,
  label: title,
  image: image && frontUrl + image,
  children: children.map((child) => toOption(child, frontUrl)),
});

/** The lists of the courses that a learner follows. */
export const myTrainings: MobileSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: Query }>(
    '/training/my-trainings',
    { schema: { querystring: QUERY } },
    async (request): Promise<MyTrainingsPage> => {
      const { company, user } = callerOf(request);
      const found = standingsOf(company, user).filter(isWanted(company, request.query));
      const { items, page, pages, count } = toPage(inOrder(found, request.query), request.query);
      const frontUrl = frontUrlOf(company, request);
      const paths = company.paths.filter(({ id }) => user.paths.includes(id));
      return {
        data: items.map(({ course, subscription, progress, score }) => ({
          id: course.id,
          title: course.title,
          imageUrl: course.image && frontUrl + course.image,
          type: course.type,
          duration: course.duration,
          progress,
          score,
          locked: subscription.isLocked ?? false,
          trainingPaths: paths
            .filter(({ courses }) => courses.includes(course.id))
            .map(({ id, title }) => ({ id, name: title })),
        })),
        page,
        nbPages: pages,
        nbResults: count,
        limitExceeded: false,
      };
    },
  );

  scope.get('/training/my-trainings-filters', async (request): Promise<MyTrainingsFilterOptions> => {
    const { company, user } = callerOf(request);
    const frontUrl = frontUrlOf(company, request);
    const paths = company.paths.filter(({ id }) => user.paths.includes(id));
    return {
      trainingCategories: company.categories.map((category) => toOption(category, frontUrl)),
      trainingTypes: listTrainingTypes(user),
      trainingPaths: paths.map(({ id, title }) => ({ value: id, label: title })),
    };
  });
};
