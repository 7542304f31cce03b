import {
  ACTION_FINISHED,
  ACTION_STARTED,
  ACTION_SUBSCRIBED,
  ACTION_VIEWED,
  FEEDBACK_TARGETS,
  MODEL_FEEDBACK,
  TIMES_NUMBER,
} from '@/modules/actionHistory/constants';
import {
  actionsHistoryFeedbackSelector,
  doesUserCompleteFeedbackAction,
  isActionsHistoryCheckViewedGenerator,
  showFeedbackSelector,
} from '@/modules/actionHistory/selectors';
import { isConnectedSelector } from '@/modules/connection/selectors';
import type { FirstState } from '@/store/current';

export type FeedbackSubject = 'global' | 'community' | 'boost' | 'training' | 'catalog';

/** Counts that somebody was asked. */
export const VIEWED_TARGETS: Record<FeedbackSubject, string> = {
  global: FEEDBACK_TARGETS.TARGET_FEEDBACK_GLOBAL_SATISFACTION,
  community: FEEDBACK_TARGETS.TARGET_FEEDBACK_COMMUNITY,
  boost: FEEDBACK_TARGETS.TARGET_FEEDBACK_BOOST,
  training: FEEDBACK_TARGETS.TARGET_FEEDBACK_TRAINING,
  catalog: FEEDBACK_TARGETS.TARGET_FEEDBACK_CATALOG,
};

const { TARGET_LEARNER_SESSION, TARGET_LEARNER_COMMUNITY, TARGET_LEARNER_COURSE } = FEEDBACK_TARGETS;

/** Whether the learner knows enough to be asked. */
const EXPERIENCE: Record<FeedbackSubject, (state: FirstState) => boolean> = {
  global: doesUserCompleteFeedbackAction(TARGET_LEARNER_SESSION, ACTION_STARTED, TIMES_NUMBER.LEARNER_SESSION),
  community: doesUserCompleteFeedbackAction(TARGET_LEARNER_COMMUNITY, ACTION_VIEWED, TIMES_NUMBER.LEARNER_COMMUNITY),
  // The boosts are counted elsewhere: their screen knows when to ask.
  boost: (state) => actionsHistoryFeedbackSelector(state) !== undefined,
  training: doesUserCompleteFeedbackAction(TARGET_LEARNER_COURSE, ACTION_FINISHED, 1),
  catalog: doesUserCompleteFeedbackAction(TARGET_LEARNER_COURSE, ACTION_SUBSCRIBED, 1),
};

const isSetSelector = isActionsHistoryCheckViewedGenerator(MODEL_FEEDBACK);

/** Each questionnaire is offered once, and in one session no more than one of them. */
export const isFeedbackDueSelector = (state: FirstState, about: FeedbackSubject): boolean =>
  isConnectedSelector(state) &&
  showFeedbackSelector(state) &&
  EXPERIENCE[about](state) &&
  !isSetSelector(state, `${VIEWED_TARGETS[about]}_${ACTION_VIEWED}`);
