import { storeFrontUrl } from '@/modules/authentication/actions';
import { termsOfUseSelector } from '@/modules/authentication/selectors/policy';
import { accessTokenSelector } from '@/modules/authentication/selectors/session';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFile } from '@/modules/media/actions';
import { getDirectoryPath } from '@/modules/media/files';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until, untilQuiet } from '@/modules/middleware/until';
import { storeUnreadNotificationCount, storeUnreadNotificationGeneralCount } from '@/modules/notifications/actions';
import { notificationCountSelector } from '@/modules/notifications/selectors';
import { badge } from '@/platform/badge';
import { files } from '@/platform/files';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { EventBus } from '@/services/EventBus';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';
import {
  getCurrentUserCookiesPreferences,
  openCertificate,
  openCertificateLegacy,
  refreshTerms,
  removeImageCache,
  storeProfile,
  updateDateOfLastSeenScreen,
  updateUserCookiePreferences,
} from '../actions';
import { profileSagas } from '.';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 50] }));
jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

const WENT_WRONG = ['error', 'Something went wrong, please try again later'];
const OFFLINE = ['error', 'No internet connection'];

const platform = prepareTestPlatform();
let store: TestSession['store'];
/** What the user was told, and what others heard, in its order. */
let seen: unknown[];

const note =
  (name: string) =>
  (...args: unknown[]) =>
    void seen.push([name, ...args]);

const cookies = () => store.getState().profile.userCookiesPreferences;
const count = () => notificationCountSelector(store.getState());
async function run(action: Parameters<typeof store.dispatch>[0]) {
  store.dispatch(action);
  await untilQuiet(store);
}

const asked = async (part: string) => (await platform.requests()).filter(({ path }) => path.includes(part));

