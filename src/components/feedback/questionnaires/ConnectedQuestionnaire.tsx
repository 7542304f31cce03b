/*
 * Picks the questionnaire for a subject and ties it to the store. Opening it is recorded at once,
 * before any answer, while the owner decides through `show` when it opens and closes. The store
 * also tells whether to offer the beta test, and agreeing to that is dispatched from here.
 */
import { type ComponentType, useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { type FeedbackSubject, VIEWED_TARGETS } from '@/components/feedback/FeedbackRequest/due';
import { toggleShowFeedback, updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, GENERAL_TARGETS, MODEL_FEEDBACK, MODEL_GENERAL } from '@/modules/actionHistory/constants';
import { actionsHistoryGeneralSelector, isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import type { FirstState } from '@/store/current';
import {
  TRBoostFeedback,
  TRCatalogFeedback,
  TRCommunityFeedback,
  TRHomeGlobalFeedback,
  TRTrainingTrainingFeedback,
} from './questionnaires';
import type { QuestionnaireProps } from './types';

/**
 * Typed as a full record, so a new subject does not compile until it has a questionnaire.
 */
const QUESTIONNAIRES: Record<FeedbackSubject, ComponentType<QuestionnaireProps>> = {
  global: TRHomeGlobalFeedback,
  community: TRCommunityFeedback,
  boost: TRBoostFeedback,
  training: TRTrainingTrainingFeedback,
  catalog: TRCatalogFeedback,
};

const { BETA_TESTER } = GENERAL_TARGETS;
const isSetSelector = isActionsHistoryCheckViewedGenerator(MODEL_GENERAL);

/**
 * False while the general history is still undefined, so nobody is offered the test before it is
 * known whether they were marked already.
 */
const canBecomeTesterSelector = (state: FirstState): boolean =>
  actionsHistoryGeneralSelector(state) !== undefined && !isSetSelector(state, `${BETA_TESTER}_${ACTION_VIEWED}`);

interface ConnectedQuestionnaireProps {
  about: FeedbackSubject;
  show: boolean;
  onClose: () => void;
}

/** The platform learns that somebody was asked, and who wants to try new things. It never learns an answer. */
export function ConnectedQuestionnaire({ about, show, onClose }: ConnectedQuestionnaireProps) {
  const dispatch = useDispatch();
  const canBecomeTester = useSelector(canBecomeTesterSelector);

  // Already now: while this one is being answered, another tab would ask as well, or this one once more after a reload.
  useEffect(() => {
    // Closing records nothing. Drawing again with the same values does not repeat the record, but
    // a new `about` while open makes one for that subject.
    if (!show) return;
    dispatch(toggleShowFeedback(false));
    dispatch(updateActionsHistory(VIEWED_TARGETS[about], ACTION_VIEWED, MODEL_FEEDBACK));
  }, [show, about, dispatch]);

  const Questionnaire = QUESTIONNAIRES[about];
  return (
    <Questionnaire
      show={show}
      onClose={onClose}
      showBetaTester={canBecomeTester}
      updateBetaTesterAction={() =>
        dispatch(updateActionsHistory(BETA_TESTER, ACTION_VIEWED, MODEL_GENERAL, BETA_TESTER))
      }
    />
  );
}
