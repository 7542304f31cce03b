import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { fetchStep } from '@/modules/steps/actions';
import { STEPS_KEEP_AWAKE } from '@/modules/steps/constants';
import { stopStepTracking } from '@/modules/steps/trackingActions';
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
