import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { storeConnectionState } from '@/modules/connection/actions';
import {
  prepareTestPlatform,
  startTestSession,
  startTestStore,
  type TestSession,
} from '@/modules/middleware/testSession';
import { storeProfile } from '@/modules/profile/actions';
import { splashScreen } from '@/platform/splashScreen';
import { AnalyticsService } from '@/services/AnalyticsService';
import { AppStorage } from '@/services/AppStorage';
import { KeychainHelper } from '@/services/KeychainHelper';
import { LinkingService } from '@/services/linking/LinkingService';
import { createTimeout } from '@/utils/createTimeout';
import { dispatchLogin, storeForcedScreens, storeTokens } from '../actions';
import * as launchLink from '../launchLink';
import { isUserAuthenticatedSelector } from '../selectors/session';
import { authenticationSagas } from '.';
import { firstPageSagas } from './firstPage';

jest.mock('@/platform/splashScreen', () => ({ splashScreen: { hide: jest.fn() } }));

const PROBE = { method: 'GET', path: '/mw/mobiles/getDashboardImageOrVideo' };
const GRANT = { method: 'POST', path: '/mw/oauth/token' };
const REFUSAL = { status: 400, body: { error: 'invalid_grant' } };

// A second try might find the clock of the first.
const { setTimeout } = globalThis;
const platform = prepareTestPlatform();
let session: TestSession;
const logEvent = jest.spyOn(AnalyticsService, 'logEvent');
jest.spyOn(LinkingService, 'getInitialLink').mockResolvedValue(undefined);

const isSignedIn = () => isUserAuthenticatedSelector(session.store.getState());
const events = () => logEvent.mock.calls.map(([name, properties]) => [name, properties?.reason].join(' ').trim());

/** The calls of the start-up check. */
async function start(): Promise<string[]> {
  const before = (await platform.requests()).length;
  logEvent.mockClear();
  jest.mocked(splashScreen.hide).mockClear();
  session.store.dispatch(dispatchLogin());
  while (jest.mocked(splashScreen.hide).mock.calls.length === 0) await createTimeout(5);
  expect(session.store.getState().flags.APP_DISPATCH_LOADING).toBe(false);
  return (await platform.requests()).slice(before).map(({ method, path }) => `${method} ${path}`);
}

beforeAll(() => {
  WhiteLabelConfig.app.whiteLabel = false;
});
beforeEach(async () => {
  session = await startTestSession([...firstPageSagas, ...authenticationSagas]);
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockReturnValue();
  jest.spyOn(console, 'log').mockReturnValue();
});

const ASK = `GET ${PROBE.path}`;
const RENEW = `POST ${GRANT.path}`;

test('a session that still works stays, one whose tokens have run out gets new ones', async () => {
  expect(await start()).toEqual([ASK]);
  expect(events()).toEqual(['AppLaunched', 'Reconnection']);

  const { accessToken } = session.store.getState().authentication;
  await platform.expireTokens();
  expect(await start()).toEqual([ASK, RENEW]);
  expect(session.store.getState().authentication.accessToken).not.toBe(accessToken);
  expect(await start()).toEqual([ASK]);
});

test.each([
  ['an answer that says nothing of the tokens', [{ ...PROBE, status: 500 }], [ASK], ['AppLaunched']],
  ['a 403', [{ ...PROBE, status: 403 }], [ASK], ['AppLaunched']],
  ['a cut connection', [{ ...PROBE, drop: 'before' as const }], [ASK], ['AppLaunched', 'Reconnection']],
  [
    'a server in trouble at the renewal',
    [
      { ...PROBE, status: 401 },
      { ...GRANT, status: 503, body: {} },
    ],
    [ASK, RENEW],
    ['AppLaunched', 'Reconnection'],
  ],
])('%s keeps the session', async (_, faults, calls, logged) => {
  for (const fault of faults) await platform.addFault(fault);
  expect(await start()).toEqual(calls);
  expect(events()).toEqual(logged);
  expect(isSignedIn()).toBe(true);
});

test('offline nothing is asked', async () => {
  session.store.dispatch(storeConnectionState(false));
  expect(await start()).toEqual([]);
  expect(isSignedIn()).toBe(true);
});

