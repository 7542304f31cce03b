import type { UnknownAction } from '@reduxjs/toolkit';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { moduleSelector } from '@/modules/courseModules/selectors';
import { flagSelector } from '@/modules/flags/selectors';
import { LOSSES, loseAnswer } from '@/modules/middleware/loseAnswer';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { hurrySender } from '@/modules/outbox/actions';
import { storeProfile } from '@/modules/profile/actions';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createOutboxWorkflows } from '@/store/testStore';
import { Metrics } from '@/theme/Metrics';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { checkPendingSignature, checkPendingSignatureByToken, saveSignature } from './actions';
import { getSignatureErrorFlag, getSignaturesFlagKey } from './constants';
import { signatureSagas } from './sagas';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [200, 300] }));

const [TOWER, HALL] = [19011, 19021];
const PICTURE = 'data:image/png;base64,aW1hZ2U=';
const POST = '/mw/sessionsignatures/postSignatureNoAuth';
const IS_FULL = '/mw/sessionsignatures/isFull';
const ATTENDED = '/mw/trainings/Training/trainingSessionAttended/';
const PENDING = '/mw/sessions/getPendingSignatureInfoForSession/';

const platform = prepareTestPlatform();
let store: TestSession['store'];
/** The page in front. */
let page: { key: string; name: string; params: object };
let told: unknown[];

const show = (name: string, params: object = {}) => {
  page = { key: `${name} ${JSON.stringify(params)}`, name, params };
};
const allow = (settings: object) =>
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { organism: { activated_remote_signature: '1', ...settings } }, {}));

const isQuiet = async () => {
  await createTimeout(10);
  await until(() => !Object.entries(store.getState().flags).some(([name, value]) => value && name.endsWith('LOADING')));
};
const run = async (...actions: UnknownAction[]) => {
  for (const action of actions) store.dispatch(action);
  await isQuiet();
};

const look = (sessionId = TOWER, origin?: string) => {
  const routeParams = { sessionId, origin };
  show('SessionDetail', routeParams);
  return checkPendingSignature(sessionId, { routeName: 'SessionDetail', routeParams });
};

/** The sheet in front. */
const readSheet = () => page.params as RouteParams['SignAttendanceSheet'];
const sign = () => {
  const { pendingSignature, parentScreen } = readSheet();
  const { salt, sessionId, sessionSubscriptionId, period } = pendingSignature;
  return saveSignature(PICTURE, salt, sessionId, sessionSubscriptionId, period, parentScreen);
};
const listCalls = async (...paths: string[]) =>
  (await platform.requests()).filter(({ path }) => paths.some((start) => path.startsWith(start)));
const listPeriods = async () =>
  (await listCalls(POST)).map(({ body }) => (body as Record<string, string>)['data[period]']);

beforeEach(async () => {
  ({ store } = await startTestSession([...(await createOutboxWorkflows()), ...signatureSagas]));
  allow({ setautoattendance: true });
  store.dispatch(storeProfile({ id: 7 }));
  told = [];
  jest.replaceProperty(Metrics, 'NAVIGATION_TRANSITION_DURATION', 10);
  jest.spyOn(ToastsService, 'showSuccess').mockImplementation((text) => void told.push(text));
  jest.spyOn(ToastsService, 'showError').mockImplementation((text) => void told.push(text));
  jest.spyOn(NavigationService.navigationRef, 'getCurrentRoute').mockImplementation(() => page);
  jest.spyOn(NavigationService, 'navigate').mockImplementation(show);
  jest.spyOn(NavigationService, 'replaceRoute').mockImplementation((key, name, params) => {
    if (key === page.key) show(name, params);
  });
});
afterEach(() => jest.restoreAllMocks());

const SAVED = 'Signature saved successfully';
const WENT_WRONG = 'Something went wrong, please try again later';
const MAY_HAVE = 'No answer came. It may have gone through: please check before you try again.';

/** The signature arrives, and nobody tells so: neither the page nor the outbox, which asks as well. */
async function loseSignature(sessionId: number): Promise<void> {
  await platform.addFault({ method: 'POST', path: POST, drop: 'after' });
  await platform.addFault({ method: 'GET', path: PENDING + sessionId, status: 503, times: 3 });
}

test('a learner signs for one half-day after the other, and comes back to the session', async () => {
  // The page asks twice.
  await run(look(), look());
  expect(await listCalls(PENDING)).toHaveLength(1);
  expect(readSheet().pendingSignature).toMatchObject({ sessionPeriod: 'Morning', sessionTitle: 'On the tower' });
  await run(sign(), sign());
  expect(readSheet().pendingSignature).toMatchObject({ sessionPeriod: 'Afternoon' });
  await run(sign());
  expect(page).toMatchObject({ name: 'SessionDetail', params: { sessionId: TOWER, origin: 'signature' } });
  expect(told).toEqual([SAVED, SAVED]);
  expect(await listPeriods()).toEqual(['am', 'pm']);
  expect((await listCalls(ATTENDED)).map(({ body }) => body)).toEqual([
    { noAuthRequest: 'true' },
    { noAuthRequest: 'true', user: '7', idss: '719011', action: 'yes' },
  ]);
});

