import { useEffect, useEffectEvent, useRef, useState } from 'react';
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
  const [isTicking, setTicking] = useState(startsAtOnce);
  const [shown, setShown] = useState({ seconds, elapsed: 0 });
  // Two ticks can come between two drawings, and none may be lost.
  const counter = useRef({ seconds, elapsed: 0, hasEnded: false });

  const getCount = () => {
    if (counter.current.seconds !== seconds) counter.current = { seconds, elapsed: 0, hasEnded: false };
    return counter.current;
  };
  const tick = useEffectEvent(() => {
    const count = getCount();
    if (isPaused || count.hasEnded) return;
    if (count.elapsed < seconds) {
      count.elapsed += 1;
      setShown({ seconds, elapsed: count.elapsed });
      return;
    }
    count.hasEnded = true;
    setTicking(false);
    onEnd();
  });
  const follow = useEffectEvent((state: string) => setTicking(state === 'active' && !getCount().hasEnded));

  useEffect(() => {
    if (!isTicking) return;
    const ticker = setInterval(() => tick(), SECOND);
    return () => clearInterval(ticker);
  }, [isTicking]);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => follow(state));
    return () => subscription.remove();
  }, []);

  return shown.seconds === seconds ? shown.elapsed : 0;
}
