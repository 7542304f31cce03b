/*
 * Runs the sagas for progress and the outbox against a test platform that can drop, delay or
 * refuse calls. Each test records values as a package would, saves, and switches the network or
 * the faults. It then compares the minutes of each sync with the copy that the platform ends up
 * with. The two differ on purpose: a repeated call shows twice among the minutes, but may count
 * once in the copy. Saving and sending run on their own, so the tests wait for a state of the
 * outbox before they go on.
 */
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { online } from '@/modules/offlineQueue/actions';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { storeSteps } from '@/modules/steps/actions';
import { stepDownloadStateSelector } from '@/modules/steps/selectors/record';
import { tabs } from '@/platform/tabs';
import { NotificationsService } from '@/services/NotificationsService';
import { createOutboxWorkflows } from '@/store/testStore';
import { toFormData } from '@/utils/formData';
import { sendToMiddleware } from '../AuthenticatedCallLegacy';
import {
  resetProgressScormSync,
  resetScormById,
  saveOfflineProgress,
  sendOnlineUI,
  setupServer,
  stopServer,
  storeArrivedProgress,
  storeOfflineData,
  storeScormData,
} from './actions';
import { FLAGS } from './constants';
import { onlineSagas } from './sagas/online';
import { progressSagas } from './sagas/progress';
import { scormItemByPropsSelector } from './selectors';
import { deliverProgress, fetchScormData } from './sharedSagas';

/**
 * The training, and its step that has the package.
 */
const [CRANES, HANDS] = [171, 1711];

const platform = prepareTestPlatform();
let session: TestSession;
/**
 * Known only once the platform has made the state, so faults for its address are added within the
 * tests.
 */
let stateId: number;
/**
 * Replaced, while the two spies on the tabs below still call through.
 */
const notify = jest.spyOn(NotificationsService, 'createAndDisplayNotification').mockResolvedValue();
const listen = jest.spyOn(tabs, 'listen');
const tell = jest.spyOn(tabs, 'tell');

const dispatch = (...actions: Parameters<typeof session.store.dispatch>[0][]) =>
  actions.forEach((action) => void session.store.dispatch(action));
const itemNow = () => scormItemByPropsSelector(session.store.getState(), { stepId: HANDS });
const waiting = () => ownRecordsSelector(session.store.getState());
/**
 * Object() turns a missing answer into an empty object, so the result is undefined instead of an
 * error.
 */
const fetchCopy = async () => Object(await session.run(() => fetchScormData(HANDS))).data;

/** The minutes of each sync that has reached the platform's door. */
async function sentMinutes(): Promise<number[]> {
  // Calls that a fault drops or refuses are among them too.
  const syncs = (await platform.requests()).filter(({ path }) => path.startsWith('/mw/scormitems/syncFromMobile/'));
  // The form holds milliseconds: 120,000 are 2 minutes.
  return syncs.map(({ body }) => Object(body)['timeSpent[duration]'] / 60_000);
}

/** What a package records on the device: its page, and the minutes of all visits. */
const record = (page: number, minutes: number) =>
  storeOfflineData(HANDS, { 'cmi.core.lesson_location': `${page}`, 'cmi.core.total_time': `0000:0${minutes}:00.00` });

/**
 * Resolves when the learner would be led away. The platform may not have the progress by then.
 */
const save = () => new Promise<void>((resolve) => dispatch(saveOfflineProgress(resolve, CRANES, HANDS)));

const failSync = (fault: Omit<Parameters<typeof platform.addFault>[0], 'method' | 'path'>) =>
  platform.addFault({ method: 'POST', path: `/mw/scormitems/syncFromMobile/${stateId}`, ...fault });

/**
 * The status is that of a success; the refusal stands in the body alone.
 */
const refuse = (error_message: string) => ({ status: 200, body: { success: false, error_message } });

/**
 * The same values as record() stores, as the platform should hold them afterwards.
 */
const arrived = (page: number, minutes: number) => ({
  'cmi.core.lesson_location': `${page}`,
  'cmi.core.total_time': `0000:0${minutes}:00.00`,
});