test.each(LOSSES)('a signature is given once, although the answer gets lost %s', async (loss) => {
  await run(look());
  loseAnswer(platform, loss, { method: 'POST', path: POST }, { method: 'GET', path: PENDING + TOWER });
  await run(sign());
  expect([told, readSheet().pendingSignature.sessionPeriod]).toEqual([[SAVED], 'Afternoon']);
  expect(await listPeriods()).toEqual(['am']);
  await until(async () => (await listCalls(ATTENDED)).length > 0);
});

test('a signature that the platform was still at when the line broke brings its attendance', async () => {
  await run(look());
  const { fetch } = globalThis;
  globalThis.fetch = async (address, options) => {
    if (!String(address).includes(POST)) return fetch(address, options);
    globalThis.fetch = fetch;
    setTimeout(() => void fetch(address, options), 100);
    goOffline();
    setTimeout(goOnline, 20);
    throw new TypeError('fetch failed');
  };
  await run(sign());
  expect([told, readSheet().pendingSignature.sessionPeriod]).toEqual([[SAVED], 'Afternoon']);
  expect(await listCalls(ATTENDED)).toHaveLength(1);
});

test.each<[string, () => Promise<void>, string, number]>([
  ['nobody tells whether it has arrived', () => loseSignature(TOWER), MAY_HAVE, 1],
  ['it never arrives', () => platform.addFault({ method: 'POST', path: POST, drop: 'before' }), WENT_WRONG, 2],
  [
    'the next half-day is unknown',
    () => platform.addFault({ method: 'GET', path: PENDING + TOWER, status: 500, times: 2 }),
    MAY_HAVE,
    1,
  ],
])('a second press gives a signature once: %s', async (_, breakDown, text, posts) => {
  await run(look());
  await breakDown();
  await run(sign());
  expect(told).toEqual([text]);
  expect(readSheet().pendingSignature.sessionPeriod).toBe('Morning');
  expect(flagSelector(store.getState(), getSignatureErrorFlag(TOWER))).toBe(true);

  await run(sign());
  expect(readSheet().pendingSignature.sessionPeriod).toBe('Afternoon');
  expect(flagSelector(store.getState(), getSignatureErrorFlag(TOWER))).toBe(false);
  expect(await listPeriods()).toEqual(Array(posts).fill('am'));
  // The outbox can be about to send it already: who was there twice was there.
  expect(await listCalls(ATTENDED)).not.toHaveLength(0);
});

test.each([
  ['nobody says whether the sheet is full', 'GET', IS_FULL],
  ['the platform does not take it', 'POST', ATTENDED + TOWER],
])('an attendance holds up nobody who has signed, and follows: %s', async (_, method, path) => {
  await run(look());
  // The outbox tries twice at once.
  await platform.addFault({ method, path, status: 500, times: 2 });
  await run(sign());
  expect([told, readSheet().pendingSignature.sessionPeriod]).toEqual([[SAVED], 'Afternoon']);
  const before = (await listCalls(ATTENDED)).length;
  store.dispatch(hurrySender());
  await until(async () => (await listCalls(ATTENDED)).length > before);
});

test('whoever leaves the sheet was there all the same, although nobody tells of the signature', async () => {
  const routeParams = { moduleId: 1902, trainingId: 190 };
  show('Sessions', routeParams);
  await run(checkPendingSignature(HALL, { routeName: 'Sessions', routeParams }));
  await loseSignature(HALL);
  await run(sign());
  expect(told).toEqual([MAY_HAVE]);
  const { name, params } = page;
  show('Main');
  store.dispatch(hurrySender());
  // The course below the sheet follows.
  await until(() => moduleSelector(store.getState(), 1902)?.state === 'success');
  const attendances = await listCalls(ATTENDED);

  // The sheet has nothing left to do.
  show(name, params);
  await run(sign());
  expect([page.name, await listPeriods()]).toEqual(['Sessions', ['pm']]);
  expect(await listCalls(ATTENDED)).toHaveLength(attendances.length);
});

test('a signature for one day is none for the next, although both are of a morning', async () => {
  await run(look());
  const { salt, sessionSubscriptionId, period } = readSheet().pendingSignature;
  await loseSignature(TOWER);
  await run(sign());
  const body = { salt: `${salt}2`, date: '2024-05-04 09:00:00', period, idsessionsubscription: sessionSubscriptionId };
  // The outbox asks as well.
  await platform.addFault({ method: 'GET', path: PENDING + TOWER, status: 200, body, times: 9 });
  await run(sign());
  expect([readSheet().pendingSignature.salt, await listPeriods()]).toEqual([`${salt}2`, ['am']]);
});

