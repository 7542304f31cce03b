import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useUserConsent } from '@/components/consent/useUserConsent';
import { isFeedbackDueSelector } from '@/components/feedback/FeedbackRequest/due';
import { useIsAppInFront } from '@/components/hooks/useIsInSight';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import { FLAGS } from '@/modules/authentication/constants';
import { createFlagSelector } from '@/modules/flags/selectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { FirstState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { usePause } from './usePause';

/** Where the network is slow, the tabs open before it is known whether something has to be done first. */
const isCheckingSelector = createFlagSelector(FLAGS.CHECK_NEXT_SCREENS_LOADING);

const isQuestionDueSelector = (state: FirstState): boolean => isFeedbackDueSelector(state, 'global');

/**
 * What opens over the home screen by itself takes turns: first the question about cookies, then the one for an opinion, then
 * what the tabs explain, and the home screen's own tour last. Each waits until nothing else lies above the screens. Whoever
 * was asked for an opinion is shown around with the next visit.
 */
export function useTurns(isLoaded: boolean) {
  const { isSettled, request: consent } = useUserConsent();
  const isChecking = useSelector(isCheckingSelector);
  // Nobody looks at a hidden tab: what is due opens in the one in view.
  const isInFront = useIsAppInFront();
  const isClear = !useIsCovered() && !isChecking && isInFront;
  const [isConsentsTurn, setConsentsTurn] = useState(false);
  if (consent.show && isClear && !isConsentsTurn) setConsentsTurn(true);

  const isFree = isClear && isLoaded && isSettled;
  const isQuestionDue = useSelector(isQuestionDueSelector);
  const [question, setQuestion] = useState<'open' | 'over' | 'past'>();
  const [areTabsExplained, setTabsExplained] = useState(false);

  const mustAsk = isQuestionDue && !question;
  usePause(isFree && mustAsk, 0, () => setQuestion('open'));

  const navigation = useNavigation();
  useEffect(
    () => navigation.addListener('focus', () => setQuestion((former) => (former === 'over' ? 'past' : former))),
    [navigation],
  );

  const hasAsked = isFree && !mustAsk && question !== 'open' && question !== 'over';
  // The tabs around this screen have to be drawn first.
  usePause(hasAsked && !areTabsExplained, Metrics.NAVIGATION_TRANSITION_DURATION, () => {
    EventBus.emit(EVENTS.START_TOUR_GUIDE_MAIN);
    setTabsExplained(true);
  });

  return {
    consent: { ...consent, show: consent.show && isConsentsTurn },
    isAsking: question === 'open',
    endQuestion: () => setQuestion('over'),
    isToursTurn: hasAsked && areTabsExplained,
  };
}
