import { fromToday } from './dates';
import { COUNT, type Paged, readGroup } from './paging';
import type { Company, Course, CourseSession, User } from './scenarios/types';

const ID = { type: 'string', pattern: '^\\d+$' };
const AMOUNT = { type: 'string', pattern: '^\\d+(\\.\\d+)?$' };
const DAY = { type: 'string', format: 'date' };
const TRUE = { const: 'true' };

/** Schema of the query of a list. */
export const CATALOG_QUERY = {
  type: 'object',
  additionalProperties: false,
  properties: {
    page: { ...COUNT, default: '1' },
    limit: { ...COUNT, default: '15' },
    search: { type: 'string', default: '' },
    sort: { enum: ['creationDate', 'name'] },
    order: { enum: ['asc', 'desc'] },
    notRegisteredTo: TRUE,
    certifying: TRUE,
    'catalogTrainingCategories[category]': ID,
    'catalogTrainingCategories[subCategory]': { type: 'string', pattern: '^(\\d+|all)$' },
    'priceRange[min]': AMOUNT,
    'priceRange[max]': AMOUNT,
    'sessionDateRange[startDate]': DAY,
    'sessionDateRange[endDate]': DAY,
  },
  patternProperties: {
    '^(keywords|skills|languages|groups)\\[\\d+\\]$': ID,
    '^(locations|trainingTypes)\\[\\d+\\]$': { type: 'string' },
  },
};

export interface CatalogQuery extends Paged {
  search: string;
  sort?: string;
  order?: string;
  notRegisteredTo?: string;
  certifying?: string;
}

export const sessionsOf = ({ modules }: Course): CourseSession[] => modules.flatMap(({ sessions }) => sessions);

/** What a course has to offer to each filter that takes several values. */
const VALUES: Record<string, (course: Course) => (string | number)[]> = {
  keywords: ({ keywords }) => keywords,
  skills: ({ skills }) => skills,
  groups: ({ groups }) => groups,
  trainingTypes: ({ type }) => [type],
  languages: (course) => sessionsOf(course).map(({ language }) => language),
  locations: (course) => sessionsOf(course).map(({ location }) => location),
};

type Test = (course: Course) => boolean;

function isWithinDays(query: CatalogQuery): Test {
  const days = Object.fromEntries(readGroup(query, 'sessionDateRange'));
  if (Object.keys(days).length === 0) return () => true;

  const { startDate = '', endDate = '9999-12-31' } = days;
  return (course) =>
    sessionsOf(course)
      .map(({ startsIn }) => fromToday(startsIn, '09:00:00'))
      .some((start) => start >= startDate && start <= `${endDate} 23:59:59`);
}

/** Within one filter any value will do. Between filters all have to. */
export function isWanted({ subscriptions }: User, query: CatalogQuery): Test {
  const search = query.search.toLowerCase();
  const known = new Set(subscriptions.map(({ courseId }) => courseId));
  const categories = readGroup(query, 'catalogTrainingCategories').flatMap(([, id]) =>
    id === 'all' ? [] : Number(id),
  );
  const { min = 0, max = Number.POSITIVE_INFINITY } = Object.fromEntries(readGroup(query, 'priceRange'));
  const choices = Object.entries(VALUES).map(([filter, valuesOf]): Test => {
    const chosen = readGroup(query, filter).map(([, value]) => value);
    return (course) => chosen.length === 0 || valuesOf(course).some((value) => chosen.includes(String(value)));
  });

  const tests: Test[] = [
    ({ title }) => title.toLowerCase().includes(search),
    ({ id }) => !query.notRegisteredTo || !known.has(id),
    ({ certificate }) => !query.certifying || certificate !== null,
    (course) => categories.every((id) => course.categories.includes(id)),
    ({ price }) => Number(price) >= Number(min) && Number(price) <= Number(max),
    isWithinDays(query),
    ...choices,
  ];
  return (course) => tests.every((test) => test(course));
}

/** Without an order of the caller's, in the company's own. */
export function inOrder(courses: Course[], { settings }: Company, { sort, order }: CatalogQuery): Course[] {
  const companySort = (settings.catalog?.activated_list_order || 'chronological') === 'chronological' ? 'date' : 'name';
  if ((sort ?? companySort) !== 'name') return order === 'asc' ? courses.toReversed() : courses;
  const sorted = courses.toSorted((a, b) => a.title.localeCompare(b.title));
  return order === 'desc' ? sorted.toReversed() : sorted;
}
