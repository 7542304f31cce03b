import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useIsAppInFront, useSightChange } from '@/components/hooks/useIsInSight';
import { fetchStep } from '@/modules/steps/actions';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { useValue } from '@/utils/value';
import type { StepPlayerProps } from '../../types';

type RunProps = Pick<StepPlayerProps, 'trainingId' | 'stepId' | 'onShouldPauseMinTimeSpent'>;

/** Those of a run: the step until its questions have opened, and they themselves. */
const RUN_PAGES: (string | undefined)[] = ['Step', 'Questions'];

/** Time counts while the questions are in sight: from `start` until the learner is back on the step. */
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

  const isOnRun = RUN_PAGES.includes(useValue(NavigationService.currentScreen));
  useSightChange(useIsAppInFront() && isOnRun, (isInSight) => {
    if (isStarted.current) onShouldPauseMinTimeSpent(!isInSight);
  });

  return () => {
    isStarted.current = true;
    onShouldPauseMinTimeSpent(false);
  };
}
