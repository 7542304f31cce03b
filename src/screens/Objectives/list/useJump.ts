import { useEffect, useEffectEvent, useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import type { ObjectiveCardData } from '@/modules/objectives/cards';

/** Milliseconds in which the details of the goal get their place. */
const PAUSE = 1000;

/** In points, from the upper edge of a card. */
const NAME_HEIGHT = 80;

/**
 * Brings the goal that somebody came for into view, also when new ones arrive above it, until the learner scrolls: then the
 * list stays where it is. So many points of it lie below the screen as long as it stands at its top.
 */
export function useJump(cards: readonly ObjectiveCardData[], selectedId: number | null, pointsBelow: number) {
  const list = useRef<ListHandle>(null);
  const headerHeight = useRef(0);
  const isMoving = useRef(false);
  const isLeft = useRef(false);
  const index = cards.findIndex(({ id }) => id === selectedId);
  const isLoading = cards[index]?.isLoading;

  /** Of the first goal the name will do: a short way down would leave the levels half small. */
  const isInView = ({ getState }: ListHandle): boolean => {
    const { scroll, scrollLength, positionAtIndex, sizeAtIndex } = getState();
    if (scroll > 0) return false;
    const height = index === 0 ? NAME_HEIGHT : sizeAtIndex(index);
    return headerHeight.current + positionAtIndex(index) + height <= scrollLength - pointsBelow;
  };
  const jump = useEffectEvent(async () => {
    if (isLeft.current || index < 0 || !list.current || isInView(list.current)) return;
    isMoving.current = true;
    // By itself the list lines its last row up by the end.
    await list.current.scrollToIndex({ index, animated: true, viewPosition: 0 });
    isMoving.current = false;
  });
  useEffect(() => {
    if (index < 0 || isLoading) return;
    const timer = setTimeout(jump, PAUSE);
    return () => clearTimeout(timer);
  }, [index, isLoading]);

  return {
    list,
    /** To be called with each movement of the list. */
    noteMove: () => {
      if (!isMoving.current) isLeft.current = true;
    },
    /** To be called with the layout of what stands above the goals. */
    noteHeader: ({ nativeEvent }: LayoutChangeEvent) => {
      headerHeight.current = nativeEvent.layout.height;
    },
  };
}
