import { refusal } from './platform';

/** A number in a query that counts something from 1. */
export const COUNT = { type: 'string', pattern: '^[1-9]\\d{0,3}$' };

export interface Paged {
  page: string;
  limit: string;
}

/** Schema of a query that asks for the first so many. */
export const LIMITED = {
  type: 'object',
  additionalProperties: false,
  required: ['limit'],
  properties: { limit: COUNT },
};

/** "deadline[late]=true" is the key "late" and the value "true" of the group "deadline". */
export function readGroup(query: object, group: string): [key: string, value: string][] {
  return Object.entries(query).flatMap(([name, value]) => {
    const [, key] = name.startsWith(`${group}[`) ? name.split(/[[\]]/) : [];
    return key === undefined ? [] : [[key, value]];
  });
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

/** Stands behind so many items. Some of its characters mean something else in an address. */
const toCursor = (count: number): string => btoa(`>>>${count}`);

function readCursor(cursor: string): number {
  const [, count] = /^>>>(\d+)$/.exec(Buffer.from(cursor, 'base64').toString()) ?? [];
  if (!count) throw refusal(400, 'Unknown cursor');
  return Number(count);
}

/** The items behind a cursor, or the first ones. The last page leads to no other. */
export function toCursorPage<Item>(all: Item[], { size, after }: { size: string; after?: string }) {
  const start = after === undefined ? 0 : readCursor(after);
  const end = start + Number(size);
  return { items: all.slice(start, end), next: end < all.length ? toCursor(end) : undefined };
}
