import { useEffect, useState } from 'react';
import { useStore } from 'react-redux';
import { isFeedbackDueSelector } from '@/components/feedback/FeedbackRequest/due';
import { FeedbackRequest } from '@/components/feedback/FeedbackRequest/FeedbackRequest';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { EVENTS } from '@/services/EventBus';
import type { RootState } from '@/store/current';

/** Several courses can be open, each with a page of its own. One of them asks. */
const question = { isOpen: false };

/** Waits for the moment in which to ask what the learner thinks of the catalogue. */
export function CatalogFeedback() {
  const store = useStore<RootState>();
  const [isShown, setShown] = useState(false);
  useAppEvent(EVENTS.SHOW_FEEDBACK, () => {
    // As things stand now: the registration itself has counted only a moment ago.
    if (question.isOpen || !isFeedbackDueSelector(store.getState(), 'catalog')) return;
    question.isOpen = true;
    setShown(true);
  });

  useEffect(() => {
    if (!isShown) return;
    return () => {
      question.isOpen = false;
    };
  }, [isShown]);

  return <FeedbackRequest about="catalog" show={isShown} onClose={() => setShown(false)} />;
}
