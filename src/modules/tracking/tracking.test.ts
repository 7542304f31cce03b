import type { UnknownAction } from '@reduxjs/toolkit';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeEnv } from '@/modules/environment/actions';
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
import { storeStep, storeSteps } from '@/modules/steps/actions';
import {
  failedTrackingTime,
  initStepTracking,
  sendStepData,
  sendUserstepstate,
  startSessionTimeTracking,
  stopSessionTimeTracking,
  stopStepTracking,
  updateSessionTime,
  updateUserstepstate,
} from '@/modules/steps/trackingActions';
import type { StepContent, StepType } from '@/modules/steps/types';
import { updateTrainingViewDetails } from '@/modules/trainings/sharedSagas';
import { watchEvery } from '@/modules/workflows/watchers';
import { createOutboxWorkflows } from '@/store/testStore';
import { createTimeout } from '@/utils/createTimeout';
import { trackingSagas } from './sagas';
import { wasStepOpenedSelector } from './selectors';
import { fakeIntervals } from './testIntervals';

/** Some of its steps want a minimum of time. */
const TRAINING = 108;
const STEP = 1082;
const STATE = `/mw/userstepstates/UniqueUSS/${STEP}`;
const DATA = `/mw/stepdatas/addStepData/${STEP}`;
const TIME = '/prod/send';
const TIME_REPORT = { idstep: STEP, iduser: 7, referer: 'mobile', device: 'mobile' };

const platform = prepareTestPlatform();
let session: TestSession;
let intervals: ReturnType<typeof fakeIntervals>;
let socketStarts: UnknownAction[];

const dispatch = (...actions: UnknownAction[]) => actions.forEach((action) => void session.store.dispatch(action));
const step = () => session.store.getState().steps.items[STEP];
const waiting = () => ownRecordsSelector(session.store.getState()).map(({ type }) => type);

/** Bodies of what was sent there. */
const sent = async (path: string, method = 'POST') =>
  (await platform.requests())
    .filter((request) => request.path === path && request.method === method)
    .map(({ body }) => body);

const settings = (mytrainings: object, feature = {}) =>
  storeCompanyInfos({}, {}, {}, {}, { mytrainings: { ...mytrainings }, feature }, {});

beforeEach(async () => {
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  socketStarts = [];
  const listen = watchEvery('socketio/start-session-time-tracking-with-socket', (action: UnknownAction) => {
    socketStarts.push(action);
  });
  session = await startTestSession([...(await createOutboxWorkflows()), ...trackingSagas, listen]);
  dispatch(storeProfile({ id: 7 }), settings({ enable_min_time: true }));
  await session.run(() => updateTrainingViewDetails(TRAINING));
  intervals = fakeIntervals();
});
afterEach(() => {
  dispatch(stopSessionTimeTracking());
  jest.useRealTimers();
});

const COMMON = { stepTitle: '', trainingStepDescription: '' };
const textOf = (elapsedTime = 0): StepContent => ({ ...COMMON, stepType: 'text', elapsedTime });
const filmOf = (type: string): StepContent => ({ ...COMMON, stepType: 'video', elapsedTime: 0, type });

test.each<[string, StepType, StepContent, number, string | undefined, number]>([
  ['a text', 'text', textOf(), 0, 'success', 1],
  ['a text with time left to spend', 'text', textOf(59), 1, 'pending', 1],
  ['a text whose time was spent before', 'text', textOf(60), 1, 'success', 1],
  ['a tool of somebody else', 'LtiProvider', textOf(), 0, 'pending', 1],
  ['a film that counts at its end', 'video', filmOf('upload'), 0, 'pending', 0],
  ['a film of another site', 'video', filmOf('embed'), 0, 'success', 0],
  ['a quiz', 'quiz', textOf(), 0, undefined, 0],
])('%s is reported when it opens', async (_, type, content, minSpendingDuration, state, timers) => {
  dispatch(settings({ enable_min_time: true, validated: true }));
  dispatch(storeStep(STEP, undefined, content), storeSteps({ [STEP]: { type, minSpendingDuration } }));
  const open = initStepTracking(TRAINING, STEP, type);
  dispatch(open, open);
  expect(intervals.count()).toBe(timers);

  await until(async () => (await sent(DATA)).length > 0 && (!state || (await sent(STATE)).length > 0));
  expect(await sent(DATA)).toEqual([{ name: 'training.step.activity', value: 'viewSmartphone' }]);
  const date = expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
  expect(await sent(STATE)).toEqual(state ? [{ state, date }] : []);
  if (state) await until(() => step()?.status === state);
});

