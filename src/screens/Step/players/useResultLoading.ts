import { useSelector } from 'react-redux';
import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS, getStepFlag } from '@/modules/steps/constants';
import { isResultDueSelector } from '@/modules/steps/selectors/record';
import type { RootState } from '@/store/current';

/** Whether the learner's answers, or what became of them, are on their way at this moment. */
export function useResultLoading(stepId: number, isWaiting: boolean): boolean {
  const isSending = useLocalFlag(FLAGS.QUIZ_VALIDATION_LOADING);
  const isDue = useSelector((state: RootState) => isResultDueSelector(state, stepId));
  return useLocalFlag(getStepFlag(stepId, 'RESULT_LOADING')) || isDue || (isWaiting && isSending);
}
