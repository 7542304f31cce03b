import type { Action, PayloadAction } from '@reduxjs/toolkit';
import { i18n } from '@/i18n/i18n';
import { storeTokens } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { dropWaitingLink, takeWaitingLink } from '@/modules/authentication/launchLink';
import { storeFlag } from '@/modules/flags/actions';
import { startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { watchEvery } from '@/modules/workflows/watchers';
import { links } from '@/platform/links';
import { AnalyticsService } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { EVENTS, EventBus } from '@/services/EventBus';
import { LinkingService } from '@/services/linking/LinkingService';
import { pendingSignOn } from '@/services/linking/pendingSignOn';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { receivedLinks } from './receivedLinks';

const ACME = { subdomain: 'acme', frontUrl: 'https://acme.example', server: 'aws' };
const RETURN = 'tarvion://tarvion/SigninSaml/mobile';
const TOKENS = 'access_token=A&refresh_token=R';
const COURSE = 'https://acme.example/training/view/12';

let store: TestSession['store'];
let actions: [type: string, payload: unknown][];

const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
const logEvent = jest.spyOn(AnalyticsService, 'logEvent');
const report = jest.spyOn(CrashReportService, 'captureMessage').mockReturnValue();
const openOutside = jest.spyOn(links, 'open').mockResolvedValue();

const record = ({ type, payload }: PayloadAction<unknown>) => void actions.push([type, payload]);
const isRequest = ({ type }: Action) => /^LOGIN_BY_TOKEN|^HANDLE_LOGIN_STATE|^deeplink/.test(type);

const signIn = () => store.dispatch(storeTokens({ accessToken: 'a', refreshToken: 'r' }));
const showRoutes = (...names: string[]) =>
  jest.spyOn(NavigationService.navigationRef, 'getRootState').mockReturnValue({
    ...{ key: '', index: 0, type: 'stack', stale: false, routeNames: names },
    routes: names.map((name) => ({ key: name, name })),
  });

async function receive(address: string): Promise<typeof actions> {
  LinkingService.onLinkReceived(LinkingService.parseLink(address));
  await createTimeout(100);
  return actions;
}

beforeAll(() => i18n.load('en'));
beforeEach(async () => {
  actions = [];
  dropWaitingLink();
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockReturnValue();
  ({ store } = await startTestStore([watchEvery(isRequest, record)]));
  showRoutes('Login');
  LinkingService.addListener(receivedLinks);
});
afterEach(() => LinkingService.removeListener());

test('a link to a page waits for the tabs, then opens there', async () => {
  expect(await receive(COURSE)).toEqual([]);
  expect((await takeWaitingLink())?.href).toBe(COURSE);

  // The terms of use are still due.
  signIn();
  showRoutes('TermsOfUse');
  expect(await receive(COURSE)).toEqual([]);
  expect((await takeWaitingLink())?.href).toBe(COURSE);

  // The tabs are open, and nobody knows yet whether something is due.
  showRoutes('Main', 'Settings');
  store.dispatch(storeFlag(FLAGS.CHECK_NEXT_SCREENS_LOADING, true));
  expect(await receive(COURSE)).toEqual([]);
  expect((await takeWaitingLink())?.href).toBe(COURSE);

  store.dispatch(storeFlag(FLAGS.CHECK_NEXT_SCREENS_LOADING, false));
  const followed = ['deeplink/on-deep-link-access', { url: COURSE, deepLinkKey: 'training' }];
  expect(await receive(COURSE)).toEqual([followed]);
  await LinkingService.openUrl(COURSE);
  expect(actions).toEqual([followed, followed]);
  expect(openOutside).not.toHaveBeenCalled();
});

test('whoever is not signed in sees pages of the platform in the browser', async () => {
  await LinkingService.openUrl(COURSE);
  expect(openOutside).toHaveBeenCalledWith(COURSE);
});

test('a path that nobody knows is reported', async () => {
  await receive('https://acme.example/mobileauth/?token=T');
  expect(report).toHaveBeenCalledWith('[linking-service] onLinkReceived callHandler does not exist.');
  expect(actions).toEqual([]);
});

const LOGIN = ['LOGIN_BY_TOKEN', { token: 'T', appType: 'aws', appEnv: undefined, originUrl: COURSE }];
const SIGN_IN = `https://acme.example/mobileauth?token=T&appType=aws&appType=ovh&originUrl=${encodeURIComponent(COURSE)}`;

test.each([
  [SIGN_IN, [LOGIN]],
  [SIGN_IN.replace('mobileauth', 'connect-or-redirect-store'), [LOGIN]],
  [`https://acme.example/link/?deep_link_id=${encodeURIComponent(SIGN_IN)}`, [LOGIN]],
  ['https://acme.example/mobileauth', []],
  [`https://acme.example/link/?deep_link_id=${encodeURIComponent(COURSE)}`, []],
])('%s signs in with its token, and reports hold none', async (address, expected) => {
  expect(await receive(address)).toEqual(expected);
  expect(logEvent).toHaveBeenCalledWith('DeepLinkReceived', expect.anything());
  expect(JSON.stringify(logEvent.mock.calls)).not.toMatch(/token|originUrl|deep_link_id/);

  actions = [];
  signIn();
  showRoutes('Main');
  const page = ['deeplink/on-deep-link-access', { url: COURSE, deepLinkKey: 'training' }];
  expect(await receive(address)).toEqual(expected.length > 0 ? [page] : []);
});

test('the end of a sign-on counts once, and only where one was begun', async () => {
  expect(await receive(`${RETURN}?${TOKENS}`)).toEqual([]);
  await receive(`${RETURN}?error=not_found`);
  expect(showError).not.toHaveBeenCalled();

  await pendingSignOn.begin(ACME);
  const address = `${RETURN}?${TOKENS}`;
  void receive(`https://acme.example/link/?deep_link_id=${encodeURIComponent(address)}`);
  const login = { accessToken: 'A', refreshToken: 'R', ...ACME, method: 'SSO' };
  expect(await receive(address)).toEqual([['HANDLE_LOGIN_STATE', login]]);
});

test('after ten minutes a sign-on is forgotten', async () => {
  const now = jest.spyOn(Date, 'now').mockReturnValue(0);
  await pendingSignOn.begin(ACME);
  now.mockReturnValue(10 * 60 * 1000 + 1);
  expect(await pendingSignOn.take()).toBeUndefined();
  now.mockRestore();
});

test.each([
  ['error=user_suspend', 'Access denied: User is suspended. Please contact your administrator.'],
  [
    'error=constructor',
    'An unexpected error has occurred. Please try again or contact your administrator if the problem persists.',
  ],
  ['access_token=A', 'Missing parameters to authenticate'],
])('a sign-on that ends with %s signs nobody in', async (query, text) => {
  await pendingSignOn.begin(ACME);
  expect(await receive(`${RETURN}?${query}`)).toEqual([]);
  expect(showError.mock.calls).toEqual([[text]]);
});

test('a course package that asks for it is loaded anew', async () => {
  const reload = jest.fn();
  const subscription = EventBus.subscribe(EVENTS.RELOAD_SCORM, reload);
  await receive('tarvion://tarvion/Scorm/mobile?trainingId=1');
  await receive('tarvion://tarvion/Scorm/mobile?trainingId=1&stepId=2');
  expect(reload.mock.calls).toEqual([[{ trainingId: '1', stepId: '2' }]]);
  EventBus.remove(subscription);
});
