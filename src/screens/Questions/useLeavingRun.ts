import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { useSelector, useStore } from 'react-redux';
import { useLocalFlag } from '@/modules/flags/selectors';
import { STATE_CORRECTED } from '@/modules/questions/constants';
import { formattedAnswersSelector, hasUnsentAnswersSelector } from '@/modules/questions/selectors/answers';
import { FLAGS } from '@/modules/steps/constants';
import { useBackButton, useLeaving } from '@/screens/Step/useLeaving';
import type { RootState } from '@/store/current';
import { doNothing } from '@/utils/doNothing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** Whoever would lose an answer is asked first. A logout and the run's own end close the page all the same. */
export function useLeavingRun({ stepId, state }: RouteParams['Questions']) {
  const store = useStore<RootState>();
  const [atStart] = useState(() => formattedAnswersSelector(store.getState(), stepId));
  const hasUnsent = useSelector((current: RootState) => hasUnsentAnswersSelector(current, stepId, atStart));
  const isSending = useLocalFlag(FLAGS.QUIZ_VALIDATION_LOADING);
  const mustAsk = state !== STATE_CORRECTED && hasUnsent && !isSending;

  const { isAsking, leave, goOn, stay } = useLeaving({ mustAsk: () => mustAsk, onAsk: doNothing, onLeave: doNothing });
  const goBack = () => leave(NavigationService.goBack);
  useBackButton(goBack);
  const { setOptions } = useNavigation();
  useLayoutEffect(() => {
    // Nobody is asked after a swipe.
    setOptions({ gestureEnabled: mustAsk ? false : undefined });
  }, [setOptions, mustAsk]);
  return { isAsking, goBack, goOn, stay };
}
