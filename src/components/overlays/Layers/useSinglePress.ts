import { useLayoutEffect, useRef } from 'react';
import { ignoreSecondPress, LATE_SECOND_PRESS } from './secondPress';

/**
 * For a button that another one replaces once the platform has answered: whoever presses twice presses only the first.
 * Gives what to call at its press.
 */
export function useSinglePress(isLoading: boolean): () => void {
  const isAwaited = useRef(false);
  useLayoutEffect(() => {
    if (isLoading || !isAwaited.current) return;
    isAwaited.current = false;
    ignoreSecondPress(LATE_SECOND_PRESS);
  }, [isLoading]);
  return () => {
    isAwaited.current = true;
  };
}
