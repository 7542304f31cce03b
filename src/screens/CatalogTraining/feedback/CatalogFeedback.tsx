import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { useLoaded } from '@/components/hooks/useLoaded';
import { ACTION_SUBSCRIBED, ACTION_VIEWED, FEEDBACK_TARGETS, MODEL_FEEDBACK } from '@/modules/actionHistory/constants';
import { isActionsHistoryCheckViewedGenerator, showFeedbackSelector } from '@/modules/actionHistory/selectors';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { RootState } from '@/store/current';

const isSetSelector = isActionsHistoryCheckViewedGenerator(MODEL_FEEDBACK);

/** Whoever has registered for a course is asked, once, how easy it was to find. */
const isWantedSelector = (state: RootState): boolean =>
  isConnectedSelector(state) &&
  showFeedbackSelector(state) &&
  isSetSelector(state, `${FEEDBACK_TARGETS.TARGET_LEARNER_COURSE}_${ACTION_SUBSCRIBED}`) &&
  !isSetSelector(state, `${FEEDBACK_TARGETS.TARGET_FEEDBACK_CATALOG}_${ACTION_VIEWED}`);

const loadQuestionnaire = async () => (await import('./CatalogQuestionnaire')).CatalogQuestionnaire;

/** Several courses can be open, each with a page of its own. One of them asks. */
const question = { isOpen: false };

/** Waits for the moment in which to ask what the learner thinks of the catalogue. */
export function CatalogFeedback() {
  const store = useStore<RootState>();
  const [isWanted, setWanted] = useState(false);
  const [isShown, setShown] = useState(false);
  const show = useEffectEvent(() => {
    // As things stand now: the registration itself has counted only a moment ago.
    if (question.isOpen || !isWantedSelector(store.getState())) return;
    question.isOpen = true;
    setWanted(true);
    setShown(true);
  });
  useEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.SHOW_FEEDBACK, () => show());
    return () => EventBus.remove(subscription);
  }, []);

  useEffect(() => {
    if (!isShown) return;
    return () => {
      question.isOpen = false;
    };
  }, [isShown]);

  const Questionnaire = useLoaded(isWanted, loadQuestionnaire, () => {
    setWanted(false);
    setShown(false);
  });
  return Questionnaire ? <Questionnaire show={isShown} onClose={() => setShown(false)} /> : null;
}
