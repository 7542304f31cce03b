import type { FastifyRequest } from 'fastify';
import type { MobileSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';

const COUNT = { type: 'string', pattern: '^[1-9]\\d{0,3}$' };

const PAGE = {
  type: 'object',
  properties: {
    page: { ...COUNT, default: '1' },
    limit: { ...COUNT, default: '15' },
    search: { type: 'string', default: '' },
  },
};

type Page = Record<'page' | 'limit' | 'search', string>;

export const catalog: MobileSubject = (scope, { callerOf }) => {
  const visitorOf = (request: FastifyRequest) => {
    const caller = callerOf(request);
    if (!caller.company.settings.catalog?.activated) throw refusal(403, 'The company has no catalogue');
    return caller;
  };

  scope.get<{ Querystring: Page }>('/catalog/trainings', { schema: { querystring: PAGE } }, async (request) => {
    const { company, user } = visitorOf(request);
    const [page, limit] = [Number(request.query.page), Number(request.query.limit)];
    const search = request.query.search.toLowerCase();
    const found = company.courses.filter(({ title }) => title.toLowerCase().includes(search));
    return {
      data: found.slice((page - 1) * limit, page * limit).map((course) => ({
        ...course,
        image: course.image && frontUrlOf(company, request) + course.image,
        favorite: user.favorites.includes(course.id),
      })),
      page,
      nbPages: Math.ceil(found.length / limit),
      nbResults: found.length,
      limitExceeded: false,
    };
  });

  scope.delete<{ Params: { id: string } }>('/catalog/remove-favorite-training/:id', async (request) => {
    const { user } = visitorOf(request);
    user.favorites = user.favorites.filter((id) => id !== Number(request.params.id));
    return {};
  });
};
