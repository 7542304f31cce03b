import { refusal } from './platform';

/** A number in a query that counts something from 1. */
export const COUNT = { type: 'string', pattern: '^[1-9]\\d{0,3}$' };

export interface Paged {
  page: string;
  limit: string;
}

/** "deadline[late]=true" is the key "late" and the value "true" of the group "deadline". */
export function readGroup(query: Paged, group: string): [key: string, value: string][] {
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
export const toCursor = (count: number): string => btoa(`>>>${count}`);

export function readCursor(cursor: string): number {
  const [, count] = /^>>>(\d+)$/.exec(Buffer.from(cursor, 'base64').toString()) ?? [];
  if (!count) throw refusal(400, 'Unknown cursor');
  return Number(count);
}
