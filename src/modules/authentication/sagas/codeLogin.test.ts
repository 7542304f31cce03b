/*
 * Plays login codes through the authentication sagas against a test platform. Each test hands a
 * text to scan, which sends it twice into a new store, waits for a user or a toast, and gives back
 * the number of token exchanges with what was told. The waiting link and User live outside that
 * store, so they are set anew before each test.
 */
import { prepareTestPlatform, startTestStore } from '@/modules/middleware/testSession';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { loginByCode } from '../actions';
import { dropWaitingLink, takeWaitingLink } from '../launchLink';
import { isUserAuthenticatedSelector } from '../selectors/session';
import { User } from '../User';
import { authenticationSagas } from '.';

/**
 * The platform lists its requests with *** in place of the token, so one path matches whatever
 * code was read.
 */
const EXCHANGE = '/mw/mobiles/getQrCodeUserInfos/***?customDomainFirst=1';
const CODE =
  'https://acme.example/mobileauth?token=welcome1&appType=aws&originUrl=https%3A%2F%2Facme.example%2Fcatalog';

const platform = prepareTestPlatform();
const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();

/** Reads the code twice, as a camera does, and tells what the user is told. */
async function scan(text: string) {
  const { store } = await startTestStore(authenticationSagas);
  store.dispatch(loginByCode(text));
  store.dispatch(loginByCode(text));
  const isSignedIn = () => isUserAuthenticatedSelector(store.getState());
  // Either outcome ends the wait. It relies on the toasts of former tests having been cleared, or
  // it would end at once.
  while (!isSignedIn() && showError.mock.calls.length === 0) await createTimeout(5);
  const exchanges = (await platform.requests()).filter(({ path }) => path === EXCHANGE).length;
  return { exchanges, told: isSignedIn() ? 'signed in' : showError.mock.calls.join() };
}

// Clearing forgets the calls but keeps the mocked showError, which is set up just once for all
// tests.
beforeEach(() => {
  dropWaitingLink();
  User.subdomain = 'acme';
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockReturnValue();
});

test('a code signs in once, and the page that it came from waits', async () => {
  expect(await scan(CODE)).toEqual({ exchanges: 1, told: 'signed in' });
  expect((await takeWaitingLink())?.href).toBe('https://acme.example/catalog');
});

test.each([
  ['no code of ours', 'hello', 0, 'Invalid QR code'],
  ['an empty token', 'token=', 0, 'Invalid QR code'],
  ['a spent token', 'token=spent', 1, 'Something went wrong, please try again later'],
  // Such a token would choose another call.
  ['a token with a path', 'token=../../flags?', 1, 'Something went wrong, please try again later'],
])('%s signs nobody in', async (_, text, exchanges, told) => {
  // The first two texts yield no token and are refused before any request. The other two reach the
  // platform, where the exchange throws, hence the general text.
  expect(await scan(text)).toEqual({ exchanges, told });
});

test('a platform in trouble signs nobody in, and leaves a trace', async () => {
  const leaveTrace = jest.spyOn(CrashReportService, 'captureGeneralBreadcrumb');
  const path = '/mw/mobiles/getQrCodeUserInfos/welcome1';
  await platform.addFault({ method: 'GET', path, status: 500, body: { error: 'no database' } });
  expect(await scan(CODE)).toEqual({ exchanges: 1, told: 'Something went wrong, please try again later' });
  expect(leaveTrace.mock.calls).toEqual([['The login code could not be exchanged: no database']]);
});

test('a plan that lets nobody in leaves no page behind', async () => {
  await platform.addFault({ method: 'GET', path: '/ip', drop: 'before' });
  await platform.addFault({
    method: 'GET',
    path: '/mw/companyplans/canConnect/',
    status: 200,
    body: '"NOT_ALLOWED_IP"',
  });
  // The token is exchanged before the plan refuses, and signInByCode returns before it comes to
  // keepLink.
  expect(await scan(CODE)).toEqual({ exchanges: 1, told: 'You are not allowed to log in.' });
  expect(await takeWaitingLink()).toBeUndefined();
});

test('the edition of one company takes no codes of another', async () => {
  User.subdomain = 'meadow';
  // The text is the same as for an unreadable code, but the one exchange shows that the refusal
  // came after the platform had answered.
  expect(await scan(CODE)).toEqual({ exchanges: 1, told: 'Invalid QR code' });
});
