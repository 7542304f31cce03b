import type { Subject } from '../platform';

export const address: Subject = (scope) => {
  scope.get<{ Querystring: { format?: string } }>('/', async ({ ip, query }) =>
    query.format === 'json' ? { ip } : ip,
  );
};
