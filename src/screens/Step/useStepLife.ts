import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { useDispatch } from 'react-redux';
import { fetchStep } from '@/modules/steps/actions';
import { STEPS_KEEP_AWAKE } from '@/modules/steps/constants';
import { startSessionTimeTracking, stopSessionTimeTracking, stopStepTracking } from '@/modules/steps/trackingActions';
import type { StepType } from '@/modules/steps/types';
import { keepAwake } from '@/platform/keepAwake';

/** Fetches the step when it is opened, and stops all that was started for it when it is closed. */
export function useStepLife(trainingId: number, stepId: number, type: StepType | undefined): void {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(fetchStep(trainingId, stepId, true));
    return () => void dispatch(stopStepTracking(stepId));
  }, [dispatch, trainingId, stepId]);

  const staysLit = type !== undefined && STEPS_KEEP_AWAKE.includes(type);
  useEffect(() => (staysLit ? keepAwake() : undefined), [staysLit]);
}

/** The time counts only while the app is in front. */
export function useTimeWithApp(trainingId: number, stepId: number, isCounting: boolean): void {
  const dispatch = useDispatch();
  const wasActive = useRef(AppState.currentState === 'active');
  const follow = useEffectEvent((isActive: boolean) => {
    if (isActive !== wasActive.current && isCounting) {
      dispatch(isActive ? startSessionTimeTracking(stepId, trainingId) : stopSessionTimeTracking());
    }
    wasActive.current = isActive;
  });

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => follow(state === 'active'));
    return () => subscription.remove();
  }, []);
}
