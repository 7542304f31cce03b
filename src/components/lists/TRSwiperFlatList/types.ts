import type { ListProps } from '../TRFlatList/types';

interface Places {
  count: number;
  /** In points, from one to the next. */
  interval: number;
  /** In points, before the content of the list. */
  padding: number;
}

/** What lets a list come to rest at these places alone, one further with each swipe. */
export type GetSnapping = (places: Places) => Partial<ListProps<unknown>>;
