import { useDispatch } from 'react-redux';
import { sendStepData, updateUserstepstate } from '@/modules/steps/trackingActions';
import type { StepPlayerProps } from '../../types';

/** How a player tells that its step is done, and what the learner does in it. */
export function useReports({ stepId, type, trainingId }: Pick<StepPlayerProps, 'stepId' | 'type' | 'trainingId'>) {
  const dispatch = useDispatch();
  return {
    validateStep: (hasTimeToSpend?: boolean) =>
      void dispatch(updateUserstepstate(stepId, type, trainingId, hasTimeToSpend)),
    sendStepData: (name: string, value: string) => void dispatch(sendStepData(stepId, name, value)),
  };
}
