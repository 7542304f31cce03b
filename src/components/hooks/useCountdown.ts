import { useCallback, useEffect, useEffectEvent, useState } from 'react';

const SECOND = 1000;

/**
 * Counts whole seconds down to 0, and stands still while it is paused. Once cancelled it stays where it is, and `onEnd`
 * is not called.
 */
export function useCountdown(start: number, onEnd?: () => void, isPaused = false) {
  const [count, setCount] = useState(Math.max(start, 0));
  const [isCancelled, setCancelled] = useState(false);
  const hasEnded = count === 0;
  const isRunning = !hasEnded && !isCancelled && !isPaused;
  const end = useEffectEvent(() => onEnd?.());

  useEffect(() => {
    if (!isRunning) return;
    const ticks = setInterval(() => setCount((left) => Math.max(left - 1, 0)), SECOND);
    return () => clearInterval(ticks);
  }, [isRunning]);

  useEffect(() => {
    if (hasEnded) end();
  }, [hasEnded]);

  return { timer: String(count), cancel: useCallback(() => setCancelled(true), []) };
}
