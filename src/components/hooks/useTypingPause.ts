import { useEffect, useEffectEvent, useState } from 'react';

/** For a search without a button: tells what was typed once nobody has typed for the delay in milliseconds. */
export function useTypingPause(delay: number, onPause: (text: string) => void) {
  const [typed, setTyped] = useState<string>();
  const report = useEffectEvent(onPause);

  useEffect(() => {
    if (typed === undefined) return;
    const timer = setTimeout(() => {
      setTyped(undefined);
      report(typed);
    }, delay);
    return () => clearTimeout(timer);
  }, [typed, delay]);

  return {
    isTyping: typed !== undefined,
    type: (text: string) => setTyped(text),
    /** What was typed last is not told any more. */
    stop: () => setTyped(undefined),
  };
}
