import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { shallowEqual } from '@/utils/shallowEqual';

/**
 * Loads as soon as the page is in view, and once more whenever it is so for other reasons than the last time. Before
 * anything is painted: what is held would flash.
 */
export function useLoadingInView(load: () => void, reasons: readonly unknown[]): void {
  const isInView = useIsFocused();
  const known = useRef<readonly unknown[]>(undefined);
  const start = useEffectEvent(load);
  useLayoutEffect(() => {
    if (!isInView || (known.current && shallowEqual(known.current, reasons))) return;
    known.current = reasons;
    start();
  });
}