beforeEach(async () => {
  jest.spyOn(console, 'log').mockReturnValue();
  // Cleared before the session starts, as a test later looks up the listeners that this session
  // registers.
  for (const mock of [notify, listen, tell]) mock.mockClear();
  session = await startTestSession([...(await createOutboxWorkflows()), ...progressSagas, ...onlineSagas]);
  dispatch(storeProfile({ id: 7 }));
  const opening = toFormData({ state: 'pending', date: '2026-03-05 14:07:00' });
  // The state has to exist at the platform before its id can be read and stored with the item.
  await session.run(() => sendToMiddleware('POST', `/userstepstates/UniqueUSS/${HANDS}`, opening));
  stateId = Object(await session.run(() => fetchScormData(HANDS))).userstepstateId;
  const step = { id: HANDS, title: 'Hand signals', trainingId: CRANES, downloadState: 'terminated' as const };
  // The platform's copy starts empty, so the first sync reports all minutes as new.
  dispatch(storeSteps({ [HANDS]: step }), storeScormData(HANDS, stateId, {}));
  // Otherwise each save waits for the package.
  dispatch(storeFlag(FLAGS.SCORM_SERVER_ERROR, true));
});

test('two visits without a network arrive as one, with what the package says at the very end', async () => {
  // Without the error flag a save waits for the package's last values, which is what this test
  // needs.
  dispatch(storeFlag(FLAGS.SCORM_SERVER_ERROR, false), storeConnectionState(false), record(2, 1));
  await save();
  dispatch(record(3, 2));
  const saved = save();
  // Recorded while the save is still waiting, and yet it has to be part of it.
  dispatch(record(4, 3));
  await saved;
  await until(() => waiting().length === 1);
  expect(itemNow()?.isQueued).toBe(true);

  dispatch(storeConnectionState(true), online());
  await until(() => notify.mock.calls.length > 0);
  // One call with 3 minutes, not 1 and 2: the second visit has replaced the record of the first,
  // which was never begun.
  expect([await sentMinutes(), await fetchCopy()]).toEqual([[3], arrived(4, 3)]);
  expect(itemNow()).toEqual({
    userstepstateId: stateId,
    data: arrived(4, 3),
    offlineData: {},
    offlineUIs: [],
    isQueued: false,
    isSyncing: false,
  });
  expect(notify.mock.calls[0]?.[2]).toMatchObject({ notificationKey: 'scormSync', trainingId: CRANES });
  expect(notify.mock.calls[0]?.[0]).toBe('"Hand signals" step progress update');
});

// Dropped before, the platform has nothing and the second call is needed. Dropped after, its copy
// already shows the 2 minutes, and no second call follows. In both cases the copy ends at 2
// minutes.
test.each([
  ['is lost', { drop: 'before' }, [2, 2]],
  ['is answered, and nobody hears it', { drop: 'after' }, [2]],
  ['finds a busy platform', { status: 500 }, [2, 2]],
  ['is not taken for a reason that may pass', refuse('locked'), [2, 2]],
] as const)('when the call %s, the time counts once', async (_, fault, minutes) => {
  await failSync(fault);
  dispatch(record(3, 2));
  await save();
  // The first try has to be over, or online() would not stand for a second one.
  await until(async () => (await sentMinutes()).length === 1 && !waiting().some(({ status }) => status === 'sending'));
  dispatch(online());
  await until(() => waiting().length === 0);
  expect([await sentMinutes(), await fetchCopy()]).toEqual([minutes, arrived(3, 2)]);
  expect(itemNow()?.offlineData).toEqual({});
});

// A lost state takes the package and its values along. Any other refusal just takes the record out
// of the outbox, and the values stay in the item.
test.each([
  ['the platform has lost the state', refuse('invalid_uss'), false],
  ['the call is refused for another reason', { status: 422 }, true],
])('when %s, the package stays on the device: %s', async (_, fault, stays) => {
  await failSync(fault);
  dispatch(record(3, 2));
  await save();
  await until(async () => (await sentMinutes()).length === 1 && waiting().length === 0);
  // Undefined because the whole item is gone, not just its values.
  expect(itemNow()?.offlineData).toEqual(stays ? arrived(3, 2) : undefined);
  expect(stepDownloadStateSelector(session.store.getState(), HANDS)).toBe(stays ? 'terminated' : undefined);

  // What stays is tried again with the next network.
  dispatch(online());
  // Holds at once for a dropped package. Otherwise it waits until the second sync has emptied the
  // item.
  await until(async () => waiting().length === 0 && !itemNow()?.offlineData['cmi.core.total_time']);
  expect(await fetchCopy()).toEqual(stays ? arrived(3, 2) : {});
});

// The first sync of 1 minute arrives, but its answer is lost, and the failing GET hides the
// platform's copy as well. The next record must not replace it, as its minute may already count.
test('what is recorded after a call that nobody has heard of stands behind it, with its own time', async () => {
  await failSync({ drop: 'after' });
  await platform.addFault({ method: 'GET', path: `/mw/scormdatas/getFromIdstep/${HANDS}`, status: 500 });
  dispatch(record(2, 1));
  await save();
  // A record counts as begun only after a try, and the next try being set shows that there was
  // one.
  await until(() => waiting()[0]?.nextTry);
  dispatch(record(3, 3));
  await save();
  await until(() => waiting().length === 2);
  dispatch(online());
  await until(() => waiting().length === 0);
  // The total of 3 minutes is sent as 2, counted from the 1 minute of the begun record. Summed up,
  // the platform has 3.
  expect([await sentMinutes(), await fetchCopy()]).toEqual([[1, 2], arrived(3, 3)]);
});

