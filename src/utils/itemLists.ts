import { deepEqual } from './deepEqual';

interface ItemList<Item> {
  list: number[];
  items: Record<string, Item>;
}

/** Records by id, and the ids in their order. */
export const toItemList = <Item>(entries: (readonly [id: number, item: Item])[]): ItemList<Item> => ({
  list: entries.map(([id]) => id),
  items: Object.fromEntries<Item>(entries),
});

/** The held value, if the received one is the same. */
export const keepEqual = <Value>(held: Value | undefined, received: Value): Value =>
  held !== undefined && deepEqual(held, received) ? held : received;

/** What is as before stays the very record that it was: whoever has drawn it need not do so again. */
export function renewItemList<Item>(held: ItemList<Item> | undefined, received: ItemList<Item>): ItemList<Item> {
  const { list, items } = held ?? received;
  const renewed = Object.entries(received.items).map(([id, item]) => [id, keepEqual(items[id], item)]);
  return { list: keepEqual(list, received.list), items: keepEqual(items, Object.fromEntries(renewed)) };
}
