import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useUserConsent } from '@/components/consent/useUserConsent';
import { isFeedbackDueSelector } from '@/components/feedback/FeedbackRequest/due';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { FirstState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { usePause } from './usePause';

const isQuestionDueSelector = (state: FirstState): boolean => isFeedbackDueSelector(state, 'global');

/**
 * What opens over the home screen by itself takes turns: first the question about cookies, then the one for an opinion, then
 * what the tabs explain, and the home screen's own tour last. Each waits until nothing else lies above the screens.
 */
export function useTurns(isLoaded: boolean) {
  const { isSettled, request: consent } = useUserConsent();
  const isFree = !useIsCovered() && isLoaded && isSettled;
  const isQuestionDue = useSelector(isQuestionDueSelector);
  const [question, setQuestion] = useState<'open' | 'over'>();
  const [areTabsExplained, setTabsExplained] = useState(false);

  const mustAsk = isQuestionDue && !question;
  usePause(isFree && mustAsk, 0, () => setQuestion('open'));

  const hasAsked = isFree && !mustAsk && question !== 'open';
  // The tabs around this screen have to be drawn first.
  usePause(hasAsked && !areTabsExplained, Metrics.NAVIGATION_TRANSITION_DURATION, () => {
    EventBus.emit(EVENTS.START_TOUR_GUIDE_MAIN);
    setTabsExplained(true);
  });

  return {
    consent,
    isAsking: question === 'open',
    endQuestion: () => setQuestion('over'),
    isToursTurn: hasAsked && areTabsExplained,
  };
}
