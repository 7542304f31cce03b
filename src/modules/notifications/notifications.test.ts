/*
 * Runs the notification sagas against a test platform that can be told to fail, to delay or to
 * lose its answers. Before each test a new session starts and error toasts are replaced by a spy,
 * so a test can tell both what the state became and what the user was told. Most tests dispatch
 * through load, which waits until nothing is loading any more. The last two store a small page by
 * hand and check the rows and what passes between browser tabs.
 */
import { storeTokens } from '@/modules/authentication/actions';
import { Communicate } from '@/modules/Communicate';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeLocale } from '@/modules/locale/actions';
import { isGrant } from '@/modules/middleware/answers';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  startTestStore,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { loadProfile } from '@/modules/profile/sharedSagas';
import { tabs } from '@/platform/tabs';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import {
  fetchNotifications,
  incrementNotificationCounter,
  loadMoreNotifications,
  markReadNotifications,
  refreshNotifications,
  storeNotifications,
  updateReadNotifications,
  updateStateNotification,
} from './actions';
import { getNotificationsFlagKey, type ListFlag } from './constants';
import { formatNotifications } from './formatters';
import { notificationsSagas } from './sagas';
import { notificationsSelector } from './selectors';

// Short pauses keep the tests from waiting long wherever the sagas try again.
jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 50, 50, 1000] }));

const REGISTRATION = 'trainings/TrainingAdministration/trainingsubscriptionStateAction';

const platform = prepareTestPlatform();
let session: TestSession;
let showError: jest.SpyInstance;

const readFlag = (key: ListFlag) => session.store.getState().flags[getNotificationsFlagKey(key, 'info')];
/**
 * The pattern finds names in which LOADING ends a word, and IS_LOADING_MORE by its ending.
 * LOADING_MORE_ERROR matches neither half, because an underscore continues the word, so an error
 * left standing does not block the wait.
 */
const isQuiet = () =>
  until(
    () =>
      !Object.entries(session.store.getState().flags).some(([name, value]) => value && /LOADING\b|_MORE$/.test(name)),
  );
const load = async (action: Parameters<TestSession['store']['dispatch']>[0]) => {
  session.store.dispatch(action);
  await isQuiet();
};
/**
 * The records of the action tab, by id. Not to be confused with platform.requests(), which lists
 * the calls that reached the platform.
 */
const requests = () => session.store.getState().notifications.action.items;

/**
 * The order counts: the tokens have to be in the store before the profile is asked for as the
 * manager, and the lists come last, so that they are the manager's.
 */
async function signInManager() {
  const grant = await Communicate.getAuthenticationToken('manager', 'manager-1', 'acme', 'aws');
  if (!isGrant(grant)) throw new Error('The manager could not sign in');
  session.store.dispatch(storeTokens({ accessToken: grant.access_token, refreshToken: grant.refresh_token }));
  await session.run(loadProfile);
  await load(fetchNotifications());
}

beforeEach(async () => {
  showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  session = await startTestSession(notificationsSagas);
});
afterEach(() => jest.restoreAllMocks());

// The first platform fits on one page, the large one does not. Two pages of 30 make 60, and a
// refresh puts the first 30 in their place.
test('every first page finds out anew where the list ends, and one that fails takes nothing away', async () => {
  await load(fetchNotifications());
  expect(readFlag('HAS_LOADED_ALL')).toBe(true);
  await platform.reset('large');
  session = await startTestSession(notificationsSagas);
  const count = () => session.store.getState().notifications.info.list.length;
  await load(fetchNotifications());
  await load(loadMoreNotifications('info'));
  expect([count(), readFlag('HAS_LOADED_ALL')]).toEqual([60, false]);
  await load(refreshNotifications('info'));
  expect(count()).toBe(30);

  const path = '/mw/notifications/getAllUserNotificationsForMobile';
  // Two failures, one for the refresh and one for the fetch after it, which is why two toasts are
  // expected below.
  await platform.addFault({ method: 'GET', path, status: 500, times: 2 });
  await load(refreshNotifications('info'));
  await load(fetchNotifications());
  const { NOTIFICATIONS_ERROR } = session.store.getState().flags;
  // With a list already held, a failure raises no error flag; only the toast tells of it.
  expect([count(), readFlag('ERROR'), NOTIFICATIONS_ERROR]).toEqual([30, false, false]);
  expect(showError).toHaveBeenCalledTimes(2);
});