test('where the platform does not answer, the app opens after eight seconds, and takes what comes later', async () => {
  const clock = jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation((callback, time, ...rest) => setTimeout(callback, time === 8000 ? 300 : time, ...rest));
  await platform.addFault({ ...PROBE, status: 401 });
  await platform.addFault({ ...GRANT, delay: 1000 });
  const { accessToken } = session.store.getState().authentication;
  await start();
  clock.mockRestore();

  expect(session.store.getState().authentication.accessToken).toBe(accessToken);
  expect(events()).toEqual(['AppLaunched', 'Reconnection']);
  while (session.store.getState().authentication.accessToken === accessToken) await createTimeout(5);
  expect(await start()).toEqual([ASK]);
});

/** Of the learner, whom it signs in. */
async function fetchBiometricToken(): Promise<string> {
  const { accessToken } = session.store.getState().authentication;
  const headers = { Authorization: `Bearer ${accessToken}`, 'X-Subdomain': btoa('{"name":"acme","custom":0}') };
  const login = await fetch(`${platform.url}/api-mobile/login`, { method: 'POST', headers });
  headers.Authorization = `Bearer ${(await login.json()).accessToken}`;
  return (await (await fetch(`${platform.url}/api-mobile/generate-token-access-biometrics`, { headers })).json()).token;
}

test.each([
  ['no tokens', 'no_tokens'],
  ['no biometric login', 'refresh_failed_no_user_biometrics'],
  ['no biometric token', 'refresh_failed_no_user_biometrics_keychain'],
  ['a refused prompt', 'refresh_failed_Not today'],
  ['a biometric token', undefined],
])('a refused renewal with %s ends with the reason %p', async (kept, reason) => {
  if (kept === 'no tokens') session.store.dispatch(storeTokens({ accessToken: 'a', refreshToken: null }));
  if (kept !== 'no biometric login') await AppStorage.storeItem('biometrics_credentials', 'true');
  const read = jest.spyOn(KeychainHelper, 'getBiometricsCredentialsToken').mockResolvedValue(null);
  if (kept === 'a refused prompt') read.mockRejectedValue(new Error('Not today'));
  if (kept === 'a biometric token') {
    read.mockResolvedValue({ username: 'token_biometrics', password: await fetchBiometricToken() });
  }
  await platform.expireTokens();
  await platform.addFault({ ...GRANT, ...REFUSAL });
  await start();

  const outcome = reason ? `LogOut Token is invalid ${reason}` : 'Reconnection';
  expect(events()).toEqual(['AppLaunched', outcome]);
  expect(isSignedIn()).toBe(!reason);
});

test('where the device holds all that the tabs need, they open after a second', async () => {
  session.store.dispatch(storeProfile({ id: 7 }));
  session.store.dispatch(storeForcedScreens(false));
  await platform.addFault({ ...PROBE, status: 401, delay: 2500 });
  await platform.addFault({ ...GRANT, ...REFUSAL });
  await start();
  expect([isSignedIn(), session.store.getState().flags.SESSION_CHECK_LOADING]).toEqual([true, true]);
  while (isSignedIn()) await createTimeout(5);
  expect(events()).toEqual(['AppLaunched', 'LogOut Token is invalid refresh_failed_no_user_biometrics']);
});

/** A start by a link, when nobody is signed in. */
async function startByLink(token: string) {
  session = await startTestStore([...firstPageSagas, ...authenticationSagas]);
  const address = `https://acme.example/fr/mobileauth?token=${token}&appType=aws&originUrl=https%3A%2F%2Facme.example%2F`;
  jest.spyOn(launchLink, 'takeLaunchLink').mockResolvedValue(LinkingService.parseLink(address));
  const receive = jest.spyOn(LinkingService, 'onLinkReceived').mockReturnValue();
  const calls = await start();
  expect(calls.filter((call) => call.includes('getQrCodeUserInfos'))).toHaveLength(1);
  return JSON.stringify(receive.mock.calls);
}

test('a link signs in, wherever its path stands, and nobody else sees its token', async () => {
  const received = await startByLink('wel-come1');
  expect(session.store.getState().authentication).toMatchObject({ subdomain: 'acme', server: 'aws' });
  expect(events()).toEqual(['AppLaunched', 'Login']);
  expect(received).toContain('/fr/mobileauth');
  expect(received).not.toContain('wel-come1');
  expect((await launchLink.takeWaitingLink())?.href).toBe('https://acme.example/');
});

test('a link whose token is spent leads to the login', async () => {
  await startByLink('spent');
  expect(events()).toEqual(['AppLaunched', 'DeepLinkLogin invalid_token']);
  expect(isSignedIn()).toBe(false);
});
