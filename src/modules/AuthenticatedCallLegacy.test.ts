/*
 * Runs AuthenticatedCallLegacy in a real session against a test platform and judges it by the
 * requests that arrive there, in their order. The usual course after a refusal is a grant of new
 * tokens, a check of the company's plan and the same call again. Faults change coming answers, so
 * they are added before the call that should meet them. The platform serves all tests, while each
 * has a session of its own; `askedBefore` marks where its requests begin. The flags on User belong
 * to no session, so they are checked after each test.
 */
import { call, put } from 'typed-redux-saga';
import { runAlone } from '@/platform/locks';
import { storage } from '@/platform/storage';
import { AppStorage } from '@/services/AppStorage';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { KeychainHelper } from '@/services/KeychainHelper';
import { createTimeout } from '@/utils/createTimeout';
import { Milliseconds } from '@/utils/durations';
import { companyValue } from '../../server/asApp';
import { AuthenticatedCallLegacy } from './AuthenticatedCallLegacy';
import { clearStore, logOut, storeTokens } from './authentication/actions';
import { authenticationSelector } from './authentication/selectors/session';
import { User } from './authentication/User';
import { Communicate } from './Communicate';
import { storeCompanyInfos } from './companyinfos/actions';
import { isGrant } from './middleware/answers';
import { prepareTestPlatform, startTestSession, type TestSession } from './middleware/testSession';
import { watchEvery, watchLatest } from './workflows/watchers';

const LOCALE = '/mobiles/getCurrentUserLocale';
const ASK = `GET /mw${LOCALE}`;
const GRANT = 'POST /mw/oauth/token';
const COMPANY = 'GET /mw/companies/getCompanyInfos';
const PLAN_CHECK = 'GET /mw/companyplans/canConnect/';

/**
 * The tests look here for what a refresh has saved, and write here in the part of another tab.
 */
const SAVED_TOKENS = 'root:authentication/tokens';

/**
 * The same two requests as ASK and GRANT, in the form that `addFault` takes.
 */
const ASKING = { method: 'GET', path: `/mw${LOCALE}` };
const GRANTING = { method: 'POST', path: '/mw/oauth/token' };

const platform = prepareTestPlatform();
let session: TestSession;
let askedBefore: number;
const loggedOut = jest.fn();
const answered = jest.fn();

function* fetchLocale() {
  // The query is there to be left out: the reason for a logout, compared in full further down,
  // names the path without it.
  return yield* call(AuthenticatedCallLegacy<string>, Communicate.sendWithToken, ['GET', `${LOCALE}?key=secret`]);
}

const workflows = [
  // The app's own logout does more, but also ends the session at once.
  watchEvery(logOut, function* ({ payload }) {
    loggedOut(payload);
    yield* put(clearStore());
  }),
  watchLatest('LATEST', function* () {
    // A second LATEST cancels the run of the first, which then never gets as far as this. So the
    // tests can cancel a caller and count the answers.
    answered(yield* call(fetchLocale));
  }),
];

/** The calls since the login, without the question for the public address. */
async function asked(): Promise<string[]> {
  const requests = (await platform.requests()).slice(askedBefore);
  // Cuts the query off, and after `canConnect/` the address, so that the texts equal the constants
  // above. The lookbehind keeps `canConnect/` itself, with which PLAN_CHECK ends.
  return requests
    .map(({ method, path }) => `${method} ${path.replace(/\?.*|(?<=canConnect\/).*/, '')}`)
    .filter((request) => request !== 'GET /ip');
}

/** The next answers to the question whether the company's plan lets the user in. Its path names the device's address. */
async function answerPlanCheck(fault: Omit<Parameters<typeof platform.addFault>[0], 'method' | 'path'>): Promise<void> {
  // A fault needs the exact path, which is taken from a check already made. So this looks through
  // all requests, not only those since the login.
  const check = (await platform.requests()).find(({ path }) => path.includes('canConnect'));
  await platform.addFault({ method: 'GET', path: check?.path ?? '', ...fault });
}

/**
 * Reads the store anew at each call, so a token kept from earlier can be compared with the present
 * one.
 */
const authentication = () => authenticationSelector(session.store.getState());

