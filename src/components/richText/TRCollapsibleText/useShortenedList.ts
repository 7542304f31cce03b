import { useState } from 'react';

/** The items to draw, and what a `TRCollapsibleText` under them needs. A limit of 0 is none. */
export function useShortenedList<Item>(items: readonly Item[], limit = 0) {
  const [areAllShown, setAllShown] = useState(false);
  const display = limit !== 0 && items.length > limit;
  const shown = display && !areAllShown ? items.slice(0, limit) : items;
  return [shown, { display, collapsed: !areAllShown, onPress: () => setAllShown(!areAllShown) }] as const;
}
