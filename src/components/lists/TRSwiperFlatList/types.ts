import type { ListHandle, ListProps } from '../TRFlatList/types';

interface Places {
  count: number;
  /** In points, from one to the next. */
  interval: number;
  /** In points, before the content of the list. */
  padding: number;
  /** Something in the card in view is moved by the same finger. Browsers leave it the finger by themselves. */
  isHeld: boolean;
}

/** What lets a list come to rest at these places alone, one further with each swipe. */
export type GetSnapping = (places: Places) => Partial<ListProps<unknown>>;

/** When a finger comes: the swipe may lead to the next place only, however fast it is. */
export type BeginSwipe = (list: ListHandle | null, interval: number) => void;

/** Before the list goes to a place by itself. */
export type LeaveSwipe = (list: ListHandle | null) => void;
