import type { UnknownAction } from '@reduxjs/toolkit';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { resetModulesOffline } from '@/modules/courseModules/actions';
import { moduleDownloadStateSelector } from '@/modules/courseModules/selectors';
import { flagSelector } from '@/modules/flags/selectors';
import { LOSSES, loseAnswer } from '@/modules/middleware/loseAnswer';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { tabs } from '@/platform/tabs';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { NavigationParams } from '@/utils/navigation/routeParams';
import {
  downloadSessions,
  fetchSessions,
  refreshSessions,
  storeUnsubscribeSession,
  subscribeSession,
  tryCacheModuleSessions,
  unsubscribeSession,
} from './actions';
import { getModuleFlag } from './constants';
import { sessionsSagas } from './sagas';
import { sessionsListGenerator } from './selectors';
import { fetchUpcomingSessions } from './upcoming/actions';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 300] }));

const [FIRE_SAFETY, DRILL, RESCUE, TOWER, HALL] = [102, 1022, 190, 1901, 1902];
const [IN_PORTO, ON_SCREEN, THEORY] = [10222, 10223, 17011];
const UPCOMING = '/mw/sessions/getUserUpcomingSessions';
const WENT_WRONG = 'Something went wrong, please try again later';
const MAY_HAVE = 'No answer came. It may have gone through: please check before you try again.';

const sessionsOf = (moduleId: number) => `/mw/sessions/getAllSessionsForTrainingView/${moduleId}`;
const registration = (request: string, sessionId: number) =>
  `/mw/trainings/Training/trainingSession${request}/${sessionId}`;

const platform = prepareTestPlatform();
let store: TestSession['store'];
let toast: jest.SpyInstance;

const flag = (moduleId: number, name: 'LOADING' | 'ERROR' | 'REFRESHING') =>
  flagSelector(store.getState(), getModuleFlag(moduleId, name));
const isQuiet = async () => {
  await createTimeout(20);
  await until(() => !Object.entries(store.getState().flags).some(([name, value]) => value && /LOADING|REF/.test(name)));
  await createTimeout(20);
};
const run = async (...actions: UnknownAction[]) => {
  for (const action of actions) store.dispatch(action);
  await isQuiet();
};
const count = async (path: string) => (await platform.requests()).filter((request) => request.path === path).length;
const fail = (path: string, fault: object = { status: 500 }) => platform.addFault({ method: 'GET', path, ...fault });
const listShown = (moduleId = DRILL) =>
  sessionsListGenerator()(store.getState(), { moduleId }).map(({ sessionId }) => sessionId);

/** The page of a module, in front of all others. */
function open(trainingId: number, moduleId: number, origin?: string): NavigationParams {
  const params = { trainingId, moduleId, origin };
  jest
    .spyOn(NavigationService.navigationRef, 'getCurrentRoute')
    .mockReturnValue({ key: `module-${moduleId}`, name: 'Sessions', params });
  return { routeName: 'Sessions', routeParams: params };
}

const fetch = (trainingId = FIRE_SAFETY, moduleId = DRILL, origin?: string) =>
  fetchSessions(moduleId, open(trainingId, moduleId, origin), false);

beforeEach(async () => {
  ({ store } = await startTestSession(sessionsSagas));
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { organism: { activated_remote_signature: 1 } }, {}));
  store.dispatch(storeProfile({ id: 7 }));
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  toast = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  jest.spyOn(NavigationService, 'replaceRoute').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test('a module is loaded behind a loader for the first time, and in the background from then on', async () => {
  const seen: unknown[] = [];
  const unsubscribe = store.subscribe(() => {
    const isLoading = flag(DRILL, 'LOADING');
    if (isLoading !== seen.at(-1)) seen.push(isLoading);
  });
  await run(fetch());
  expect(listShown()).toEqual([10221, IN_PORTO, ON_SCREEN, 10224]);
  await run(fetch());
  expect([seen, await count(sessionsOf(DRILL))]).toEqual([[true, false], 2]);
  unsubscribe();
});

test('what stands behind the module is made ready', async () => {
  await run(fetchSessions(TOWER, open(RESCUE, TOWER), true));
  expect([flag(HALL, 'LOADING'), listShown(HALL)]).toEqual([false, [19021]]);
  // Stored a moment ago.
  await run(tryCacheModuleSessions(HALL));
  expect(await count(sessionsOf(HALL))).toBe(1);
});

