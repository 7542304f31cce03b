import { useEffect, useState } from 'react';
import { useSight } from '@/components/hooks/useIsInSight';

const toSeconds = (milliseconds: number): number => Math.round(milliseconds / 1000);

/** Counts whole seconds while it is told to. */
function createClock() {
  let banked = 0;
  let since: number | undefined = Date.now();
  const read = () => banked + (since === undefined ? 0 : toSeconds(Date.now() - since));
  return {
    read,
    follow(isRunning: boolean) {
      if (isRunning === (since !== undefined)) return;
      banked = read();
      since = isRunning ? Date.now() : undefined;
    },
  };
}

/** Tells how long the page has been in sight. */
export function useTimeSpent(): () => number {
  const [clock] = useState(createClock);
  const sight = useSight();
  useEffect(() => sight.subscribe(() => clock.follow(sight.get())), [sight, clock]);
  return clock.read;
}
