import { useEffect, useRef } from 'react';
import type { PlaybackStatus } from '@/platform/video/types';

/** Milliseconds for which a film may wait for more of its file. After a jump it does so for a moment. */
const PATIENCE = 1000;

/** Tells of a film that stands still although it should play, and of the end of that. Browsers wait half a minute for an error. */
export function useStalls(onStall: (isStalled: boolean) => void): (status: PlaybackStatus) => void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isStalled = useRef(false);
  useEffect(() => () => clearTimeout(timer.current), []);

  const stall = () => {
    isStalled.current = true;
    onStall(true);
  };
  return ({ isPlaying, isBuffering }) => {
    if (isPlaying && isBuffering) {
      timer.current ??= setTimeout(stall, PATIENCE);
      return;
    }
    clearTimeout(timer.current);
    timer.current = undefined;
    if (isStalled.current) onStall(false);
    isStalled.current = false;
  };
}
