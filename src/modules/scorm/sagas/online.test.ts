import { tokensSelector } from '@/modules/authentication/selectors/session';
import { initSocketIO } from '@/modules/authentication/signals';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { online } from '@/modules/offlineQueue/actions';
import { hurrySender } from '@/modules/outbox/actions';
import { storeStepOffline } from '@/modules/steps/actions';
import { stepDownloadStateSelector } from '@/modules/steps/selectors/record';
import { updateTrainingViewDetails } from '@/modules/trainings/sharedSagas';
import { watchEvery } from '@/modules/workflows/watchers';
import { launchRecord } from '@/platform/launch';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  saveOnlineProgress,
  saveOnlineProgressSkipped,
  scormUIOnlineError,
  scormUIOnlineSuccess,
  sendOnlineData,
  sendOnlineUI,
  setupOnlineScorm,
  setupServer,
  stopServer,
  storeOfflineData,
  storeScormData,
} from '../actions';
import { scormItemByPropsSelector } from '../selectors';
import { fetchScormData } from '../sharedSagas';
import { onlineSagas } from './online';
import { progressSagas } from './progress';

const [COURSE, HAND_SIGNALS] = [171, 1711];

const platform = prepareTestPlatform();
let session: TestSession;
let outcomes: string[];

const note = ({ type }: { type: string }) => void outcomes.push(type);

beforeAll(() => {
  launchRecord.build.CLOUD_URL = `${platform.url}/cloud`;
});
beforeEach(async () => {
  jest.spyOn(console, 'log').mockReturnValue();
  jest.spyOn(NavigationService, 'goBack').mockReturnValue();
  jest.spyOn(ToastsService, 'showError').mockReturnValue();
  outcomes = [];
  const notes = watchEvery([scormUIOnlineError, scormUIOnlineSuccess], note);
  session = await startTestSession([...onlineSagas, ...progressSagas, notes]);
});
afterEach(() => jest.restoreAllMocks());

const callsTo = async (path: string) => (await platform.requests()).filter((request) => request.path.includes(path));

/** The learner's state of the package, which the player's page begins. */
async function openPlayer(): Promise<number | string> {
  const { accessToken } = tokensSelector(session.store.getState());
  const query = new URLSearchParams({
    token: accessToken ?? '',
    deepLinkRedirectUri: 'tarvion://tarvion/Scorm/mobile',
  });
  expect((await fetch(`${platform.url}/Mobile/scorm/${COURSE}/${HAND_SIGNALS}?${query}`)).status).toBe(200);
  return Object(await session.run(() => fetchScormData(HAND_SIGNALS))).userstepstateId;
}

test.each([
  [
    { state: 'completed', success: false },
    { scormtype: '12', state: 'completed', success: 'false', score: 'null' },
  ],
  [
    { scormtype: '2004', score: 75 },
    { scormtype: '2004', state: '', success: '', score: '75' },
  ],
  [{ state: 'failed&success=true' }, { scormtype: '12', state: 'failed&success=true', success: '', score: 'null' }],
])('the state %j arrives as it was meant', async (state, form) => {
  session.store.dispatch(sendOnlineUI(await openPlayer(), state, COURSE));
  await until(() => outcomes.length > 0);
  expect(outcomes).toEqual([scormUIOnlineSuccess.type]);
  expect(await callsTo('putUserScormState')).toMatchObject([{ method: 'PUT', body: form }]);
});

test.each([
  ['../55', { state: 'completed' }],
  [undefined, { state: 'completed' }],
  [55, undefined],
])('for the id %p with the state %j nothing is sent, and that is a failure', async (id, state) => {
  session.store.dispatch(sendOnlineUI(id, state, COURSE));
  await until(() => outcomes.length > 0);
  expect(outcomes).toEqual([scormUIOnlineError.type]);
  expect(await callsTo('putUserScormState')).toEqual([]);
});

