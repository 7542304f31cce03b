import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

const toSeconds = (milliseconds: number): number => Math.round(milliseconds / 1000);

/** Counts whole seconds while the app is in front. */
function createClock() {
  let banked = 0;
  let since: number | undefined = Date.now();
  const read = () => banked + (since === undefined ? 0 : toSeconds(Date.now() - since));
  return {
    read,
    follow(isActive: boolean) {
      if (isActive === (since !== undefined)) return;
      banked = read();
      since = isActive ? Date.now() : undefined;
    },
  };
}

/** Tells how long the page has been open. */
export function useTimeSpent(): () => number {
  const [clock] = useState(createClock);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => clock.follow(state === 'active'));
    return () => subscription.remove();
  }, [clock]);
  return clock.read;
}
