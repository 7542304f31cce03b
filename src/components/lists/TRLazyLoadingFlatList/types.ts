import type { Pager } from './createPager';

/** Tells the pager when the user begins to scroll. */
export type WatchStarts = (pager: Pick<Pager, 'beginScroll' | 'beginFling'>) => {
  /** To be called with every new offset. */
  onMove: (offset: number) => void;
  listProps: object;
};