test.each<[string, string | undefined, string, unknown]>([
  ['was not reported before', undefined, 'POST', { state: 'success' }],
  ['was reported as begun', 'pending', 'PUT', { state: 'success' }],
])('a step that %s is done when its time is spent', async (_, state, method, body) => {
  if (state) {
    dispatch(storeStep(STEP, undefined, textOf()), storeSteps({ [STEP]: { type: 'text', minSpendingDuration: 1 } }));
    dispatch(sendUserstepstate(STEP, 'text', TRAINING));
    await until(() => step()?.status === state);
  }
  dispatch(updateUserstepstate(STEP, 'text', TRAINING), updateUserstepstate(STEP, 'text', TRAINING, true));
  await until(() => step()?.status === 'success');
  const reports = (await platform.requests()).filter(({ path }) => path.startsWith('/mw/userstepstates/'));
  expect(reports.slice(state ? 1 : 0)).toMatchObject([{ method: 'GET' }, { method, body }]);
});

describe('the time spent on a step', () => {
  const start = startSessionTimeTracking(STEP, TRAINING);
  const failures = () => session.store.getState().tracking.failed ?? {};

  test('is reported every ten seconds, once, until it stops or the step closes', async () => {
    dispatch(start, start);
    intervals.pass(9);
    expect(await sent(TIME)).toEqual([]);
    intervals.pass(11);
    // The step before closes late.
    dispatch(stopStepTracking(1081));
    intervals.pass(10);
    await until(async () => (await sent(TIME)).length === 3);
    expect((await sent(TIME))[0]).toEqual(TIME_REPORT);

    for (const end of [stopStepTracking(STEP), stopSessionTimeTracking()]) {
      dispatch(end);
      expect(intervals.count()).toBe(0);
      dispatch(start);
      expect(intervals.count()).toBe(1);
    }
  });

  test('goes over a socket where the company wants it', () => {
    dispatch(start, settings({}, { use_new_update_session_time: true }), start);
    expect(intervals.count()).toBe(0);
    expect(socketStarts).toMatchObject([{ payload: { stepId: STEP, trainingId: TRAINING } }]);
  });

  test('goes to the middleware where there is no address for it', async () => {
    dispatch(storeEnv('support-aws'), updateSessionTime(STEP));
    await until(async () => (await sent(`/mw/stepdatas/updateSessionTime/${STEP}`)).length === 1);
    expect(await sent(TIME)).toEqual([]);
  });

  test.each([
    [1, 0, 2],
    [3, 0, 3],
    // A replay can have counted some before.
    [3, 4, 1],
  ])('is tried again: %i failures, after %i others', async (times, before, tries) => {
    await platform.addFault({ method: 'POST', path: TIME, times, status: 500, body: {} });
    for (let count = 0; count < before; count++) dispatch(failedTrackingTime(STEP));
    dispatch(updateSessionTime(STEP));
    await until(async () => (await sent(TIME)).length === tries && Object.keys(failures()).length === 0);
    await createTimeout(50);
    expect(await sent(TIME)).toHaveLength(tries);
  });
});

test.each([
  ['is cut off', { drop: 'before' as const }, ['SEND_STEP_DATA']],
  ['is refused', { status: 404, body: {} }, []],
])('a report that %s', async (_, fault, kept) => {
  await platform.addFault({ method: 'POST', path: DATA, ...fault });
  dispatch(sendStepData(STEP, 'training.step.activity', 'play'));
  await until(async () => (await sent(DATA)).length === 1);
  await createTimeout(50);
  expect(waiting()).toEqual(kept);

  goOnline();
  await until(() => waiting().length === 0);
  expect(await sent(DATA)).toHaveLength(1 + kept.length);
});

test('a step that was opened without a network is reported when there is one', async () => {
  dispatch(storeStep(STEP, undefined, textOf(60)));
  goOffline();
  dispatch(initStepTracking(TRAINING, STEP, 'text'));
  intervals.pass(45);
  expect(step()?.status).toBe('pending');
  expect(waiting()).toEqual(['SEND_USERSTEPSTATE', 'SEND_STEP_DATA', 'UPDATE_SESSION_TIME']);

  dispatch(updateUserstepstate(STEP, 'text', TRAINING, true), storeSteps({ [STEP]: { minSpendingDuration: 9 } }));
  const loads = async () => (await sent(`/mw/trainings/Training/getTrainingViewDetails/${TRAINING}`, 'GET')).length;
  const before = await loads();

  goOnline();
  await until(() => step()?.status === 'success');
  // The state as it was when the step was opened. The platform has it already when the end arrives.
  expect(await sent(STATE)).toMatchObject([{ state: 'success' }, { state: 'success' }]);
  expect([(await sent(DATA)).length, await sent(TIME)]).toEqual([1, Array(4).fill(TIME_REPORT)]);
  expect((await loads()) - before).toBe(1);
  expect(wasStepOpenedSelector(session.store.getState(), STEP)).toBe(true);
});