beforeEach(async () => {
  ({ store } = await startTestSession(profileSagas));
  store.dispatch(storeFrontUrl(platform.url));
  store.dispatch(storeProfile({ id: 7, certificates: [{ id: 12 }, { id: 99 }], userCookiesPreferences: null }));
  seen = [];
  jest.spyOn(ToastsService, 'showSuccess').mockImplementation(note('success'));
  jest.spyOn(ToastsService, 'showError').mockImplementation(note('error'));
  jest.spyOn(EventBus, 'emit').mockImplementation(note('event'));
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

const ALL = { session: true, cnil: true, external: true, pendo: true, performance: true };
const CLOSED = ['event', 'close-analytics-modal'];
const SAVE = '/api-mobile/users/cookie-preferences';

test('an answer to the question of cookies reaches the platform by its own names', async () => {
  await run(updateUserCookiePreferences(ALL));
  expect(await asked(SAVE)).toMatchObject([
    {
      body: {
        tarvionSession: true,
        tarvionCookiePolicy: true,
        externalContent: true,
        pendo: true,
        datadog: true,
        tarvionCsrf: false,
        zendesk: false,
        paypal: false,
        tarvionResumeVideo: false,
      },
    },
  ]);
  expect(cookies()).toMatchObject(ALL);

  await platform.addFault({ method: 'POST', path: SAVE, status: 500 });
  await run(updateUserCookiePreferences({ ...ALL, pendo: false }));
  expect(cookies()).toMatchObject(ALL);
  expect(seen).toEqual([CLOSED, WENT_WRONG, CLOSED]);

  store.dispatch(storeConnectionState(false));
  await run(updateUserCookiePreferences(ALL));
  expect([seen.slice(3), (await asked(SAVE)).length]).toEqual([[OFFLINE], 2]);
});

test('a choice of cookies counts, though the answer to it was lost, and the platform was busy then', async () => {
  await platform.addFault({ method: 'POST', path: SAVE, drop: 'after' });
  await platform.addFault({ method: 'POST', path: SAVE, status: 503 });
  await run(updateUserCookiePreferences(ALL));
  expect([cookies(), seen]).toEqual([expect.objectContaining(ALL), [CLOSED]]);
});

test.each([
  ['a list', [], false],
  ['a record without a choice', { createddate: 'x' }, false],
  ['a choice', { tarvionSession: true, functional: true }, true],
])('whoever has not answered yet stays to be asked: the platform has %s', async (_, body, isAnswered) => {
  await platform.addFault({ method: 'GET', path: '/api-mobile/users/get-cookies-preferences', status: 200, body });
  await run(getCurrentUserCookiesPreferences());
  expect(cookies()).toEqual(isAnswered ? { ...body, createddate: expect.any(String) } : null);
});

/** The page behind an address that was opened. */
const open = async (address: unknown) => {
  const { status, headers } = await fetch(String(address));
  return [status, headers.get('Referrer-Policy'), headers.get('Cache-Control')];
};

test('a certificate opens in the tab of the press, by a key of its own', async () => {
  const opened = jest.spyOn(LinkingService, 'openUrlLater').mockResolvedValue();
  store.dispatch(openCertificate(12));
  expect(opened).toHaveBeenCalledTimes(1);
  const address = String(await opened.mock.lastCall?.[0]);
  expect(address).toContain(`${platform.url}/api-mobile/certificates/view/12?bearer=`);
  expect(await open(address)).toEqual([200, 'no-referrer', 'no-store']);
  expect((await open(address.replace('/12?', '/13?')))[0]).toBe(200);
  expect((await open(address.replace('/12?', '/99?')))[0]).toBe(404);
  expect((await open(address.replace(/\?.*/, '')))[0]).toBe(401);
  expect((await asked('certificates/view/12?')).map(({ path }) => path)).toEqual([
    '/api-mobile/certificates/view/12?bearer=***',
  ]);
  await untilQuiet(store);

  await run(openCertificate(5));
  expect(await opened.mock.lastCall?.[0]).toBeUndefined();
  expect(seen).toEqual([WENT_WRONG]);
});

test('the older page of a certificate takes the token of the session', async () => {
  const opened = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue();
  store.dispatch(openCertificateLegacy(5));
  store.dispatch(openCertificateLegacy(12));
  const address = `${platform.url}/CertificateAdministration/viewMobile/12?token=`;
  expect(opened.mock.calls).toEqual([[address + accessTokenSelector(store.getState())]]);
  expect((await open(opened.mock.lastCall?.[0]))[0]).toBe(200);
  expect((await open(`${address}x`))[0]).toBe(401);
});

test('kept pictures and films go, and those of courses stay', async () => {
  startMemoryFiles();
  const keep = async (screen: string) => {
    await files.makeFolder(getDirectoryPath('images', screen));
    await files.writeText(`${getDirectoryPath('images', screen)}/a.png`, 'a');
    store.dispatch(storeFile('images', screen, 'a.png', `images/${screen}/a.png`));
  };
  await keep('news');
  await keep('step');
  await run(removeImageCache());
  const { news, step } = store.getState().media.images;
  expect([Object.keys(news ?? {}), Object.keys(step ?? {})]).toEqual([[], ['a.png']]);
  expect(await files.list(getDirectoryPath('images', 'news'))).toEqual([]);
  expect(await files.list(getDirectoryPath('images', 'step'))).toEqual(['a.png']);

  jest.spyOn(files, 'remove').mockRejectedValueOnce(new Error('busy'));
  await run(removeImageCache());
  expect(seen).toEqual([['success', 'Cached images have been removed'], WENT_WRONG]);
});

test('the terms come anew', async () => {
  await platform.changeSetting({ company: 'acme', section: 'tos', key: 'text', value: 'Be kind.' });
  await run(refreshTerms());
  expect(termsOfUseSelector(store.getState())).toBe('Be kind.');
});

const SEEN = { method: 'PUT', path: '/mw/mobiles/updateLastDateNotificationSeen' };

test('seen notifications count no more, unless the platform has not heard of it', async () => {
  const setCount = jest.spyOn(badge, 'setCount');
  store.dispatch(storeUnreadNotificationCount(3, 1));
  store.dispatch(updateDateOfLastSeenScreen());
  expect(count()).toBe(0);
  await until(() => setCount.mock.calls.length);
  expect(setCount).toHaveBeenCalledWith(0);

  store.dispatch(storeUnreadNotificationGeneralCount(3));
  await platform.addFault({ ...SEEN, status: 500 });
  store.dispatch(updateDateOfLastSeenScreen());
  store.dispatch(storeUnreadNotificationGeneralCount(1));
  await until(() => count() === 4);
  expect(setCount).toHaveBeenCalledTimes(1);
});
