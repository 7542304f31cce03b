import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { useDispatch } from 'react-redux';
import { fetchStep } from '@/modules/steps/actions';
import type { StepPlayerProps } from '../../types';

type RunProps = Pick<StepPlayerProps, 'trainingId' | 'stepId' | 'onShouldPauseMinTimeSpent'>;

/** Time counts while the questions are open: from `start` until the learner is back on the step. */
export function useRun({ trainingId, stepId, onShouldPauseMinTimeSpent }: RunProps) {
  const dispatch = useDispatch();
  const isStarted = useRef(false);

  const returned = useEffectEvent(() => {
    if (!isStarted.current) return;
    isStarted.current = false;
    onShouldPauseMinTimeSpent(true);
    dispatch(fetchStep(trainingId, stepId));
  });
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) returned();
  }, [isFocused]);

  const wasActive = useRef(AppState.currentState === 'active');
  const follow = useEffectEvent((isActive: boolean) => {
    if (isActive !== wasActive.current && isStarted.current) onShouldPauseMinTimeSpent(!isActive);
    wasActive.current = isActive;
  });
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => follow(state === 'active'));
    return () => subscription.remove();
  }, []);

  return () => {
    isStarted.current = true;
    onShouldPauseMinTimeSpent(false);
  };
}