test('requests are answered side by side, each once', async () => {
  await signInManager();
  // The delay keeps the first answer under way while the second one for the same notification is
  // dispatched.
  await platform.addFault({ method: 'GET', path: '/mw/users/UserAdministration/joinCompany/71/accepted', delay: 300 });
  session.store.dispatch(updateStateNotification(912, 71, 61, 'accepted'));
  // This one must be dropped: 912 ends as accepted, and no second joinCompany call is sent.
  session.store.dispatch(updateStateNotification(912, 71, 61, 'declined'));
  await load(updateStateNotification(913, 260, 68, 'declined'));
  expect([requests()[912], requests()[913]]).toMatchObject([
    { actionStatus: 'accepted', isRead: true },
    { actionStatus: 'declined', isRead: true },
  ]);
  // Keeps the last three parts of each path, such as "joinCompany/71/accepted". Paths of another
  // form yield an empty array, which flatMap drops.
  const sent = (await platform.requests()).flatMap(({ path }) => /\/(\w+\/\d+\/\w+)$/.exec(path)?.[1] ?? []);
  // Sorted, since the two calls run side by side. For kind 68 the answer "declined" is sent as
  // "refused".
  expect(sent.sort()).toEqual(['joinCompany/71/accepted', 'trainingStateAction/260/refused']);
});

// A refusal with 403 means that the request is no longer open, so it ends as resolved and read.
// After the other two faults it goes back to "none" and can be answered again.
test.each([
  ['was refused', { status: 403, times: 2 }, { actionStatus: 'resolved', isRead: true }],
  ['has failed', { status: 500 }, { actionStatus: 'none', isRead: false }],
  ['never arrived', { drop: 'before', times: 9 }, { actionStatus: 'none', isRead: false }],
] as const)('an answer that %s says so, and gives the buttons back', async (_, fault, notification) => {
  await signInManager();
  await platform.addFault({ method: 'GET', path: `/mw/${REGISTRATION}/57/validated`, ...fault });
  await load(updateStateNotification(911, 57, 25, 'accepted'));
  expect(requests()[911]).toMatchObject(notification);
  expect(showError).toHaveBeenCalledWith('Something went wrong, please try again later', undefined, true);
});

// Kind 203 has no entry in NotificationActions, so there is no endpoint to call and the user gets
// one error.
test('a kind that nobody can answer asks the platform for nothing', async () => {
  await load(updateStateNotification(903, 103, 203, 'accepted'));
  expect(showError).toHaveBeenCalledTimes(1);
  expect((await platform.requests()).filter(({ path }) => path.includes('103'))).toEqual([]);
});

test('whoever answers a request without a network reads why nothing happens', async () => {
  session.store.dispatch(storeConnectionState(false));
  await load(updateStateNotification(911, 57, 25, 'accepted'));
  // Compares all calls with their arguments: exactly one toast, and not the general one about
  // something going wrong.
  expect(showError.mock.calls).toEqual([['No internet connection']]);
});

/** The platform acts, and its answer does not come. It refuses so many questions for what has become of it. */
const FAULTS: [string, refusals: number, hasTunnel?: boolean][] = [
  ['whose answer is lost', 0],
  ['before whose answer a tunnel comes', 0, true],
  ['on which a gateway gives up that is busy afterwards', 2],
];

const READ = 'notifications/markReadCurrentUser/911';
const GRANT = `${REGISTRATION}/57/validated`;
const LIST = 'notifications/getAllUserNotificationsForMobile';

