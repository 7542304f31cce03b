import { useEffectEvent, useLayoutEffect, useRef } from 'react';

/**
 * Runs once, before anything is painted: what is held would flash. Effects start again when a screen comes back into
 * view, and a list that is then loaded anew would lose its later pages, and the learner's place in them.
 */
export function useOpening(onOpen: () => void): void {
  const isOpen = useRef(false);
  const open = useEffectEvent(() => {
    if (!isOpen.current) onOpen();
    isOpen.current = true;
  });
  useLayoutEffect(() => open(), []);
}
