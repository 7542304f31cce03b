import { storeActionHistory, toggleShowFeedback } from '@/modules/actionHistory/actions';
import type { Counters } from '@/modules/actionHistory/types';
import { storeConnectionState } from '@/modules/connection/actions';
import { startEmptyStore } from '@/store/testStore';
import { type FeedbackSubject, isFeedbackDueSelector } from './due';

test.each<[FeedbackSubject, Counters | undefined, boolean]>([
  ['global', { learner_session_started: 9 }, false],
  ['global', { learner_session_started: '10' }, true],
  ['global', { learner_session_started: 12, feedback_global_satisfaction_viewed: 1 }, false],
  ['community', { learner_community_viewed: 4 }, false],
  ['community', { learner_community_viewed: 5 }, true],
  ['boost', undefined, false],
  ['boost', {}, true],
  ['training', { learner_course_subscribed: 1 }, false],
  ['training', { learner_course_finished: 1, feedback_catalog_viewed: 1 }, true],
  ['catalog', { learner_course_subscribed: 1 }, true],
])('the questionnaire "%s" after %j: %s', async (about, feedback, expected) => {
  const { store } = await startEmptyStore();
  const isDue = () => isFeedbackDueSelector(store.getState(), about);
  store.dispatch(storeConnectionState(true));
  store.dispatch(toggleShowFeedback(true));
  store.dispatch(storeActionHistory({ feedback }));
  expect(isDue()).toBe(expected);

  store.dispatch(storeConnectionState(false));
  expect(isDue()).toBe(false);
  store.dispatch(storeConnectionState(true));
  // Another questionnaire has been closed.
  store.dispatch(toggleShowFeedback(false));
  expect(isDue()).toBe(false);
});