test('what the platform’s player has told before arrives before it', async () => {
  // The delay makes the order visible: without taking turns, the sync would come in right behind
  // this call.
  await platform.addFault({ method: 'PUT', path: `/mw/scormitems/putUserScormState/${stateId}`, delay: 300 });
  dispatch(sendOnlineUI(stateId, { state: 'incomplete' }, undefined), record(2, 1));
  await save();
  await until(async () => (await sentMinutes()).length === 1);
  const calls = (await platform.requests()).filter(({ path }) => path.startsWith('/mw/scormitems/'));
  const [told = 0, synced = 0] = calls.map(({ time }) => Date.parse(time));
  // Somewhat below the 300 of the delay, to leave room for the timers. A missing sync would count
  // as 0 and fail here as well.
  expect(synced - told).toBeGreaterThan(250);
});

test('what nobody has saved is found at the next start, or when the package is closed', async () => {
  // The package is open, so neither the cleaning at the start nor the network may send what it has
  // recorded so far.
  dispatch(setupServer(HANDS), record(2, 1), resetProgressScormSync(), online());
  await session.run(() => Promise.resolve());
  expect(waiting()).toEqual([]);

  // Closing the package sends it, though nobody has saved.
  dispatch(stopServer());
  await until(async () => (await sentMinutes()).length === 1 && waiting().length === 0);
  // Now no package is open, and the same cleaning finds the values and sends them: 3 minutes less
  // the 1 that has arrived.
  dispatch(record(3, 3), resetProgressScormSync());
  await until(async () => (await sentMinutes()).length === 2 && waiting().length === 0);
  expect([await sentMinutes(), await fetchCopy()]).toEqual([[1, 2], arrived(3, 3)]);
});

test('what is recorded without a network is written down at once, and sent when the package is closed', async () => {
  // Nobody saves here. Without a network the recording alone has to put a record into the outbox.
  dispatch(storeConnectionState(false), setupServer(HANDS), record(2, 1));
  await until(() => waiting().length === 1);
  dispatch(storeConnectionState(true), online());
  // The outbox empties without a call: the single sync of 2 minutes at the end shows that nothing
  // was sent while the package was open.
  await until(() => waiting().length === 0);
  dispatch(record(3, 2));
  await save();
  dispatch(stopServer());
  await until(async () => (await sentMinutes()).length > 0);
  await until(() => waiting().length === 0);
  expect([await sentMinutes(), await fetchCopy()]).toEqual([[2], arrived(3, 2)]);
});

test('what waits for the platform outlives a visit to a package that is not on the device', async () => {
  dispatch(storeConnectionState(false), record(2, 1));
  await save();
  await until(() => waiting().length === 1);
  // The item is gone, but its record still waits. The save that follows finds no item and must not
  // put an empty record in its place.
  dispatch(resetScormById(HANDS));
  await save();
  dispatch(storeConnectionState(true), online());
  await until(() => waiting().length === 0);
  expect(await fetchCopy()).toEqual(arrived(2, 1));
});

test('what another tab has sent is not sent again', async () => {
  // Forgets what the setup has told the other tabs, so that only this test's own actions are
  // compared.
  tell.mockClear();
  dispatch(record(2, 1));
  const { offlineData = {} } = itemNow() ?? {};
  const news = storeArrivedProgress(HANDS, arrived(2, 1), { offlineData, offlineUIs: [] });
  // Plays the other tab by handing its news to the listeners of this one.
  for (const [topic, hear] of listen.mock.calls) if (topic === 'scorm') hear(news);
  expect(await session.run(() => deliverProgress(HANDS))).toBeUndefined();
  // No sync, and only the recording was told to the other tabs: news that came from one of them is
  // not passed on again.
  expect([await sentMinutes(), tell.mock.calls]).toEqual([[], [['scorm', record(2, 1)]]]);
});

test('whoever has to know hears whether all has arrived', async () => {
  await failSync({ times: 2, drop: 'before' });
  dispatch(record(2, 1));
  const ask = () => session.run(() => deliverProgress(HANDS));
  // The last one is undefined because nothing is left to deliver, which is different from a
  // failure.
  expect([await ask(), await ask(), await ask()]).toEqual(['unanswered', 'accepted', undefined]);
});
