import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { focus } from '@/platform/focus';

/** Its view takes the focus as soon as a changed answer is drawn. What was pressed may be gone by then. */
export function useNextFocus(): RefObject<RefObject<View | null> | undefined> {
  const next = useRef<RefObject<View | null>>(undefined);
  useEffect(() => {
    if (next.current) focus.moveTo(next.current);
    next.current = undefined;
  });
  return next;
}
