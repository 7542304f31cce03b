import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { useDispatch } from 'react-redux';
import {
  startSessionTimeTracking,
  stopSessionTimeTracking,
  updateUserstepstate,
} from '@/modules/steps/trackingActions';
import type { StepInputs } from './stepInputs';
import type { deriveRules } from './stepRules';
import type { StepParams } from './types';

/** The time counts only while the app is in front. */
function useTimeWithApp(trainingId: number, stepId: number, isCounting: boolean): void {
  const dispatch = useDispatch();
  const wasActive = useRef(AppState.currentState === 'active');
  const follow = useEffectEvent((isActive: boolean) => {
    if (isActive !== wasActive.current && isCounting) {
      dispatch(isActive ? startSessionTimeTracking(stepId, trainingId) : stopSessionTimeTracking(stepId));
    }
    wasActive.current = isActive;
  });

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => follow(state === 'active'));
    return () => subscription.remove();
  }, []);
}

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
  useTimeWithApp(trainingId, stepId, isTracking && countsByItself);

  const start = () => void dispatch(startSessionTimeTracking(stepId, trainingId));
  const stop = () => void dispatch(stopSessionTimeTracking(stepId));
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
    isPausedByPlayer,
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
