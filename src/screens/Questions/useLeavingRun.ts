import { useState } from 'react';
import { useSelector, useStore } from 'react-redux';
import { useLocalFlag } from '@/modules/flags/selectors';
import { STATE_CORRECTED } from '@/modules/questions/constants';
import { formattedAnswersSelector, hasUnsentAnswersSelector } from '@/modules/questions/selectors/answers';
import { withdrawAnswers } from '@/modules/steps/actions';
import { FLAGS } from '@/modules/steps/constants';
import { useLeavingAnswers } from '@/screens/Step/useLeaving';
import type { RootState } from '@/store/current';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** Whoever would lose an answer is asked first. */
export function useLeavingRun({ stepId, state }: RouteParams['Questions']) {
  const store = useStore<RootState>();
  const [atStart] = useState(() => formattedAnswersSelector(store.getState(), stepId));
  const hasUnsent = useSelector((current: RootState) => hasUnsentAnswersSelector(current, stepId, atStart));
  const isSending = useLocalFlag(FLAGS.QUIZ_VALIDATION_LOADING);
  const { goOn, ...leaving } = useLeavingAnswers(state !== STATE_CORRECTED && hasUnsent && !isSending);

  const leaveUnsent = () => {
    store.dispatch(withdrawAnswers(stepId));
    goOn();
  };
  return { ...leaving, leaveUnsent };
}
