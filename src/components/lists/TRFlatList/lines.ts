import { isObject } from '@/utils/records';
import type { ViewToken } from './types';

/** What stands side by side: one item, or one of each column. */
export interface Line<Item> {
  key: string;
  items: readonly Item[];
  /** Of the items, in their order. */
  keys: readonly string[];
}

const toKey = (item: unknown, index: number): string =>
  String((isObject(item) && 'id' in item ? item.id : null) ?? index);

/** Some lists hold an item twice, and two rows with one key would be one row less. */
function toUniqueKeys(keys: readonly string[]): string[] {
  const counts = new Map<string, number>();
  return keys.map((key) => {
    const count = counts.get(key) ?? 0;
    counts.set(key, count + 1);
    return count ? `${key}\n${count}` : key;
  });
}

export function toLines<Item>(
  items: readonly Item[],
  columns = 1,
  keyExtractor: (item: Item, index: number) => string = toKey,
): Line<Item>[] {
  const keys = toUniqueKeys(items.map(keyExtractor));
  return Array.from({ length: Math.ceil(items.length / columns) }, (_, line) => {
    const part = [line * columns, (line + 1) * columns] as const;
    return { key: keys[part[0]] ?? '', items: items.slice(...part), keys: keys.slice(...part) };
  });
}

export const isSameLine = <Item>(a: Line<Item>, b: Line<Item>): boolean =>
  a.items.length === b.items.length && a.items.every((item, column) => Object.is(item, b.items[column]));

/** Tells of each item what is told of its line. */
export const toItemTokens = <Item>(lines: readonly ViewToken<Line<Item>>[], columns: number): ViewToken<Item>[] =>
  lines.flatMap(({ item: { items, keys }, index, isViewable }) =>
    items.map((item, column) => ({ item, index: index * columns + column, key: keys[column] ?? '', isViewable })),
  );
