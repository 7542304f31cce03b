import type { WatchStarts } from './types';

/** Milliseconds after which a movement is a new one. */
const REST = 150;

/** Browsers do not tell a fling from any other scroll. */
export const watchStarts: WatchStarts = ({ beginScroll, beginFling }) => {
  let lastOffset = 0;
  let lastMove = Number.NEGATIVE_INFINITY;
  let hasRested = true;

  const move = (isForward: boolean) => {
    const now = performance.now();
    hasRested ||= now - lastMove > REST;
    lastMove = now;
    // Back is also where a browser moves a list that got shorter.
    if (!hasRested || !isForward) return;
    hasRested = false;
    beginScroll();
    beginFling();
  };

  return {
    onMove: (offset) => {
      if (offset !== lastOffset) move(offset > lastOffset);
      lastOffset = offset;
    },
    // The wheel is turned also over a list that has no room to move.
    listProps: { onWheel: ({ deltaY }: WheelEvent) => move(deltaY > 0) },
  };
};
