import { useEffect, useState } from 'react';

interface Wishes<Wish> {
  byView: Map<symbol, Wish>;
  grantLatest: () => void;
}

/** For what there is only once, and what several views want something of. Without any view there is no wish. */
export function createWishes<Wish>(grant: (wish?: Wish) => void): Wishes<Wish> {
  const byView = new Map<symbol, Wish>();
  return { byView, grantLatest: () => grant([...byView.values()].at(-1)) };
}

/** The view that has opened last decides: a page can close after the next one has opened. */
export function useWish<Wish>({ byView, grantLatest }: Wishes<Wish>, wish: Wish): void {
  const [view] = useState(() => Symbol('view'));
  useEffect(() => {
    byView.set(view, wish);
    grantLatest();
  }, [byView, grantLatest, view, wish]);
  useEffect(
    () => () => {
      byView.delete(view);
      grantLatest();
    },
    [byView, grantLatest, view],
  );
}
