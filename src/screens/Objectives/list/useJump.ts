import { useEffect, useEffectEvent, useRef } from 'react';
import type { ListHandle } from '@/components/lists/TRFlatList/types';

/** Milliseconds in which the details of the goal get their place. */
const PAUSE = 1000;

/**
 * Brings the goal that somebody came for into view, also when new ones arrive above it, until the learner scrolls: then the
 * list stays where it is.
 */
export function useJump(ids: readonly number[], selectedId: number | null) {
  const list = useRef<ListHandle>(null);
  const isMoving = useRef(false);
  const isLeft = useRef(false);
  const index = selectedId === null ? -1 : ids.indexOf(selectedId);

  const jump = useEffectEvent(async () => {
    if (isLeft.current || index < 0 || !list.current) return;
    isMoving.current = true;
    await list.current.scrollToIndex({ index, animated: true });
    isMoving.current = false;
  });
  useEffect(() => {
    if (index < 0) return;
    const timer = setTimeout(jump, PAUSE);
    return () => clearTimeout(timer);
  }, [index]);

  /** To be called with each movement of the list. */
  const noteMove = () => {
    if (!isMoving.current) isLeft.current = true;
  };
  return { list, noteMove };
}
