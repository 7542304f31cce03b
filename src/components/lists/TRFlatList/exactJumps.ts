import { createTimeout } from '@/utils/createTimeout';
import type { ListHandle } from './types';

/** Milliseconds without a movement, after which the list stands. */
const REST = 100;

/** The package tells that a jump has ended while the list is still on its way. */
async function waitForRest({ getState }: ListHandle): Promise<void> {
  for (let former = Number.NaN; getState().scroll !== former; await createTimeout(REST)) former = getState().scroll;
}

/**
 * The package only guesses where a row stands that was never drawn, and lands up to 200 points beside it. From there the
 * row is drawn, and a second jump meets it, unless the user has gone elsewhere meanwhile.
 */
export function withExactJumps(list: ListHandle): ListHandle {
  let latest = 0;
  return {
    ...list,
    async scrollToIndex(place) {
      latest += 1;
      const jump = latest;
      await list.scrollToIndex(place);
      await waitForRest(list);
      const { startBuffered, endBuffered } = list.getState();
      const isNear = place.index >= startBuffered && place.index <= endBuffered;
      if (jump === latest && isNear) await list.scrollToIndex({ ...place, animated: false });
    },
    async scrollToEnd(options) {
      const { isAtEnd, isFollowingEnd } = list.getState();
      // The list goes on to the next row by itself. A jump before that row has its height would end this.
      if (!isAtEnd || !isFollowingEnd) await list.scrollToEnd(options);
    },
  };
}
