import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useSelector, useStore } from 'react-redux';
import { askForMissing } from '@/components/questions/askForMissing';
import { createFlagSelector } from '@/modules/flags/selectors';
import { checkMandatoryQuestions } from '@/modules/questions/actions';
import { unsentAnswersSelector } from '@/modules/questions/selectors/answers';
import { leaveRun, validateQuestions } from '@/modules/steps/actions';
import { FLAGS } from '@/modules/steps/constants';
import { getOriginalQuestions } from '@/modules/steps/readers';
import { findRun } from '@/modules/steps/run';
import { stepContentSelector } from '@/modules/steps/selectors/record';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { useTimeSpent } from './useTimeSpent';

const isSendingSelector = createFlagSelector(FLAGS.QUIZ_VALIDATION_LOADING);

/** Back from a link or a notification builds the page anew, and its run may have been sent or given up meanwhile. */
function useEndedRun(stepId: number) {
  const store = useStore<RootState>();
  const [hasEnded] = useState(() => unsentAnswersSelector(store.getState(), stepId) === undefined);
  useLayoutEffect(() => {
    const page = hasEnded && findRun(stepId);
    if (page) NavigationService.leaveRoute(page);
  }, [hasEnded, stepId]);
}

/** Hands in the answers: when the learner wants to, or when the time is up. Never twice at a time. */
export function useRun(
  { trainingId, stepId, stepType }: RouteParams['Questions'],
  showQuestion: (answerId: number) => void,
) {
  useEndedRun(stepId);
  const store = useStore<RootState>();
  const readTimeSpent = useTimeSpent();
  // Answers that were sent in vain wait until then.
  useEffect(() => () => void store.dispatch(leaveRun(stepId)), [store, stepId]);
  const show = useRef(showQuestion);
  useEffect(() => {
    show.current = showQuestion;
  });
  const isTimeUp = useRef(false);
  const isSending = useSelector(isSendingSelector);
  /** Whether the time was up while the answers were on their way. */
  const isEndDue = useRef(false);

  const validate = useCallback(
    (isPressed: boolean) => {
      // A page can be there for a moment longer than its run.
      if (isSendingSelector(store.getState()) || findRun(stepId) === undefined) return;
      store.dispatch(validateQuestions(trainingId, stepId, stepType, readTimeSpent(), isPressed));
    },
    [store, trainingId, stepId, stepType, readTimeSpent],
  );

  const send = useCallback(() => {
    const showMissing = (place: number) => {
      askForMissing(() => {
        const missing = getOriginalQuestions(stepContentSelector(store.getState(), stepId))?.[place];
        if (missing && !isTimeUp.current) show.current(missing.questionanswerId);
      });
    };
    store.dispatch(checkMandatoryQuestions(stepId, () => validate(true), showMissing));
  }, [store, stepId, validate]);

  const endTime = () => {
    isTimeUp.current = true;
    isEndDue.current = isSending;
    validate(false);
  };
  useEffect(() => {
    if (isSending || !isEndDue.current) return;
    // The answers have not arrived, and the learner may not go on with them.
    isEndDue.current = false;
    validate(false);
  }, [isSending, validate]);
  return { send, endTime, readTimeSpent };
}
