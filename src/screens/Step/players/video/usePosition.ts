import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StepStatus } from '@/modules/steps/constants';
import type { PlaybackStatus } from '@/platform/video/types';
import { visibility } from '@/platform/visibility';
import { doNothing } from '@/utils/doNothing';
import type { TRStepVideoStepProps } from './types';

/** Milliseconds that the learner sees again: nobody stops in the middle of a thought. */
const REPEATED = 5000;

/** Where the film begins, and where the learner has stopped. */
export function usePosition({
  status,
  fromResources = false,
  saveVideoProgress = false,
  savedPosition = 0,
  storePosition = doNothing,
}: TRStepVideoStepProps) {
  const isKept = saveVideoProgress && !fromResources;
  const [startPosition] = useState(isKept && status !== StepStatus.NotStarted ? savedPosition : 0);
  const [savedBefore] = useState(savedPosition);
  const last = useRef<Pick<PlaybackStatus, 'position' | 'duration'>>({ position: startPosition, duration: 0 });

  const save = useEffectEvent(() => {
    const { position, duration } = last.current;
    if (!isKept) return;
    if (position === 0 || position === duration) storePosition(-1);
    else if (position !== savedBefore) storePosition(Math.max(position - REPEATED, 0));
  });
  useEffect(() => {
    const stopWatching = visibility.beforeHidden(() => save());
    return () => {
      stopWatching();
      save();
    };
  }, []);

  return {
    startPosition,
    notePosition: ({ position, duration }: PlaybackStatus) => {
      last.current = { position, duration };
    },
  };
}
