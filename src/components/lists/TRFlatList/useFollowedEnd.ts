import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { ListProps } from './types';

type Opening = Pick<
  ListProps<unknown>,
  'maintainScrollAtEnd' | 'initialScrollAtEnd' | 'initialScrollIndex' | 'onScroll'
>;

const BY_NEW_ROWS = { on: { dataAppend: true } };

/**
 * What keeps the end in view. While its first rows have no size, a list that opens at its top stands at its end, too: until
 * it has moved, nothing but new rows leads it there.
 */
export function useFollowedEnd({ maintainScrollAtEnd, initialScrollAtEnd, initialScrollIndex, onScroll }: Opening) {
  const [hasMoved, setMoved] = useState(initialScrollAtEnd || initialScrollIndex !== undefined);
  if (!maintainScrollAtEnd || hasMoved) return { maintainScrollAtEnd, onScroll };
  return {
    maintainScrollAtEnd: BY_NEW_ROWS,
    onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => {
      if (event.nativeEvent.contentOffset.y > 0) setMoved(true);
      onScroll?.(event);
    },
  };
}
