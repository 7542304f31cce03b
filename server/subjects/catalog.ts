import type { FastifyRequest } from 'fastify';
import type { MobileSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { COUNT, type Paged, toPage } from '../paging';
import { refusal } from '../platform';

const PAGE = {
  type: 'object',
  properties: {
    page: { ...COUNT, default: '1' },
    limit: { ...COUNT, default: '15' },
    search: { type: 'string', default: '' },
  },
};

interface Query extends Paged {
  search: string;
}

export const catalog: MobileSubject = (scope, { callerOf }) => {
  const visitorOf = (request: FastifyRequest) => {
    const caller = callerOf(request);
    if (!caller.company.settings.catalog?.activated) throw refusal(403, 'The company has no catalogue');
    return caller;
  };

  scope.get<{ Querystring: Query }>('/catalog/trainings', { schema: { querystring: PAGE } }, async (request) => {
    const { company, user } = visitorOf(request);
    const search = request.query.search.toLowerCase();
    const found = company.courses.filter(({ isOffered, title }) => isOffered && title.toLowerCase().includes(search));
    const { items, page, pages, count } = toPage(found, request.query);
    return {
      data: items.map(({ id, title, type, image, recommended, duration }) => ({
        id,
        title,
        type,
        image: image && frontUrlOf(company, request) + image,
        recommended,
        duration,
        favorite: user.favorites.includes(id),
      })),
      page,
      nbPages: pages,
      nbResults: count,
      limitExceeded: false,
    };
  });

  scope.delete<{ Params: { id: string } }>('/catalog/remove-favorite-training/:id', async (request) => {
    const { user } = visitorOf(request);
    user.favorites = user.favorites.filter((id) => id !== Number(request.params.id));
    return {};
  });
};