test('five failures of one visit close the player, whatever succeeds between them, but none without a network', () => {
  const { dispatch } = session.store;
  const fail = (times: number) => {
    for (let time = 0; time < times; time += 1) dispatch(scormUIOnlineError());
  };
  const place = { isInView: false };
  jest.spyOn(NavigationService, 'rememberPlace').mockReturnValue(() => place.isInView);
  dispatch(setupOnlineScorm());
  fail(4);
  dispatch(saveOnlineProgressSkipped());
  fail(1);
  dispatch(setupOnlineScorm());
  fail(4);
  dispatch(scormUIOnlineSuccess());
  dispatch(storeConnectionState(false));
  fail(5);
  dispatch(storeConnectionState(true));
  expect(NavigationService.goBack).not.toHaveBeenCalled();

  // Going back waits until no other page lies above the player.
  fail(3);
  expect(NavigationService.goBack).not.toHaveBeenCalled();
  place.isInView = true;
  fail(1);
  expect(NavigationService.goBack).toHaveBeenCalledTimes(1);
  expect(ToastsService.showError).toHaveBeenCalledWith('No internet connection');
});

const copyNow = () => scormItemByPropsSelector(session.store.getState(), { stepId: HAND_SIGNALS });

/** A package that was downloaded, with a copy that is older than what the platform has. */
function download(userstepstateId: number | string) {
  session.store.dispatch(storeStepOffline(HAND_SIGNALS, 'terminated'));
  session.store.dispatch(storeScormData(HAND_SIGNALS, userstepstateId, { 'cmi.core.lesson_location': '1' }));
}

test('a state never overtakes the one before, and one that is told again meanwhile goes once', async () => {
  const id = await openPlayer();
  const path = `/mw/scormitems/putUserScormState/${id}`;
  await platform.addFault({ method: 'PUT', path, delay: 300, drop: 'after' });
  const tell = (state: string) => session.store.dispatch(sendOnlineUI(id, { state }, undefined));
  tell('incomplete');
  await until(async () => (await callsTo(path)).length === 1);
  for (const state of ['browsed', 'browsed', 'completed', 'browsed']) tell(state);
  await until(() => outcomes.length === 3);

  const calls = await callsTo(path);
  expect(calls.map(({ body }) => Object(body).state)).toEqual(['incomplete', 'completed', 'browsed']);
  expect(outcomes).toEqual([scormUIOnlineError.type, scormUIOnlineSuccess.type, scormUIOnlineSuccess.type]);
});

test('the copy on the device follows the learner’s steps, and needs no call for each of them', async () => {
  const id = await openPlayer();
  download(id);
  const before = (await callsTo('getFromIdstep')).length;
  await platform.addFault({ method: 'GET', path: `/mw/scormdatas/getFromIdstep/${HAND_SIGNALS}`, delay: 500 });
  for (let score = 0; score < 5; score += 1) session.store.dispatch(sendOnlineUI(id, { score }, undefined));
  await until(() => outcomes.length === 5 && Object.keys(copyNow()?.data ?? {}).length === 0);
  await until(async () => (await callsTo('getFromIdstep')).length > before);
  expect((await callsTo('getFromIdstep')).length - before).toBeLessThan(5);
});

test('the copy on the device follows, although the platform is busy for a moment', async () => {
  const id = await openPlayer();
  download(id);
  await platform.addFault({ method: 'PUT', path: `/mw/scormitems/putUserScormState/${id}`, status: 500 });
  await platform.addFault({ method: 'GET', path: `/mw/scormdatas/getFromIdstep/${HAND_SIGNALS}`, status: 500 });
  session.store.dispatch(sendOnlineUI(id, {}, COURSE));
  await until(() => Object.keys(copyNow()?.data ?? {}).length === 0);
});

