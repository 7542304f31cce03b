import type { UnknownAction } from '@reduxjs/toolkit';
import { Communicate } from '@/modules/Communicate';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { DeepLinkService } from '@/modules/deepLinks/DeepLinkService';
import { storeFlag } from '@/modules/flags/actions';
import { isGrant } from '@/modules/middleware/answers';
import { LOSSES, loseAnswer } from '@/modules/middleware/loseAnswer';
import { prepareTestPlatform, startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { storeProfile } from '@/modules/profile/actions';
import { userIdSelector } from '@/modules/profile/selectors';
import { PAUSES } from '@/modules/workflows/pauses';
import { watchEvery } from '@/modules/workflows/watchers';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  acceptTermsOfUse,
  changePassword,
  clearStore,
  logInByForm,
  runChecksOnLogin,
  storeForcedScreens,
} from '../actions';
import { FLAGS } from '../constants';
import { keepLink, takeWaitingLink } from '../launchLink';
import type { ForcedScreen } from '../types';
import { User } from '../User';
import { authenticationSagas } from '.';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 100, 100] }));
jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));
jest.mock('@/i18n/direction', () => ({ isRTLMode: () => false, setRTL: jest.fn() }));

const CHECKS = '/mw/mobiles/runChecksOnLoginOrReconnection';
const PROFILE = { method: 'GET', path: '/mw/mobiles/getUserProfile' };

// A second try might find the clock of the first.
const { setTimeout } = globalThis;
const platform = prepareTestPlatform();
let session: TestSession;
/** What the session tells other features, with the user whom the store knows by then. */
let signals: [type: string, userId: number | null][];
let askedBefore: number;

const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
const replace = jest.spyOn(NavigationService, 'replace').mockReturnValue();
const followLink = jest.spyOn(DeepLinkService, 'validateDeepLinkUrl').mockReturnValue();
const launchLink = jest.spyOn(LinkingService, 'getInitialLink').mockResolvedValue(undefined);

const flag = (name: string) => session.store.getState().flags[name];
const asked = async () => (await platform.requests()).slice(askedBefore).map(({ path }) => path);

const listen = watchEvery(['INIT_SOCKET_IO', 'push/send-push-token'], ({ type }: UnknownAction) => {
  signals.push([String(type), userIdSelector(session.store.getState())]);
});

async function logIn(username: string) {
  Object.assign(User, { subdomain: 'acme', server: 'aws', front_url: platform.url });
  session.store.dispatch(logInByForm(username, `${username}-1`));
  while (!session.store.getState().authentication.accessToken) await createTimeout(5);
  askedBefore = (await platform.requests()).length;
}

/** Until the app has led somewhere. */
async function run(action: UnknownAction = runChecksOnLogin()): Promise<unknown[]> {
  jest.clearAllMocks();
  session.store.dispatch(action);
  while (navigate.mock.calls.length + replace.mock.calls.length === 0) await createTimeout(5);
  return [...navigate.mock.calls, ...replace.mock.calls].flat();
}

beforeEach(async () => {
  signals = [];
  session = await startTestStore([...authenticationSagas, listen]);
  jest.spyOn(console, 'log').mockReturnValue();
  jest.spyOn(console, 'warn').mockReturnValue();
});
// A workflow goes on after it has led somewhere.
afterEach(() => void session.store.dispatch(clearStore()));

test('a session is complete when the tabs open, and when the others hear of it', async () => {
  // The link that has arrived since the start counts more.
  launchLink.mockResolvedValue(LinkingService.parseLink('https://acme.example/launch'));
  keepLink('https://acme.example/home');
  await logIn('learner');
  expect(await run()).toEqual(['Main', {}]);

  const { companyinfos, customization, locale } = session.store.getState();
  expect(companyinfos.company?.name).toBe('Acme');
  expect(customization.customTitle).toBe('Welcome to the Acme academy');
  expect(locale.currentLocale).toBe('en-US');
  expect(signals).toEqual([
    ['INIT_SOCKET_IO', 7],
    ['push/send-push-token', 7],
  ]);
  expect((await asked()).filter((path) => path === '/mw/companies/getCompanyInfos')).toHaveLength(1);

  while (followLink.mock.calls.length === 0) await createTimeout(50);
  expect(followLink.mock.calls).toEqual([['https://acme.example/home']]);
  expect(await takeWaitingLink()).toBeUndefined();
});

const CHOOSE = { method: 'PUT', path: '/mw/users/ChoosePassword/putNewPassword' };
const ACCEPT = { method: 'POST', path: '/mw/settings/TOS/acceptRefuseCurrentUser/accept' };

test.each(LOSSES)('a new user passes one screen after the other, though answers are lost %s', async (loss) => {
  await logIn('newcomer');
  const terms: ForcedScreen = { name: 'TermsOfUse', params: {} };
  const nextScreens = [terms];
  expect(await run()).toEqual(['PasswordChange', { passwordExpired: true, nextScreens }, true]);

  loseAnswer(platform, loss, CHOOSE, { method: 'GET', path: CHECKS });
  expect(await run(changePassword('N3w&pass+1', true, nextScreens))).toEqual(['TermsOfUse', { nextScreens: [] }, true]);
  keepLink('https://acme.example/home');
  loseAnswer(platform, loss, ACCEPT);
  expect(await run(acceptTermsOfUse([]))).toEqual(['Main', {}]);
  while (followLink.mock.calls.length === 0) await createTimeout(50);
  expect(nextScreens).toEqual([terms]);
  expect([flag(FLAGS.CHANGE_PASSWORD_LOADING), flag(FLAGS.ACCEPT_TERMS_OF_USE_LOADING)]).toEqual([false, false]);
  expect(await run()).toEqual(['Main', {}]);
});

