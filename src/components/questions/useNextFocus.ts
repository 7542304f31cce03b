import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { focus } from '@/platform/focus';

/** Put a view's ref into it: that view gets the focus after the next drawing. What was pressed may be gone by then. */
export function useNextFocus(): RefObject<RefObject<View | null> | undefined> {
  const next = useRef<RefObject<View | null>>(undefined);
  useEffect(() => {
    if (next.current) focus.moveTo(next.current);
    next.current = undefined;
  });
  return next;
}