beforeEach(async () => {
  session = await startTestSession(workflows);
  // Counted after the session has started, so that its own requests stay out of `asked`.
  askedBefore = (await platform.requests()).length;
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => {
  // Whatever happened, the next refresh is possible.
  expect(User).toMatchObject({ is_token_refreshing: false, is_company_infos_fetching: false });
  // Also gives back the real setTimeout and Date.now, which some tests replace.
  jest.restoreAllMocks();
});

/** So many milliseconds a call waits for the refresh of another, in place of three seconds. */
function changePatience(patience: number): void {
  // The real function has to be kept first: inside the mock the global name means the mock, which
  // would call itself without end.
  const { setTimeout } = globalThis;
  jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation((callback, time, ...rest) => setTimeout(callback, time === 3000 ? patience : time, ...rest));
}

test('eight calls with an expired token share one refresh and go on as soon as it ends', async () => {
  // Longer than this test may last.
  changePatience(60_000);
  await platform.expireTokens();
  const calls = Array.from({ length: 8 }, () => session.run(fetchLocale));
  expect(await Promise.all(calls)).toEqual(Array(8).fill('en-US'));
  // How often the locale is asked for is left open. What remains has to be one grant and one check
  // for all eight calls.
  expect((await asked()).filter((request) => request !== ASK)).toEqual([GRANT, PLAN_CHECK]);
});

test('a refusal that arrives when the refresh is over leads to no other', async () => {
  await platform.addFault({ ...ASKING, status: 401 });
  // Both calls leave with the old token, but this refusal comes 400 ms later, when the first call
  // has renewed it. The second call then has to try again with the new token instead of spending
  // another grant.
  await platform.addFault({ ...ASKING, status: 401, delay: 400 });
  expect(await Promise.all([session.run(fetchLocale), session.run(fetchLocale)])).toEqual(['en-US', 'en-US']);
  expect((await asked()).filter((request) => request === GRANT)).toHaveLength(1);
});

test.each([
  ['a 403', { status: 403 }],
  ['an error in a 200', { status: 200, body: { error: 'x' } }],
])('%s renews the tokens like a 401', async (_, answer) => {
  await platform.addFault({ ...ASKING, ...answer });
  expect(await session.run(fetchLocale)).toBe('en-US');
  // The whole course in order: refused, renewed, checked, asked again.
  expect(await asked()).toEqual([ASK, GRANT, PLAN_CHECK, ASK]);
});

test('any other failure goes to the caller as it is', async () => {
  await platform.addFault({ ...ASKING, status: 500 });
  await expect(session.run(fetchLocale)).rejects.toMatchObject({ status: 500 });
  expect(await asked()).toEqual([ASK]);
});

test('a call that has waited long enough for the refresh of another fails with its refusal', async () => {
  changePatience(10);
  await platform.expireTokens();
  // The first call holds the refresh for a second, while the other gives up after 10 ms. It fails
  // with its own 401, and the refresh goes on for the first.
  await platform.addFault({ ...GRANTING, delay: 1000 });
  expect(await Promise.allSettled([session.run(fetchLocale), session.run(fetchLocale)])).toEqual([
    { status: 'fulfilled', value: 'en-US' },
    { status: 'rejected', reason: expect.objectContaining({ status: 401 }) },
  ]);
});

test('new tokens that are refused as well end the session', async () => {
  // Twice, because the first 401 only leads to a refresh. The second meets the new tokens, and
  // that ends the session.
  await platform.addFault({ ...ASKING, times: 2, status: 401 });
  await expect(session.run(fetchLocale)).rejects.toThrow('Could not use refresh token');
  const reason = `ApiAttempt returned 401 with error: (sendWithToken) ${platform.url}/mw${LOCALE}, status 401`;
  expect(loggedOut.mock.calls).toEqual([[{ referrer: 'AuthenticatedCallLegacy', reason }]]);
});

test('an error that new tokens do not mend is the cause of the failure', async () => {
  // Again the second answer counts, but an error in a 200 only fails the call: nobody is logged
  // out.
  await platform.addFault({ ...ASKING, times: 2, status: 200, body: { error: 'no seat left' } });
  const failure = { message: 'Server returned error', cause: 'no seat left' };
  await expect(session.run(fetchLocale)).rejects.toMatchObject(failure);
  expect(loggedOut).not.toHaveBeenCalled();
});

test('a refresh that is refused three times ends the session', async () => {
  const report = jest.spyOn(CrashReportService, 'captureMessage');
  await platform.expireTokens();
  await platform.addFault({ ...GRANTING, times: 3, status: 400, body: { error: 'invalid_grant' } });
  await expect(session.run(fetchLocale)).rejects.toThrow('Could not refresh token');

  // Three grants are tried and no more. Without tokens there is neither a plan check nor a second
  // question for the locale.
  expect(await asked()).toEqual([ASK, GRANT, GRANT, GRANT]);
  // The reason names the biometrics because they are tried after the last refused grant, and here
  // there are none.
  expect(loggedOut.mock.calls).toEqual([[{ referrer: 'AuthenticatedCallLegacy', reason: 'No biometrics available' }]]);
  expect(report).toHaveBeenCalledWith('Could not refresh token: No biometrics available');
});

test('a plan that lets the user in no longer ends the session, though there are new tokens', async () => {
  await platform.expireTokens();
  // The body has to be a JSON string with its quotation marks, hence the stringify. Three times,
  // so that each try meets the same answer.
  await answerPlanCheck({ times: 3, status: 200, body: JSON.stringify('NOT_ALLOWED_IP') });
  await expect(session.run(fetchLocale)).rejects.toThrow('Could not refresh token');
  expect(loggedOut).toHaveBeenCalledTimes(1);
});

test('the biometric token is the last way to new tokens', async () => {
  const api = `${platform.url}/api-mobile`;
  // The biometric token takes two steps: the session's token buys one for the other interface, and
  // that one buys the biometric token.
  const headers = { Authorization: `Bearer ${authentication().accessToken}`, 'X-Subdomain': companyValue('acme') };
  const { accessToken } = await (await fetch(`${api}/login`, { method: 'POST', headers })).json();
  headers.Authorization = `Bearer ${accessToken}`;
  const { token } = await (await fetch(`${api}/generate-token-access-biometrics`, { headers })).json();
  await AppStorage.storeItem('biometrics_credentials', 'true');
  jest.spyOn(KeychainHelper, 'getSupportedBiometryType').mockResolvedValue('Fingerprint');
  jest.spyOn(KeychainHelper, 'getBiometricsCredentialsToken').mockResolvedValue({ username: 'x', password: token });

  await platform.expireTokens();
  // With all three grants refused, a call that still succeeds can only have got its tokens through
  // the biometrics.
  await platform.addFault({ ...GRANTING, times: 3, status: 400, body: { error: 'invalid_grant' } });
  expect(await session.run(fetchLocale)).toBe('en-US');
  expect(loggedOut).not.toHaveBeenCalled();
  // Restoring the mocks doesn't touch the storage, so this entry has to be removed by hand before
  // other tests run.
  await AppStorage.removeItem('biometrics_credentials');
});

// In none of these cases does the server say that the refresh token is bad, so it may still be
// good. That sets them apart from `invalid_grant`, after which the user is logged out.
test.each([
  ['a server in trouble', { status: 503, body: {} }, { status: 503 }],
  ['no network', { drop: 'before' as const }, { message: 'fetch failed' }],
  ['a page', { status: 200, body: '<html>' }, { name: 'SyntaxError' }],
])('three refreshes without an answer (%s) fail the call, and the session stays', async (_, answer, failure) => {
  await platform.expireTokens();
  await platform.addFault({ ...GRANTING, times: 3, ...answer });
  await expect(session.run(fetchLocale)).rejects.toMatchObject(failure);
  expect(loggedOut).not.toHaveBeenCalled();
  // The three faults are used up by now, so the kept refresh token brings new tokens after all.
  expect(await session.run(fetchLocale)).toBe('en-US');
});

test.each([1, 3])('new tokens are kept when the plan check after them fails %p times', async (times) => {
  await platform.expireTokens();
  await answerPlanCheck({ times, status: 502 });
  // The call may succeed or fail here, but if it fails, it has to be with the 502 of the check.
  await session.run(fetchLocale).catch((error) => expect(error).toMatchObject({ status: 502 }));

  expect(await session.run(fetchLocale)).toBe('en-US');
  // The grant isn't repeated for the sake of the check, whether that fails once or three times.
  expect((await asked()).filter((request) => request === GRANT)).toHaveLength(1);
});

test('new tokens are saved before the plan is checked: the old ones are spent, and the tab may close', async () => {
  const { accessToken } = authentication();
  await platform.expireTokens();
  // The delay holds the check open long enough to look at the store and the storage in the
  // meantime.
  await answerPlanCheck({ delay: 300 });
  const answer = session.run(fetchLocale);
  // The request is in the log as soon as it arrives, before its delayed answer.
  while (!(await asked()).includes(PLAN_CHECK)) await createTimeout(5);
  expect(authentication().accessToken).not.toBe(accessToken);
  expect(await storage.read(SAVED_TOKENS)).toMatchObject({ accessToken: authentication().accessToken });
  // Lets the call end here, so that it doesn't run on into the next test.
  await answer;
});

test('a call waits for the tokens that another tab is renewing, and asks for none itself', async () => {
  await platform.expireTokens();
  // Plays the other tab: under the lock named `session` it trades the refresh token and writes the
  // new pair to the storage alone. The store of this session learns nothing of it, so the call has
  // to find the pair in the storage.
  const renewal = runAlone('session', async () => {
    const grant = await Communicate.refreshToken(authentication().refreshToken, 'acme');
    if (!isGrant(grant)) throw new Error('There are no new tokens');
    await storage.write({ [SAVED_TOKENS]: { accessToken: grant.access_token, refreshToken: grant.refresh_token } });
  });
  expect(await session.run(fetchLocale)).toBe('en-US');
  await renewal;
  // The one grant is that of the renewal above.
  expect((await asked()).filter((request) => request === GRANT)).toHaveLength(1);
});

test('a refresh goes on when its caller is cancelled', async () => {
  await platform.expireTokens();
  await platform.addFault({ ...GRANTING, delay: 400 });
  session.store.dispatch({ type: 'LATEST' });
  // The caller must be cancelled while its refresh is under way, not before, so this waits for the
  // flag.
  while (!User.is_token_refreshing) await createTimeout(5);
  session.store.dispatch({ type: 'LATEST' });
  while (answered.mock.calls.length === 0) await createTimeout(5);

  expect(answered.mock.calls).toEqual([['en-US']]);
  // The second run sends nothing until the refresh is over: with the old token it would have added
  // another refused question and perhaps another grant.
  expect(await asked()).toEqual([ASK, GRANT, PLAN_CHECK, ASK]);
});

test('what an ended session has asked for does not touch the next one', async () => {
  await platform.expireTokens();
  await platform.addFault({ ...GRANTING, delay: 1000 });
  const calls = [session.run(fetchLocale), session.run(fetchLocale)];
  // The session has to end while the grant is on its way, which its delay of a second allows.
  while (!(await asked()).includes(GRANT)) await createTimeout(5);
  session.store.dispatch(clearStore());
  const next = { accessToken: 'next', refreshToken: 'next' };
  session.store.dispatch(storeTokens(next));

  expect(await Promise.allSettled(calls)).toEqual(Array(2).fill({ status: 'rejected', reason: 'cancelled' }));
  expect(User.is_token_refreshing).toBe(false);
  // Waits beyond the delay of 1000 ms, so that the late grant has had time to arrive and could
  // have overwritten the next session's tokens.
  await createTimeout(1200);
  expect(authentication()).toMatchObject(next);
  // No plan check follows the late grant. Sorting makes the order of arrival irrelevant.
  expect((await asked()).sort()).toEqual([ASK, ASK, GRANT]);
});

function ageCompanyInfos(age: number): void {
  const now = Date.now();
  // The clock is set back only while the information is stored. Then it stands still at `now`, so
  // the age stays exact to the millisecond however long the calls take.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now - age);
  session.store.dispatch(storeCompanyInfos({}, {}, {}, {}, {}, {}));
  clock.mockReturnValue(now);
}

// A day exactly still counts as fresh; one millisecond more makes it stale. Even then five calls
// share one fetch.
test.each([
  [Milliseconds.day, 0],
  [Milliseconds.day + 1, 1],
])('company information that is %p ms old is fetched so many times for five calls: %p', async (age, fetches) => {
  ageCompanyInfos(age);
  await Promise.all(Array.from({ length: 5 }, () => session.run(fetchLocale)));

  const requests = await asked();
  expect(requests.filter((request) => request === COMPANY)).toHaveLength(fetches);
  // Five questions for the locale and the fetch, if there is one: nothing else may be asked.
  expect(requests).toHaveLength(5 + fetches);
});

test('when the caller of a company fetch is cancelled, the next one fetches', async () => {
  ageCompanyInfos(Milliseconds.day + 1);
  session.store.dispatch({ type: 'LATEST' });
  // Cancels the first run right after its start. Were its fetch still marked as running, the
  // second run would have no reason to fetch.
  session.store.dispatch({ type: 'LATEST' });
  while (answered.mock.calls.length === 0) await createTimeout(5);
  // Only empty objects were stored before, so this id shows that a fetch went through to the end.
  expect(session.store.getState().companyinfos.infos).toEqual({ companyId: '42' });
});
