import { useEffect, useEffectEvent, useState } from 'react';
import { AppState } from 'react-native';

const SECOND = 1000;

interface Ticks {
  /** How many seconds are counted. Another number begins anew. */
  seconds: number;
  startsAtOnce: boolean;
  isPaused: boolean;
  /** Called once for each duration, a second after the last one was counted. */
  onEnd: () => void;
}

/** Counts the seconds during which the app is in front. */
export function useTicks({ seconds, startsAtOnce, isPaused, onEnd }: Ticks): number {
  const [count, setCount] = useState({ seconds, elapsed: 0, hasEnded: false });
  const [isTicking, setTicking] = useState(startsAtOnce);
  if (count.seconds !== seconds) setCount({ seconds, elapsed: 0, hasEnded: false });

  const tick = useEffectEvent(() => {
    if (isPaused) return;
    if (count.elapsed < seconds) {
      setCount({ ...count, elapsed: count.elapsed + 1 });
      return;
    }
    setTicking(false);
    setCount({ ...count, hasEnded: true });
    onEnd();
  });
  const follow = useEffectEvent((state: string) => setTicking(state === 'active' && !count.hasEnded));

  useEffect(() => {
    if (!isTicking) return;
    const ticker = setInterval(() => tick(), SECOND);
    return () => clearInterval(ticker);
  }, [isTicking]);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => follow(state));
    return () => subscription.remove();
  }, []);

  return count.elapsed;
}
