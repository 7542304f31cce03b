import type { WatchStarts } from './types';

export const watchStarts: WatchStarts = ({ beginScroll, beginFling }) => ({
  onMove: () => undefined,
  listProps: { onScrollBeginDrag: beginScroll, onMomentumScrollBegin: beginFling },
});
