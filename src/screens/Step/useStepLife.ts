import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { fetchStep } from '@/modules/steps/actions';
import { STEPS_KEEP_AWAKE } from '@/modules/steps/constants';
import { stopStepTracking } from '@/modules/steps/trackingActions';
import { keepAwake } from '@/platform/keepAwake';
import type { StepInputs } from './stepInputs';
import type { StepParams } from './types';

/** Fetches the step when it is opened, or its module is. Stops all that was started for it when it is closed. */
export function useStepLife(
  { trainingId, stepId }: Pick<StepParams, 'trainingId' | 'stepId'>,
  { type, isError, isAccessible }: Pick<StepInputs, 'type' | 'isError' | 'isAccessible'>,
): void {
  const dispatch = useDispatch();
  // biome-ignore lint/correctness/useExhaustiveDependencies: Until the module opens, the step has no content.
  useEffect(() => {
    dispatch(fetchStep(trainingId, stepId, true));
    return () => void dispatch(stopStepTracking(stepId));
  }, [dispatch, trainingId, stepId, isAccessible]);

  useNetworkReturn(() => {
    if (isError) dispatch(fetchStep(trainingId, stepId, true));
  });

  const staysLit = type !== undefined && STEPS_KEEP_AWAKE.includes(type);
  useEffect(() => (staysLit ? keepAwake() : undefined), [staysLit]);
}
