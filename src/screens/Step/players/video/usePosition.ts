import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSight } from '@/components/hooks/useIsInSight';
import { StepStatus, UploadType } from '@/modules/steps/constants';
import type { PlaybackStatus } from '@/platform/video/types';
import { visibility } from '@/platform/visibility';
import { doNothing } from '@/utils/doNothing';
import type { TRStepVideoStepProps } from './types';

/** Milliseconds that the learner sees again: nobody stops in the middle of a thought. */
const REPEATED = 5000;

/** Where a film is, and whether it plays there. */
export type FilmPlace = Pick<PlaybackStatus, 'position' | 'duration' | 'isPlaying'>;

/** Where the film begins, and later where it is: one that breaks off goes on there. The next day has it as well. */
export function usePosition({
  content,
  status,
  fromResources = false,
  isVideoAutoPlayEnabled = false,
  saveVideoProgress = false,
  savedPosition = 0,
  storePosition = doNothing,
}: TRStepVideoStepProps): RefObject<FilmPlace> {
  const isKept = saveVideoProgress && !fromResources && content?.type !== UploadType.Embed;
  const [savedBefore] = useState(savedPosition);
  const place = useRef<FilmPlace>({
    position: isKept && status !== StepStatus.NotStarted ? savedPosition : 0,
    duration: 0,
    isPlaying: isVideoAutoPlayEnabled,
  });

  const save = useEffectEvent(() => {
    const { position, duration } = place.current;
    if (!isKept) return;
    if (position === 0 || position === duration) storePosition(-1);
    else if (position !== savedBefore) storePosition(Math.max(position - REPEATED, 0));
  });
  const sight = useSight();
  // Whoever goes back can be here again before the page has gone.
  useEffect(() => sight.subscribe(() => !sight.get() && save()), [sight]);
  useEffect(() => {
    const stopWatching = visibility.beforeHidden(() => save());
    return () => {
      stopWatching();
      save();
    };
  }, []);

  return place;
}
