import { useCallback, useEffect, useRef } from 'react';
import { useSight } from '@/components/hooks/useIsInSight';
import { Milliseconds } from '@/utils/durations';

/**
 * Tells for how many seconds the page has been in sight. They are counted one by one: by the device's clock, its sleep
 * would count as well.
 */
export function useTimeSpent(): () => number {
  const seconds = useRef(0);
  const sight = useSight();
  useEffect(() => {
    const ticker = setInterval(() => {
      if (sight.get()) seconds.current += 1;
    }, Milliseconds.second);
    return () => clearInterval(ticker);
  }, [sight]);
  return useCallback(() => seconds.current, []);
}