describe.each(FAULTS)('a change %s', (_fault, refusals, hasTunnel) => {
  // The question is the call by which the app finds out what became of the change. A read is
  // simply sent again; for a granted request the list is fetched, and its status tells.
  test.each([
    ['a read notification', markReadNotifications('action', 911), READ, READ, { isRead: true }],
    [
      'an accepted request',
      updateStateNotification(911, 57, 25, 'accepted'),
      GRANT,
      LIST,
      { actionStatus: 'validated' },
    ],
  ])('%s is done', async (_, action, path, question, outcome) => {
    await signInManager();
    const countCalls = async (name: string) =>
      (await platform.requests()).filter((request) => request.path.startsWith(`/mw/${name}`)).length;
    // Where the question is the same call as the change, the change itself counts as one. With two
    // refusals and no earlier calls, before is 1 and the wait lasts until the fourth call: one
    // lost, two refused, one answered.
    const before = (await countCalls(question)) + Number(question === path);
    // The platform carries out the change and then drops the answer. In the tunnel case the delay
    // leaves time to go offline first.
    await platform.addFault({ method: 'GET', path: `/mw/${path}`, drop: 'after', delay: hasTunnel ? 100 : 0 });
    if (refusals) await platform.addFault({ method: 'GET', path: `/mw/${question}`, status: 503, times: refusals });
    session.store.dispatch(action);
    if (hasTunnel) {
      // The network may go only once the call has reached the platform; otherwise the change would
      // never have been made.
      await until(() => countCalls(path));
      goOffline();
      // Longer than the delay of 100, so the answer is lost while the device is still offline.
      await createTimeout(200);
      goOnline();
    }
    await until(async () => (await countCalls(question)) > before + refusals);
    // Loads the lists anew, so that the outcome is what the platform holds and not merely what the
    // app assumed.
    await load(fetchNotifications());
    expect(requests()[911]).toMatchObject(outcome);
    expect(showError).not.toHaveBeenCalled();
  });
});

/**
 * One id is text and one a number, to show that both end up as the keys 17 and 18. The record of
 * the first keeps "17".
 */
const { list, items } = formatNotifications({
  data: ['17', 18].map((notificationId) => ({
    notificationId,
    notificationCreated: '2026-03-05 14:07:00',
    notificationData: '<p>Hello</p>',
    notificationdefinitionId: 12,
  })),
  nbPage: '1',
  currentPage: '1',
});

test('a row changes with its notification, at midnight and with the language', () => {
  const { dispatch, getState } = session.store;
  const select = notificationsSelector('info');
  const readRows = () => select(getState());
  // The clock is set before the page is stored, to the evening of the day on which the
  // notifications were created.
  jest.useFakeTimers({ now: new Date('2026-03-05T20:00:00') });
  dispatch(storeNotifications('info', list, items, 1, 1));
  const [first, second] = readRows();
  expect(first).toMatchObject({ notificationId: '17', notificationCreated: 'Today, 14:07', isRead: false });

  dispatch(updateReadNotifications('info', '17', true));
  expect(readRows()[0]?.isRead).toBe(true);
  // The untouched row has to be the same object, so that a change to one notification does not
  // redraw the others.
  expect(readRows()[1]).toBe(second);
  dispatch(storeLocale('fr-FR'));
  expect(readRows()[1]).not.toBe(second);
  // Nothing in the state changes here, so a selector that looked at the state alone would go on
  // saying "Today".
  jest.setSystemTime(new Date('2026-03-06T00:01:00'));
  expect(readRows()[0]?.notificationCreated).toBe('Yesterday, 14:07');
  // Later tests wait on real timers, and restoring the mocks does not bring those back.
  jest.useRealTimers();
});

test('a tab hears of what was read in another one, or has reached that one alone', async () => {
  const tell = jest.spyOn(tabs, 'tell');
  const countTold = () => tell.mock.calls.filter(([topic]) => topic === 'notifications').length;
  // The spy has to be in place before the store starts, because that is when it begins to listen.
  // The session from beforeEach was started earlier and is not among these calls.
  const listen = jest.spyOn(tabs, 'listen');
  const { store } = await startTestStore(notificationsSagas);
  store.dispatch(storeNotifications('info', list, items, 1, 1));
  // Takes the callback given for this topic, so that the test can speak as another browser tab
  // would.
  const hear = listen.mock.calls.find(([topic]) => topic === 'notifications')?.[1];
  hear?.(updateReadNotifications('info', 17, true));
  hear?.(incrementNotificationCounter());
  expect(store.getState().notifications).toMatchObject({
    info: { items: { 17: { isRead: true }, 18: { isRead: false } } },
    unreadNotificationCount: 1,
  });
  // Nobody repeats what was heard, and each has pages of its own.
  expect(countTold()).toBe(0);
  // An action of this tab's own, unlike the two that were heard, is passed on once.
  store.dispatch(incrementNotificationCounter());
  expect(countTold()).toBe(1);
});
