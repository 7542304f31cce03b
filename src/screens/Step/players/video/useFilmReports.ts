/*
 * Compares each playback status with the one before it and reports only the changes, so a status
 * that repeats itself tells nothing new. The last status lives in a ref, which outlasts renders
 * and causes none.
 */
import { useRef } from 'react';
import type { PlaybackStatus } from '@/platform/video/types';
import { doNothing } from '@/utils/doNothing';
import type { TRStepVideoStepProps } from './types';

type Reported = Pick<PlaybackStatus, 'isPlaying' | 'isMuted' | 'didJustFinish'>;

/** Tells the step's time to run as the film does, and the platform what the learner does with the film. */
export function useFilmReports({
  hasTimeToSpend = false,
  isTimeElapsed = false,
  validateStep = doNothing,
  sendStepData = doNothing,
  storePosition = doNothing,
  onShouldPauseMinTimeSpent = doNothing,
}: TRStepVideoStepProps): (status: PlaybackStatus) => void {
  const last = useRef<Reported>({ isPlaying: false, isMuted: false, didJustFinish: false });

  return ({ position, duration, ...status }) => {
    const former = last.current;
    last.current = status;
    const hasEnded = status.didJustFinish && !former.didJustFinish;
    const hasStarted = status.isPlaying && !former.isPlaying;
    const hasStopped = former.isPlaying && !status.isPlaying;
    const send = (activity: string) => sendStepData('training.step.activity', activity);

    if (hasEnded) {
      storePosition(-1);
      // With time to spend that is not over yet, the end of the film reports nothing.
      if (!hasTimeToSpend) validateStep();
      else if (isTimeElapsed) validateStep(true);
    }
    if (hasStarted) onShouldPauseMinTimeSpent(false);
    // An end that follows a stop pauses the time a second time.
    if (hasStopped || hasEnded) onShouldPauseMinTimeSpent(true);

    if (hasEnded) send('complete');
    if (status.isMuted && !former.isMuted) send('mute');
    if (hasStarted) send('play');
    // A stop at 60000 of 60000 is the end, not a pause.
    if (hasStopped && position !== duration) send('pause');
  };
}
