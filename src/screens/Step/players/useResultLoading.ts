import { useLocalFlag } from '@/modules/flags/selectors';
import { getStepFlag } from '@/modules/steps/constants';

/** Whether the answers have arrived, and what became of them is still on its way. */
export const useResultLoading = (stepId: number): boolean => useLocalFlag(getStepFlag(stepId, 'RESULT_LOADING'));