test('a copy of which the platform tells nothing does not hold up the others', async () => {
  const [broken, count] = [1, 5];
  session.store.dispatch(storeStepOffline(broken, 'terminated'));
  session.store.dispatch(storeScormData(broken, count, {}));
  await platform.addFault({ method: 'GET', path: `/mw/scormdatas/getFromIdstep/${broken}`, status: 500, times: 9 });
  download(await openPlayer());
  session.store.dispatch(online());
  const start = Date.now();
  await until(() => Object.keys(copyNow()?.data ?? {}).length === 0);
  expect(Date.now() - start).toBeLessThan(5000);
});

test.each([initSocketIO(), hurrySender(), online()])(
  'with $type copies hear of other devices, and none goes',
  async (signal) => {
    const readLocation = () => copyNow()?.data['cmi.core.lesson_location'];
    const id = await openPlayer();
    download(id);
    session.store.dispatch(signal);
    await until(() => readLocation() === undefined);

    // Where the platform has begun a new count.
    download(99);
    const count = (await callsTo('getFromIdstep')).length;
    session.store.dispatch(signal);
    await until(async () => (await callsTo('getFromIdstep')).length > count);
    // Its answer comes behind the other one.
    await session.run(() => fetchScormData(HAND_SIGNALS));
    expect(readLocation()).toBe('1');
  },
);

test.each([
  ['is recorded', storeOfflineData(HAND_SIGNALS, { 'cmi.core.lesson_location': '3' }), 'the same count'],
  ['is recorded', storeOfflineData(HAND_SIGNALS, { 'cmi.core.lesson_location': '3' }), 'a new count'],
  ['is opened', setupServer(HAND_SIGNALS), 'the same count'],
  ['is opened', setupServer(HAND_SIGNALS), 'a new count'],
])('what %s on the device meanwhile outlives a late answer of the platform (%#)', async (_, use, count) => {
  const id = await openPlayer();
  download(count === 'a new count' ? 99 : id);
  const path = `/mw/scormdatas/getFromIdstep/${HAND_SIGNALS}`;
  await platform.addFault({ method: 'GET', path, delay: 300 });
  const before = (await callsTo(path)).length;
  session.store.dispatch(saveOnlineProgress(undefined, COURSE, HAND_SIGNALS));
  await until(async () => (await callsTo(path)).length > before);
  session.store.dispatch(use);
  const copy = copyNow();
  await createTimeout(600);
  expect(copyNow()).toEqual(copy);
  expect(copy?.data).toEqual({ 'cmi.core.lesson_location': '1' });
  session.store.dispatch(stopServer());
});

test('after a visit, the copy on the device goes on from what the platform has', async () => {
  const id = await openPlayer();
  const { dispatch, getState } = session.store;
  const view = { stepId: HAND_SIGNALS };
  const leave = () => new Promise<void>((resolve) => void dispatch(saveOnlineProgress(resolve, COURSE, HAND_SIGNALS)));
  await session.run(() => updateTrainingViewDetails(COURSE));
  dispatch(storeStepOffline(HAND_SIGNALS, 'terminated'));

  dispatch(storeScormData(HAND_SIGNALS, String(id), { 'cmi.core.lesson_location': '1' }));
  await leave();
  await until(() => Object.keys(scormItemByPropsSelector(getState(), view)?.data ?? {}).length === 0);
  expect(stepDownloadStateSelector(getState(), HAND_SIGNALS)).toBe('terminated');

  // Somebody has reset the learner's progress there.
  dispatch(storeScormData(HAND_SIGNALS, 99, {}));
  await leave();
  await until(() => scormItemByPropsSelector(getState(), view) === undefined);
  expect(stepDownloadStateSelector(getState(), HAND_SIGNALS)).toBeUndefined();
});

test('what the page has to say to others is published to its topic', async () => {
  session.store.dispatch(sendOnlineData('arn:aws:sns:eu-west-1:1:progress', '{"a": "é & b"}'));
  await until(async () => (await platform.reports()).messages.length > 0);
  expect((await platform.reports()).messages).toEqual([
    { topic: 'arn:aws:sns:eu-west-1:1:progress', message: '{"a": "é & b"}' },
  ]);
});
