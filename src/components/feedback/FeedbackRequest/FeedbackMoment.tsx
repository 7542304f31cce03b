import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'react-redux';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import { EVENTS } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { type FeedbackSubject, isFeedbackDueSelector } from './due';
import { FeedbackRequest } from './FeedbackRequest';

/** Several pages that wait for the moment can be open. One of them asks. */
const question = { isOpen: false };

/**
 * Waits for the moment in which to ask what the learner thinks. It comes once nothing else lies above the page. Whoever
 * has left by then is asked another time.
 */
export function FeedbackMoment({ about }: { about: FeedbackSubject }) {
  const store = useStore<RootState>();
  const isInView = useIsFocused();
  const isCovered = useIsCovered();
  const [isAsked, setAsked] = useState(false);
  const [isShown, setShown] = useState(false);
  useAppEvent(EVENTS.SHOW_FEEDBACK, () => {
    // As things stand now: what has just been done has counted only a moment ago.
    if (question.isOpen || !isInView || !isFeedbackDueSelector(store.getState(), about)) return;
    question.isOpen = true;
    setAsked(true);
  });
  if (isAsked && !isShown && !isInView) setAsked(false);
  else if (isAsked && !isShown && !isCovered) setShown(true);

  useEffect(() => {
    if (!isAsked) return;
    return () => {
      question.isOpen = false;
    };
  }, [isAsked]);

  const close = () => {
    setAsked(false);
    setShown(false);
  };
  return <FeedbackRequest about={about} show={isShown} onClose={close} />;
}
