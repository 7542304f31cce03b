import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS, getStepFlag } from '@/modules/steps/constants';

/** Whether the learner's answers, or what became of them, are on their way at this moment. */
export function useResultLoading(stepId: number, isWaiting: boolean): boolean {
  const isSending = useLocalFlag(FLAGS.QUIZ_VALIDATION_LOADING);
  return useLocalFlag(getStepFlag(stepId, 'RESULT_LOADING')) || (isWaiting && isSending);
}