test('a new password that may have arrived is not taken for the former one', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const choose = async (password: string) => {
    showError.mockClear();
    session.store.dispatch(changePassword(password, true, []));
    while (showError.mock.calls.length === 0) await createTimeout(5);
    return showError.mock.calls.flat();
  };
  await logIn('newcomer');
  expect(await choose('newcomer-1')).toEqual(['You must choose a different password from your old password']);

  await platform.addFault({ ...CHOOSE, drop: 'after' });
  await platform.addFault({ method: 'GET', path: CHECKS, status: 503, times: PAUSES.length });
  expect(await choose('N3w&pass+1')).toEqual([expect.stringContaining('It may have gone through')]);
  expect(await run(changePassword('N3w&pass+1', true, []))).toEqual(['Main', {}]);
});

test('a failure of the profile keeps nobody out, and no link back', async () => {
  await logIn('newcomer');
  keepLink('https://acme.example/home');
  await platform.addFault({ ...PROFILE, status: 500 });
  expect(await run()).toEqual(['Main', {}]);
  expect(signals).toEqual([['INIT_SOCKET_IO', null]]);
  expect(await asked()).not.toContain(CHECKS);
  while (followLink.mock.calls.length === 0) await createTimeout(50);
});

test.each([
  ['offline', storeConnectionState(false)],
  ['after a start without an answer', storeFlag(FLAGS.PLATFORM_UNAVAILABLE, true)],
])('%s the tabs open without a call', async (_, state) => {
  await logIn('newcomer');
  session.store.dispatch(state);
  expect(await run()).toEqual(['Main', {}]);
  expect(await asked()).toEqual([]);
});

test('whoever was here before does not wait for a platform that hangs, but links and forced screens do', async () => {
  await logIn('newcomer');
  session.store.dispatch(storeProfile({ id: 8 }));
  keepLink('https://acme.example/home');
  await platform.addFault({ ...PROFILE, delay: 600 });
  const clock = jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation((callback, time, ...rest) => setTimeout(callback, time === 8000 ? 200 : time, ...rest));
  expect(await run()).toEqual(['Main', {}]);
  clock.mockRestore();
  expect(signals).toEqual([]);
  while (navigate.mock.calls.length === 0) await createTimeout(5);
  expect(navigate).toHaveBeenCalledWith('PasswordChange', expect.anything(), true);
  expect(followLink).not.toHaveBeenCalled();
});

test('a link opens its page however late the checks end', async () => {
  await logIn('learner');
  session.store.dispatch(storeProfile({ id: 7 }));
  session.store.dispatch(storeForcedScreens(false));
  keepLink('https://acme.example/home');
  await platform.addFault({ ...PROFILE, delay: 600 });
  expect(await run()).toEqual(['Main', {}]);
  expect(signals).toEqual([]);
  while (followLink.mock.calls.length === 0) await createTimeout(50);
  expect(signals).toHaveLength(2);
  expect(replace).toHaveBeenCalledTimes(1);
});

test('a session that ends meanwhile leads nowhere', async () => {
  await logIn('learner');
  await platform.addFault({ ...PROFILE, delay: 100 });
  jest.clearAllMocks();
  // The platform's log would tell too late on a busy machine: the answer could be there first.
  const fetch = jest.spyOn(globalThis, 'fetch');
  session.store.dispatch(runChecksOnLogin());
  while (!fetch.mock.calls.some(([address]) => String(address).includes(PROFILE.path))) await createTimeout(5);
  fetch.mockRestore();
  session.store.dispatch(clearStore());
  await createTimeout(200);
  expect([...navigate.mock.calls, ...replace.mock.calls, ...signals]).toEqual([]);
  expect(session.store.getState().customization.customTitle).toBe('');
});

test.each([
  [true, 200],
  [false, 401],
])('parallel sessions allowed: %p. The session on another device is answered with %p', async (isAllowed, status) => {
  const setting = { section: 'authenticationregistration', key: 'simultaneousconnection', value: isAllowed };
  await platform.changeSetting({ company: 'acme', ...setting });
  const other = await Communicate.getAuthenticationToken('learner', 'learner-1', 'acme', 'aws');
  await logIn('learner');
  await run();

  const ask = async (token: unknown) => {
    const headers = { Authorization: `Bearer ${token}`, 'X-Subdomain': 'acme' };
    return (await fetch(`${platform.url}/mw/mobiles/getDashboardImageOrVideo`, { headers })).status;
  };
  await createTimeout(300);
  expect(await ask(isGrant(other) && other.access_token)).toBe(status);
  expect(await ask(session.store.getState().authentication.accessToken)).toBe(200);
});

test('the other sessions end though another check fails, and a repeated call names the new tokens', async () => {
  const EXPIRE = '/mw/users/expireOldActiveTokens';
  const setting = { section: 'authenticationregistration', key: 'simultaneousconnection', value: false };
  await platform.changeSetting({ company: 'acme', ...setting });
  await logIn('learner');
  session.store.dispatch(storeProfile({ id: 7 }));
  session.store.dispatch(storeCompanyInfos({}, {}, {}, {}, {}, {}));
  await platform.addFault({ ...PROFILE, status: 500 });
  await platform.addFault({ method: 'PUT', path: EXPIRE, status: 401 });
  const fetch = jest.spyOn(globalThis, 'fetch');
  const forms = () => fetch.mock.calls.filter(([url]) => String(url).endsWith(EXPIRE)).map(([, call]) => call?.body);
  session.store.dispatch(runChecksOnLogin());
  while (forms().length < 2) await createTimeout(5);
  const { accessToken } = session.store.getState().authentication;
  expect(forms().map((form) => String(form).includes(String(accessToken)))).toEqual([false, true]);
  fetch.mockRestore();
});
