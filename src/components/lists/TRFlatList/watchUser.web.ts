import type { WatchUser } from './types';

/** Milliseconds without a movement, after which the next one is another scroll. */
const REST = 150;

const SCROLL_KEYS = ['ArrowUp', 'ArrowDown', 'PageUp', 'PageDown', 'Home', 'End', ' ', 'Tab'];

/** A browser tells that a view has moved, but not who moved it. */
export const watchUser: WatchUser = (onUserScroll) => {
  let lastMove = Number.NEGATIVE_INFINITY;
  const move = () => {
    const now = performance.now();
    if (now - lastMove > REST) onUserScroll();
    lastMove = now;
  };
  return {
    onWheel: move,
    onTouchMove: move,
    onKeyDown: ({ key }: KeyboardEvent) => SCROLL_KEYS.includes(key) && move(),
    // The bar at the side belongs to the view itself.
    onMouseDown: ({ target, currentTarget }: MouseEvent) => target === currentTarget && move(),
  };
};
