import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useIsInSight, useSightChange } from '@/components/hooks/useIsInSight';
import {
  startSessionTimeTracking,
  stopSessionTimeTracking,
  updateUserstepstate,
} from '@/modules/steps/trackingActions';
import type { StepInputs } from './stepInputs';
import type { deriveRules } from './stepRules';
import type { StepParams } from './types';

/** The time spent on a step, and what is left of the time that it asks for. */
export function useStepTime(
  { trainingId, stepId }: StepParams,
  { type, isTracking, hasTimeToSpend, secondsToSpend }: StepInputs,
  { isTimeAutomatic, isVideoLike, isMinTimeRunning, canBeHeldBack }: ReturnType<typeof deriveRules>,
) {
  const dispatch = useDispatch();
  const [isPausedByPlayer, setPausedByPlayer] = useState(!isTimeAutomatic);
  const [hasCountedDown, setCountedDown] = useState(false);
  // Told every second, and shown only in windows, during which it stands still.
  const clock = useRef({ text: '', secondsLeft: secondsToSpend });
  const [timeLeft, setTimeLeft] = useState('');
  // Some films stand still where everything else counts by itself.
  const countsByItself = isTimeAutomatic && !isPausedByPlayer;

  const start = () => void dispatch(startSessionTimeTracking(stepId, trainingId));
  const stop = () => void dispatch(stopSessionTimeTracking(stepId));
  const isInSight = useIsInSight();
  useSightChange(isInSight, () => {
    // The questions of a quiz lie over their step, and tell of themselves.
    if (!isTracking || !canBeHeldBack || isPausedByPlayer) return;
    if (isInSight) start();
    else stop();
  });
  const followPlayer = (isPaused: boolean) => {
    setPausedByPlayer(isPaused);
    if (isPaused) stop();
    else start();
  };
  // With the network the film of a document gives way to its page, which starts nothing.
  const leaveFilm = useEffectEvent(() => {
    if (isTimeAutomatic && isPausedByPlayer) followPlayer(false);
  });
  useEffect(() => {
    if (!isVideoLike) leaveFilm();
  }, [isVideoLike]);
  const readClock = () => setTimeLeft(clock.current.text);

  return {
    /** As on a clock, when it was last read. */
    timeLeft,
    readClock,
    isElapsed: !isMinTimeRunning || hasCountedDown,
    isPaused: isPausedByPlayer || (canBeHeldBack && !isInSight),
    /** Whether the learner would lose the time by leaving now. */
    wouldBeLost: () => isMinTimeRunning && clock.current.secondsLeft > 0 && canBeHeldBack,
    interrupt: () => {
      readClock();
      if (isTimeAutomatic) stop();
    },
    goOn: () => {
      if (countsByItself) start();
    },
    followPlayer,
    onTick: (text: string, secondsLeft: number) => {
      clock.current = { text, secondsLeft };
    },
    onElapsed: () => {
      setCountedDown(true);
      if (isTimeAutomatic && type) dispatch(updateUserstepstate(stepId, type, trainingId, hasTimeToSpend));
    },
  };
}
