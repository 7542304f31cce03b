import type { ListProps, ViewedItems } from '@/components/lists/TRFlatList/types';

/** Where the user is in a list. */
export interface Place {
  /** The position of the first item in view. */
  first: number;
  /** In points. */
  offset: number;
}

export const TOP: Place = { first: 0, offset: 0 };

export const findFirst = ({ viewableItems }: ViewedItems<unknown>): number =>
  Math.min(...viewableItems.map(({ index }) => index));

/** Where a new list begins to show the same. Above its second line it may be the header that is in view. */
export function toStart({ first, offset }: Place, numColumns: number): Partial<ListProps<unknown>> {
  const line = Math.floor(first / numColumns);
  if (line > 0) return { initialScrollIndex: line };
  return offset > 0 ? { initialScrollOffset: offset } : {};
}