test('a page that opens while its module is made ready waits for that, then looks for a sheet', async () => {
  await fail(sessionsOf(TOWER), { delay: 100 });
  await run(tryCacheModuleSessions(TOWER), fetch(RESCUE, TOWER));
  expect(await count(sessionsOf(TOWER))).toBe(1);
  expect(NavigationService.replaceRoute).toHaveBeenCalledTimes(1);

  await fail(sessionsOf(DRILL));
  await run(tryCacheModuleSessions(DRILL), fetch());
  expect([await count(sessionsOf(DRILL)), flag(DRILL, 'ERROR')]).toEqual([2, false]);
});

test('a module that cannot be had says so, and a link to it why, unless the learner has gone on', async () => {
  await run(fetch(FIRE_SAFETY, 999));
  expect([flag(999, 'ERROR'), flag(999, 'LOADING')]).toEqual([true, false]);
  const link = fetch(FIRE_SAFETY, 999, 'deepLink');
  open(FIRE_SAFETY, DRILL);
  await run(link);
  expect(NavigationService.navigate).not.toHaveBeenCalled();

  await run(fetch(FIRE_SAFETY, 999, 'deepLink'));
  const title = 'error_page.no_session_module.title';
  expect(NavigationService.navigate).toHaveBeenCalledWith('Error', expect.objectContaining({ title }));
});

test('without a network only what was downloaded is shown, also after a second download that fails', async () => {
  const stateOf = () => moduleDownloadStateSelector(store.getState(), DRILL);
  const openOffline = async () => {
    await run(storeConnectionState(false), fetch());
    store.dispatch(storeConnectionState(true));
    return flag(DRILL, 'ERROR');
  };
  await run(fetch());
  expect(await openOffline()).toBe(true);
  await fail(sessionsOf(DRILL));
  for (const state of [undefined, 'terminated', 'terminated']) {
    // Whoever presses twice wants it once.
    await run(downloadSessions(DRILL), downloadSessions(DRILL));
    await until(() => stateOf() !== 'in_progress');
    expect(stateOf()).toBe(state);
    if (state) await fail(sessionsOf(DRILL));
  }
  expect(toast.mock.calls).toEqual([[WENT_WRONG], [WENT_WRONG]]);
  expect(await openOffline()).toBe(false);
  await fail(sessionsOf(DRILL), { drop: 'before' });
  await run(fetch());
  expect([flag(DRILL, 'ERROR'), listShown().length]).toEqual([false, 4]);

  store.dispatch(downloadSessions(DRILL));
  store.dispatch(resetModulesOffline());
  await isQuiet();
  expect(stateOf()).toBeUndefined();
});

test.each<[string, (request: string) => unknown]>([
  ['', () => undefined],
  [', although the module cannot be loaded behind it', () => fail(sessionsOf(DRILL))],
])('a place that was booked counts, and one that was given back is free%s', async (_, breakDown) => {
  await run(fetch());
  await breakDown('Register');
  const book = subscribeSession(ON_SCREEN, DRILL, FIRE_SAFETY);
  await run(book, book);
  expect([listShown(), await count(registration('Register', ON_SCREEN))]).toEqual([[ON_SCREEN], 1]);

  await breakDown('Unregister');
  await run(unsubscribeSession(ON_SCREEN, DRILL, FIRE_SAFETY));
  expect(listShown()).toHaveLength(4);
  expect(toast).not.toHaveBeenCalled();
});

test('an answer from before a booking does not offer the session again', async () => {
  await run(fetch());
  const sessions = [IN_PORTO, ON_SCREEN].map((sessionId) => ({ sessionId, sessionRegistered: false }));
  const body = { sessions, nav: { prev: null, next: null }, module: { moduleId: DRILL } };
  await fail(sessionsOf(DRILL), { status: 200, delay: 200, body });
  store.dispatch(fetch());
  await until(async () => (await count(sessionsOf(DRILL))) === 2);
  await run(subscribeSession(ON_SCREEN, DRILL, FIRE_SAFETY));
  await createTimeout(250);
  expect(listShown()).toEqual([ON_SCREEN]);
});

