import type { UnknownAction } from '@reduxjs/toolkit';
import { storeFrontUrl, storeJwtTokens } from '@/modules/authentication/actions';
import { jwtTokenSelector } from '@/modules/authentication/selectors/session';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { watchEvery } from '@/modules/workflows/watchers';
import { createTimeout } from '@/utils/createTimeout';
import { fetchStep, setDoneOfflineStep, storeStepOffline, storeSteps, tryCacheStep } from '../actions';
import { getStepFlag } from '../constants';
import { stepSelector } from '../selectors/record';
import { initStepTracking, stopStepTracking } from '../trackingActions';
import { noteLaunch } from '../visits';
import { stepsSagas } from '.';

const [POSTURE, NIGHT_WORK, CRANES] = [109, 110, 171];
const [CHAIR, DESK, LIVE_TALK] = [1091, 1092, 1103];
/** The platform signs each opening of the first. The address of the other has a token. */
const [LOAD_CHART, SHIFT_PLANNER] = [1713, 1715];
const DETAIL = '/mw/trainings/Training/getTrainingViewStepDetails';

const platform = prepareTestPlatform();
let session: TestSession;
/** The steps whose time is counted from now on. */
let tracked: unknown[];

const listen = watchEvery(initStepTracking, ({ payload }) => {
  tracked.push(payload.stepId);
});

beforeEach(async () => {
  tracked = [];
  session = await startTestSession([...stepsSagas, listen]);
});

const flag = (stepId: number, name: Parameters<typeof getStepFlag>[1]) =>
  flagSelector(session.store.getState(), getStepFlag(stepId, name));

/** Sends the actions at once, and waits until the step is no longer loading. */
async function run(stepId: number, ...actions: UnknownAction[]): Promise<void> {
  for (const action of actions) session.store.dispatch(action);
  while (flag(stepId, 'LOADING') !== false) await createTimeout(5);
  await createTimeout(30);
}

const countDetails = async (stepId: number) =>
  (await platform.requests()).filter(({ path }) => path.endsWith(`/${stepId}`) && path.startsWith(DETAIL)).length;

test('an opened step is stored and counted, and the next one only made ready', async () => {
  await run(CHAIR, fetchStep(POSTURE, CHAIR, true));
  await run(DESK);
  expect(stepSelector(session.store.getState(), CHAIR)).toMatchObject({
    content: { stepType: 'text', stepTitle: 'Chair' },
    nav: { prev: null, next: { type: 'step', elemId: DESK, elemName: 'Desk' } },
  });
  expect(stepSelector(session.store.getState(), DESK)?.content).toBeDefined();
  expect(tracked).toEqual([CHAIR]);

  // Stored a moment ago.
  await run(DESK, tryCacheStep(DESK, POSTURE));
  expect(await countDetails(DESK)).toBe(1);
});

test('a step that is opened while it is made ready is fetched once, and counted', async () => {
  await run(DESK, tryCacheStep(DESK, POSTURE), fetchStep(POSTURE, DESK, false));
  expect([tracked, await countDetails(DESK)]).toEqual([[DESK], 1]);
});

test('a step that could not be made ready is fetched when it is opened', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await platform.addFault({ method: 'GET', path: `${DETAIL}/${POSTURE}/${DESK}`, status: 500 });
  session.store.dispatch(tryCacheStep(DESK, POSTURE));
  session.store.dispatch(fetchStep(POSTURE, DESK, false));
  while (tracked.length === 0) await createTimeout(5);
  expect(stepSelector(session.store.getState(), DESK)?.content).toBeDefined();
});

test('a tool of another day that could not be made ready anew is fetched when it is opened', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await run(LOAD_CHART, fetchStep(CRANES, LOAD_CHART, false));
  session.store.dispatch(storeSteps({ [LOAD_CHART]: { lastFetchDate: 1 } }));
  await platform.addFault({ method: 'GET', path: `${DETAIL}/${CRANES}/${LOAD_CHART}`, status: 503 });
  for (const open of [tryCacheStep(LOAD_CHART, CRANES), fetchStep(CRANES, LOAD_CHART, false)]) {
    session.store.dispatch(open);
  }
  await until(() => Number(stepSelector(session.store.getState(), LOAD_CHART)?.lastFetchDate) > 1);
});

test('a step that was left before its answer came is stored, and nothing else', async () => {
  await run(CHAIR, fetchStep(POSTURE, CHAIR, true), stopStepTracking(CHAIR));
  expect(stepSelector(session.store.getState(), CHAIR)?.content).toBeDefined();
  expect([tracked, await countDetails(DESK)]).toEqual([[], 0]);
});

