import { type RefObject, useEffect, useRef } from 'react';
import { useSight } from './useIsInSight';

interface Player {
  play: () => unknown;
  pause: () => void;
}

/** What sounds stops when another page or app comes over its own, and goes on when that has gone. */
export function usePlayInSight(player: RefObject<Player | null>) {
  const sight = useSight();
  const isPlaying = useRef(false);
  const isInterrupted = useRef(false);

  useEffect(() => {
    const follow = () => {
      if (!sight.get()) {
        isInterrupted.current ||= isPlaying.current;
        player.current?.pause();
      } else if (isInterrupted.current) {
        isInterrupted.current = false;
        player.current?.play();
      }
    };
    follow();
    return sight.subscribe(follow);
  }, [sight, player]);

  return {
    /** Whether it may begin. */
    isInSight: sight.get,
    /** To be told at each change. */
    notePlaying: (isNow: boolean) => {
      isPlaying.current = isNow;
      if (!isNow || sight.get()) return;
      isInterrupted.current = true;
      player.current?.pause();
    },
  };
}
