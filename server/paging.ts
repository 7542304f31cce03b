/** A number in a query that counts something from 1. */
export const COUNT = { type: 'string', pattern: '^[1-9]\\d{0,3}$' };

export interface Paged {
  page: string;
  limit: string;
}

/** Beyond the last page there is nothing. Even an empty list has one. */
export function toPage<Item>(all: Item[], query: Paged) {
  const [page, limit] = [Number(query.page), Number(query.limit)];
  return {
    items: all.slice((page - 1) * limit, page * limit),
    page,
    pages: Math.max(Math.ceil(all.length / limit), 1),
    count: all.length,
  };
}