test('the learner can go past a step that cannot be shown', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await run(LIVE_TALK, tryCacheStep(LIVE_TALK, NIGHT_WORK));
  session.store.dispatch(fetchStep(NIGHT_WORK, LIVE_TALK, true));
  expect(flag(LIVE_TALK, 'LOADING')).toBe(true);
  await run(LIVE_TALK);
  expect([flag(LIVE_TALK, 'ERROR'), flag(LIVE_TALK, 'INVALID_TYPE')]).toEqual([true, true]);
  expect(stepSelector(session.store.getState(), LIVE_TALK)?.nav?.prev?.elemName).toBe('Sleep');
});

test.each([
  ['withdrawn', 404, true],
  ['hidden by a platform under repair', 503, false],
])('whether a step that is %s can be had later is told', async (_, status, isUnavailable) => {
  await platform.addFault({ method: 'GET', path: `${DETAIL}/${POSTURE}/${CHAIR}`, status });
  await run(CHAIR, fetchStep(POSTURE, CHAIR, false));
  expect([flag(CHAIR, 'ERROR'), flag(CHAIR, 'UNAVAILABLE')]).toEqual([true, isUnavailable]);
});

test.each([
  ['the network goes with the press', { drop: 'before' as const }],
  ['the platform is under repair', { status: 503 }],
])('what shows already stays and counts, although %s', async (_, fault) => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await run(DESK, tryCacheStep(DESK, POSTURE));
  await platform.addFault({ method: 'GET', path: `${DETAIL}/${POSTURE}/${DESK}`, ...fault });
  await run(DESK, storeFlag(getStepFlag(DESK, 'LOADING'), undefined), fetchStep(POSTURE, DESK, false));
  expect([flag(DESK, 'ERROR'), tracked]).toEqual([false, [DESK]]);
});

test('a tool that has to be opened anew does not stay, when the platform is under repair', async () => {
  await run(LOAD_CHART, fetchStep(CRANES, LOAD_CHART, false));
  await platform.addFault({ method: 'GET', path: `${DETAIL}/${CRANES}/${LOAD_CHART}`, status: 503, times: 2 });
  // It was made ready a moment ago, and the learner may be at work in it.
  await run(LOAD_CHART, fetchStep(CRANES, LOAD_CHART, false));
  expect(flag(LOAD_CHART, 'ERROR')).toBe(false);
  noteLaunch();
  await run(LOAD_CHART, fetchStep(CRANES, LOAD_CHART, false));
  expect(flag(LOAD_CHART, 'ERROR')).toBe(true);
});

test('a tool whose address carries the token of the mobile API gets one that works', async () => {
  session.store.dispatch(storeFrontUrl(platform.url));
  session.store.dispatch(storeJwtTokens({ accessToken: 'outdated', refreshToken: null }));
  await run(SHIFT_PLANNER, fetchStep(CRANES, SHIFT_PLANNER, false));
  expect(jwtTokenSelector(session.store.getState())).not.toBe('outdated');
});

test('a text that was made ready counts, however soon the learner goes on', async () => {
  await run(DESK, tryCacheStep(DESK, POSTURE));
  session.store.dispatch(fetchStep(POSTURE, DESK, true));
  session.store.dispatch(stopStepTracking(DESK));
  expect(tracked).toEqual([DESK]);
});

test('nobody waits for a step any longer when the network is lost', async () => {
  await run(CHAIR, fetchStep(POSTURE, CHAIR, false), storeStepOffline(CHAIR, 'terminated'));
  for (const stepId of [CHAIR, DESK]) {
    await platform.addFault({ method: 'GET', path: `${DETAIL}/${POSTURE}/${stepId}`, delay: 60_000 });
    session.store.dispatch(fetchStep(POSTURE, stepId, false));
  }
  session.store.dispatch(storeConnectionState(false));
  expect([new Set(tracked), flag(CHAIR, 'ERROR')]).toEqual([new Set([CHAIR]), false]);
  expect([flag(DESK, 'LOADING'), flag(DESK, 'ERROR')]).toEqual([false, true]);
});

test('without a network only what is on the device opens, or what waits to be sent', async () => {
  await run(CHAIR, fetchStep(POSTURE, CHAIR, false));
  session.store.dispatch(storeConnectionState(false));
  await run(CHAIR, fetchStep(POSTURE, CHAIR, false));
  expect(flag(CHAIR, 'ERROR')).toBe(true);
  await run(CHAIR, setDoneOfflineStep(CHAIR, true), fetchStep(POSTURE, CHAIR, false));
  expect([flag(CHAIR, 'ERROR'), tracked]).toEqual([false, [CHAIR, CHAIR]]);
});
