import { useIsFocused } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef } from 'react';
import { Dimensions, type View } from 'react-native';
import { keptFree, NOTHING_KEPT } from './keptFree';

/** For a bar at the lower edge of a screen in which somebody writes: toasts come in above it. */
export function useBelowToasts() {
  const bar = useRef<View>(null);
  const isFocused = useIsFocused();
  const measure = useCallback(() => {
    if (!isFocused) return;
    bar.current?.measureInWindow((_x, top) =>
      keptFree.set({ bar, height: Math.max(0, Dimensions.get('window').height - top) }),
    );
  }, [isFocused]);

  useLayoutEffect(() => {
    measure();
    return () => {
      // The next screen may have come with a bar of its own.
      if (keptFree.get().bar === bar) keptFree.set(NOTHING_KEPT);
    };
  }, [measure]);

  return { ref: bar, onLayout: measure };
}