test('whoever has signed in another tab meanwhile is led on', async () => {
  await run(look());
  const { name, params } = page;
  await run(sign());
  // The sheet of the other tab, where nothing is known of it.
  show(name, params);
  await run(sign());
  expect([readSheet().pendingSignature.sessionPeriod, told]).toEqual(['Afternoon', [SAVED, SAVED]]);
});

test('what the platform refuses is no success, however often it is sent', async () => {
  await run(look());
  readSheet().pendingSignature.salt += 'x';
  await run(sign());
  await run(sign());
  expect(told).toEqual([WENT_WRONG, WENT_WRONG]);
});

test('without a network nothing is sent, and nothing stays behind', async () => {
  const note = jest.spyOn(CrashReportService, 'captureGeneralBreadcrumb');
  await run(look());
  await run(storeConnectionState(false), sign());
  expect(told).toEqual(['No internet connection']);
  store.dispatch(storeConnectionState(true));
  allow({ activated_remote_signature: 0 });
  await run(sign());
  expect([told[1], await listCalls(POST)]).toEqual([WENT_WRONG, []]);
  expect(JSON.stringify([store.getState(), note.mock.calls])).not.toContain('aW1hZ2U=');
});

test('a sheet takes the place of nothing but the page that asked', async () => {
  const question = look();
  show('Step');
  await run(question);
  expect(page.name).toBe('Step');

  await run(look());
  const { name, params } = page;
  const signature = sign();
  show('Step');
  await run(signature);
  expect([page.name, told]).toEqual(['Step', [SAVED]]);
  // The sheet is still there, and leads on.
  show(name, params);
  await run(sign());
  expect([readSheet().pendingSignature.sessionPeriod, await listPeriods()]).toEqual(['Afternoon', ['am']]);
});

const readError = () => Object.values(page.params)[0]?.replace(/error_page\.(\w+)\.title/, '$1');

test.each<[string, object | undefined, string | undefined, string]>([
  ['with nothing to sign', undefined, undefined, 'SessionDetail'],
  ['with nothing to sign, from a link,', undefined, 'deepLink', 'no_session_signature'],
  ['without a registration', { salt: 'a', period: 1 }, undefined, 'SessionDetail'],
  ['without a registration, from a link,', { salt: 'a', period: 1 }, 'deepLink', 'no_session'],
])('a session %s shows no sheet', async (_, body, origin, shown) => {
  await platform.addFault({ method: 'GET', path: PENDING + TOWER, status: 200, body: body ?? '' });
  await run(look(TOWER, origin));
  expect(page.name === 'Error' ? readError() : page.name).toBe(shown);
  expect(flagSelector(store.getState(), getSignaturesFlagKey('FETCH_LOADING', TOWER))).toBe(false);
});

const TOKEN = 'a+b&c';
const DATA = 'half=2&day=1';

const follow = async (sessionId?: number, signatureToken?: string, data?: string) => {
  show('SignAttendanceSheetVerify', { sessionId, signatureToken, data });
  await run(checkPendingSignatureByToken(sessionId, signatureToken, data));
};

test('the link of a mail leads to its sheet, and from there to the tabs', async () => {
  await follow(HALL, TOKEN, DATA);
  expect(readSheet().pendingSignature).toMatchObject({
    sessionPeriod: 'Afternoon',
    salt: expect.stringMatching('%2B'),
  });
  await run(sign());
  expect([page.name, told]).toEqual(['Main', [SAVED]]);
  const [isFull] = await listCalls(IS_FULL);
  expect(isFull?.path).toMatch(/salt=[^&]*%2B%26[^&]*&iduser=7&idsession=19021&/);

  await follow(HALL, TOKEN, DATA);
  expect(readError()).toBe('no_session_signature');
});

test('a link that leads nowhere says why, and asks nobody in vain', async () => {
  const seen: unknown[] = [];
  await follow(undefined, TOKEN, DATA);
  seen.push(readError());
  await follow(HALL, undefined, DATA);
  seen.push(readError());
  allow({ activated_remote_signature: 0 });
  await follow(HALL, TOKEN, DATA);
  seen.push(readError());
  store.dispatch(storeConnectionState(false));
  await follow(HALL, TOKEN, DATA);
  seen.push(readError());
  const [invalid, off, offline] = ['no_session_signature', 'remote_signature_deactivated', 'no_connection'];
  expect(seen).toEqual([invalid, invalid, off, offline]);
  expect(await listCalls('/mw/tokens', '/mw/sessions')).toEqual([]);
});
