import { setConnectionState } from '@/modules/connection/actions';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { createOutboxWorkflows } from '@/store/testStore';
import { createTimeout } from '@/utils/createTimeout';
import { connectionSagas } from '../connection/sagas';
import { changeTargetActionHistory, storeActionHistory, toggleShowFeedback, updateActionsHistory } from './actions';
import { formatActionsHistory } from './formatters';
import { actionsHistorySagas, updateActionsHistorySaga } from './sagas';
import {
  actionsHistoryByPropGenerator,
  doesUserCompleteFeedbackAction,
  isActionsHistoryCheckViewedGenerator,
  productTourForHomeSectionsSelector,
  showFeedbackSelector,
} from './selectors';

const HISTORY = { product_tour_community_viewed: 1, learner_session_started: '4', beta_tester_viewed: 1 };
const SESSION = updateActionsHistory('learner_session', 'started', 'feedback', 'feedback_global_satisfaction');
const RECORDING = { method: 'POST', path: '/mw/actionhistory' };

const platform = prepareTestPlatform();
let session: TestSession;

const getState = () => session.store.getState();
const sessionCount = () => actionsHistoryByPropGenerator('feedback')(getState(), 'learner_session_started');
const record = (action: typeof SESSION) => session.run(() => updateActionsHistorySaga(action));
const recorded = async () => (await platform.requests()).filter(({ path }) => path === RECORDING.path);

beforeEach(async () => {
  session = await startTestSession([...connectionSagas, ...actionsHistorySagas]);
  session.store.dispatch(storeActionHistory(formatActionsHistory(HISTORY)));
  session.store.dispatch(toggleShowFeedback(true));
});

test('the history is sorted by what it is about', () => {
  expect(formatActionsHistory(HISTORY)).toEqual({
    product_tour: { product_tour_community_viewed: 1 },
    feedback: { learner_session_started: '4' },
    general: { beta_tester_viewed: 1 },
  });
  expect(formatActionsHistory({ feedback_boost_main_viewed: 2 })).toEqual({
    feedback: { feedback_boost_main_viewed: 2 },
  });
  expect(formatActionsHistory(null)).toEqual({});
});

test('an action is counted by the platform, then here', async () => {
  session.store.dispatch(SESSION);
  while (sessionCount() === 4) await createTimeout(5);
  expect(sessionCount()).toBe(5);
  expect(await recorded()).toMatchObject([
    { body: { action: 'started', target: 'learner_session', referer: 'mobile' } },
  ]);
  expect(showFeedbackSelector(getState())).toBe(true);

  await record(updateActionsHistory('feedback_boost_main', 'viewed', 'feedback'));
  expect(showFeedbackSelector(getState())).toBe(false);
});

test('an action that the platform does not learn of is not counted', async () => {
  const error = jest.spyOn(console, 'error').mockReturnValue();
  await platform.addFault({ ...RECORDING, status: 500 });
  await record(SESSION);
  expect(error).toHaveBeenCalledWith('Error while updating information to actionsHistory', expect.any(String));

  session.store.dispatch(setConnectionState(false));
  await record(SESSION);
  session.store.dispatch(setConnectionState(true));
  session.store.dispatch(changeTargetActionHistory('feedback_global_satisfaction', 'viewed', 'feedback', true));
  await record(SESSION);

  expect(await recorded()).toHaveLength(1);
  expect(sessionCount()).toBe(4);
});

test('what was seen does not open again, and reaches the platform whenever there is a way', async () => {
  session = await startTestSession([...(await createOutboxWorkflows()), ...actionsHistorySagas]);
  const { dispatch } = session.store;
  const TOUR = 'product_tour_community';
  const see = () => dispatch(updateActionsHistory(TOUR, 'viewed', 'product_tour', TOUR));
  const isSeen = () => isActionsHistoryCheckViewedGenerator('product_tour')(getState(), `${TOUR}_viewed`);
  dispatch(storeProfile({ id: 7 }));

  goOffline();
  see();
  expect(isSeen()).toBe(true);
  // After another sign-in the app knows what the platform does.
  dispatch(storeActionHistory({}));
  expect(isSeen()).toBe(true);

  await platform.addFault({ ...RECORDING, status: 500 });
  goOnline();
  const unheard = () => ownRecordsSelector(getState());
  await until(async () => (await recorded()).length > 0);
  // The next try need not wait for its pause.
  goOnline();
  await until(() => unheard().length === 0);
  expect(await recorded()).toMatchObject([{}, { body: { action: 'viewed', target: TOUR } }]);
  expect(isSeen()).toBe(true);
});

test.each([
  ['4', true, true],
  ['0', false, false],
  [undefined, false, false],
])('a counter that holds %p', (count, isViewed, isDoneFourTimes) => {
  session.store.dispatch(storeActionHistory({ feedback: count ? { learner_session_started: count } : {} }));
  expect(isActionsHistoryCheckViewedGenerator('feedback')(getState(), 'learner_session_started')).toBe(isViewed);
  expect(doesUserCompleteFeedbackAction('learner_session', 'started', 4)(getState())).toBe(isDoneFourTimes);
});

test('the home screen explains the sections that were not explained yet', () => {
  const explain = (...targets: string[]) => {
    const counters = Object.fromEntries(targets.map((target) => [`product_tour_dashboard_${target}_viewed`, '1']));
    session.store.dispatch(storeActionHistory({ product_tour: counters }));
    return productTourForHomeSectionsSelector(getState());
  };
  expect(explain('navbar', 'goal')).toEqual({
    product_tour_dashboard_upcoming_session_viewed: false,
    product_tour_dashboard_training_viewed: false,
    product_tour_dashboard_learning_path_viewed: false,
    product_tour_dashboard_goal_viewed: true,
    isNavBarViewed: true,
    isReadyToDisplay: true,
  });
  const all = explain('upcoming_session', 'training', 'learning_path', 'goal');
  expect(all).toMatchObject({ isNavBarViewed: false, isReadyToDisplay: false });

  session.store.dispatch(storeActionHistory({}));
  expect(productTourForHomeSectionsSelector(getState())).toEqual({ isReadyToDisplay: false });
});
