import type { FastifyRequest } from 'fastify';
import type { ExternalContentAnswer, ListedCourse, TrainingsPageAnswer } from '@/modules/catalog/answers';
import type { MobileSubject } from '../apis';
import { CATALOG_QUERY, type CatalogQuery, inOrder, isWanted } from '../catalogFilters';
import { frontUrlOf } from '../frontUrl';
import { standingIn } from '../learning';
import { toPage } from '../paging';
import { refusal } from '../platform';
import type { Company, Course, User } from '../scenarios/types';
import type { Caller } from '../sessions';

export function isOn({ settings }: Company, section: string, key = 'activated'): boolean {
  const values = settings[section];
  return values?.activated !== false && Boolean(values?.[key]);
}

const hasCatalog = (company: Company): boolean => isOn(company, 'catalog', 'activated_catalog');

/** A caller whose company has a catalogue. */
export function toVisitor(caller: Caller): Caller {
  if (!hasCatalog(caller.company)) throw refusal(403, 'The company has no catalogue');
  return caller;
}

export const offeredBy = ({ courses }: Company): Course[] => courses.filter(({ isOffered }) => isOffered);

export function findOffered(company: Company, id: unknown): Course {
  const course = offeredBy(company).find((candidate) => candidate.id === Number(id));
  if (!course) throw refusal(404, 'The catalogue does not offer this course');
  return course;
}

/** One that the catalogue offers, or that the user follows. */
export function findCourse(caller: Caller, id: string): Course {
  const offered = hasCatalog(caller.company) ? offeredBy(caller.company) : [];
  return offered.find((course) => course.id === Number(id)) ?? standingIn(caller, id).course;
}

interface List {
  /** Keys of one section, all of which switch the list on. */
  settings: [section: string, ...keys: string[]];
  has: (course: Course, user: User) => boolean;
}

const LISTS: Record<string, List> = {
  '/catalog/trainings': { settings: ['catalog'], has: () => true },
  '/catalog/recommended': {
    settings: ['catalog', 'activated_recommended_trainings'],
    has: ({ recommended }) => recommended,
  },
  '/catalog/favorites': {
    settings: ['catalog', 'activated_favorites'],
    has: ({ id }, { favorites }) => favorites.includes(id),
  },
  '/catalog/new': { settings: ['catalog', 'activated_recents'], has: ({ isNew }) => isNew },
  '/catalog/groups': {
    settings: ['catalog', 'activated_followed_by_my_group'],
    has: ({ groups }, user) => groups.some((id) => user.groups.includes(id)),
  },
  '/user/recommendations': {
    settings: ['aifeature', 'activated_aifeatures', 'activated_course_recommendations'],
    has: ({ id }, { suggestions }) => suggestions.includes(id),
  },
};

const toListed = (course: Course, { favorites }: User, frontUrl: string): ListedCourse => ({
  id: course.id,
  title: course.title,
  type: course.type,
  image: course.image && frontUrl + course.image,
  recommended: course.recommended,
  duration: course.duration,
  favorite: favorites.includes(course.id),
});

/** By the names that the app knows them by. */
const PROVIDERS = { udemy: 'udemy', edFlex: 'edflex' };

/** What the company offers its people to learn. */
export const catalog: MobileSubject = (scope, { callerOf }) => {
  const visitorOf = (request: FastifyRequest): Caller => toVisitor(callerOf(request));

  for (const [path, { settings, has }] of Object.entries(LISTS)) {
    const [section, ...keys] = settings;
    scope.get<{ Querystring: CatalogQuery }>(
      path,
      { schema: { querystring: CATALOG_QUERY } },
      async (request): Promise<TrainingsPageAnswer> => {
        const { company, user } = visitorOf(request);
        const isListOn = keys.every((key) => isOn(company, section, key));
        const wanted = isWanted(user, request.query);
        const found = isListOn ? offeredBy(company).filter((course) => has(course, user) && wanted(course)) : [];
        const { items, page, pages, count } = toPage(inOrder(found, company, request.query), request.query);
        const frontUrl = frontUrlOf(company, request);
        return {
          data: items.map((course) => toListed(course, user, frontUrl)),
          page,
          nbPages: pages,
          nbResults: count,
          limitExceeded: false,
        };
      },
    );
  }

  scope.post<{ Params: { id: string } }>('/catalog/add-favorite-training/:id', async (request) => {
    const { company, user } = visitorOf(request);
    const { id } = findOffered(company, request.params.id);
    if (!user.favorites.includes(id)) user.favorites.push(id);
    return {};
  });

  scope.delete<{ Params: { id: string } }>('/catalog/remove-favorite-training/:id', async (request) => {
    const { user } = visitorOf(request);
    user.favorites = user.favorites.filter((id) => id !== Number(request.params.id));
    return {};
  });

  /** Where other providers have their catalogues for this company. */
  scope.get('/catalog/get-external-content', async (request): Promise<ExternalContentAnswer> => {
    const { company } = visitorOf(request);
    const url = `${frontUrlOf(company, request)}/site/more-courses`;
    const known = Object.entries(PROVIDERS).filter(([, section]) => isOn(company, section));
    return Object.fromEntries(known.map(([name]) => [name, { url }]));
  });
};
