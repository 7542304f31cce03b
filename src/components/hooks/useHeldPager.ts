import { createContext, useContext, useEffect } from 'react';
import { doNothing } from '@/utils/doNothing';

/** Hears that a finger has something to move in the card in view, or no longer. */
export const PagerHold = createContext<(isHeld: boolean) => void>(doNothing);

/** Keeps the pager around it still, which on iPhones follows every finger. */
export function useHeldPager(isHeld: boolean): void {
  const hold = useContext(PagerHold);
  useEffect(() => {
    if (!isHeld) return;
    hold(true);
    return () => hold(false);
  }, [isHeld, hold]);
}