test('whoever gets no place, or cannot give it back, is told so', async () => {
  await run(fetch());
  await fail(registration('Register', IN_PORTO));
  await run(subscribeSession(IN_PORTO, DRILL, FIRE_SAFETY));
  expect(listShown()).toHaveLength(4);

  await fail(registration('Unregister', THEORY), { status: 409 });
  await run(unsubscribeSession(THEORY));
  expect(toast.mock.calls).toEqual([[WENT_WRONG], [WENT_WRONG]]);
});

const listUpcoming = () => store.getState().upcomingsessions.list;

test.each(LOSSES)('a place is booked and given back once, although the answer gets lost %s', async (loss) => {
  await run(fetch(), fetchUpcomingSessions());
  const lose = (request: string, sessionId: number, question: string) =>
    loseAnswer(
      platform,
      loss,
      { method: 'GET', path: registration(request, sessionId) },
      { method: 'GET', path: question },
    );
  await lose('Register', ON_SCREEN, sessionsOf(DRILL));
  await run(subscribeSession(ON_SCREEN, DRILL, FIRE_SAFETY));
  expect(listShown()).toEqual([ON_SCREEN]);
  await lose('Unregister', ON_SCREEN, sessionsOf(DRILL));
  await run(unsubscribeSession(ON_SCREEN, DRILL, FIRE_SAFETY));
  expect(listShown()).toHaveLength(4);
  // From its own page.
  await lose('Unregister', THEORY, UPCOMING);
  await run(unsubscribeSession(THEORY));
  expect([listUpcoming().includes(THEORY), toast.mock.calls]).toEqual([false, []]);
  const sent = (await platform.requests()).filter(({ path }) => path.includes('trainingSession'));
  expect(sent).toHaveLength(3);
});

test('the next press finds out what nobody has told', async () => {
  await run(fetchUpcomingSessions());
  await fail(registration('Unregister', THEORY), { drop: 'after' });
  await fail(UPCOMING, { status: 503, times: 2 });
  await run(unsubscribeSession(THEORY));
  expect([listUpcoming().includes(THEORY), toast.mock.calls]).toEqual([true, [[MAY_HAVE]]]);
  await run(unsubscribeSession(THEORY));
  expect([listUpcoming().includes(THEORY), toast.mock.calls.length]).toEqual([false, 1]);
});

test('whoever chooses another session while nobody tells of the first gets the one that is booked', async () => {
  await run(fetch());
  await fail(registration('Register', IN_PORTO), { drop: 'after' });
  await fail(sessionsOf(DRILL), { status: 503, times: 2 });
  await run(subscribeSession(IN_PORTO, DRILL, FIRE_SAFETY), subscribeSession(ON_SCREEN, DRILL, FIRE_SAFETY));
  await run(subscribeSession(ON_SCREEN, DRILL, FIRE_SAFETY));
  expect([listShown(), toast.mock.calls]).toEqual([[IN_PORTO], [[MAY_HAVE], [WENT_WRONG]]]);
});

test('a refresh that fails leaves what is shown', async () => {
  await run(fetch());
  await fail(sessionsOf(DRILL));
  await run(refreshSessions(DRILL, open(FIRE_SAFETY, DRILL)));
  expect([listShown().length, flag(DRILL, 'ERROR'), toast.mock.calls]).toEqual([4, false, [[WENT_WRONG]]]);
});

test('another tab learns what was downloaded, and by whom the place was given back', async () => {
  const ears = jest.spyOn(tabs, 'listen');
  const words = jest.spyOn(tabs, 'tell');
  const { store: second } = await startTestSession(sessionsSagas);
  const [, hear] = ears.mock.calls.find(([topic]) => topic === 'sessions') ?? [];
  ({ store } = await startTestSession(sessionsSagas));
  await run(subscribeSession(ON_SCREEN, DRILL, FIRE_SAFETY), downloadSessions(DRILL));
  await until(() => moduleDownloadStateSelector(store.getState(), DRILL) === 'terminated');
  const passOn = () => {
    for (const [topic, word] of words.mock.calls.splice(0)) if (topic === 'sessions') hear?.(structuredClone(word));
  };
  const listInSecond = () => sessionsListGenerator()(second.getState(), { moduleId: DRILL }).length;
  passOn();
  expect([moduleDownloadStateSelector(second.getState(), DRILL), listInSecond()]).toEqual(['terminated', 1]);
  store.dispatch(storeUnsubscribeSession(ON_SCREEN));
  passOn();
  expect([listInSecond(), words.mock.calls]).toEqual([4, []]);
});
