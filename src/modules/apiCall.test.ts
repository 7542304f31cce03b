/*
 * Runs calls to the mobile API against a test platform and reads from its request log which
 * logins, token grants and repetitions they set off. Faults are added before a call to make the
 * platform refuse or delay an answer. A new session without mobile API tokens is set up before
 * each test, so the first call has to log in. The last two tests end the session while a request
 * is under way and look at what the store holds afterwards.
 */
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { apiCall, Endpoints, executeRequest, getAuthorizationToken } from './apiCall';
import { clearStore, storeFrontUrl, storeJwtTokens, storeTokens } from './authentication/actions';
import { authenticationSelector, jwtTokenSelector } from './authentication/selectors/session';
import { prepareTestPlatform, startTestSession, type TestSession } from './middleware/testSession';

const ENDPOINT = '/users/get-user-tggl-context';
const ANSWER = { userId: 7, company: 'acme', role: 'user_company' };
const ASK = `GET /api-mobile${ENDPOINT}`;
const LOGIN = 'POST /api-mobile/login';
const GRANT = 'POST /mw/oauth/token';

const ASKING = { method: 'GET', path: `/api-mobile${ENDPOINT}` };
const LOGGING_IN = { method: 'POST', path: '/api-mobile/login' };

const platform = prepareTestPlatform();
let session: TestSession;
let askedBefore: number;

const fetchContext = () => session.run(() => apiCall({ endpoint: ENDPOINT }));
const authentication = () => authenticationSelector(session.store.getState());

const requests = async () => (await platform.requests()).slice(askedBefore);

/** The calls since the sign-in, without the check of the company's plan. */
const asked = async (): Promise<string[]> =>
  (await requests())
    .map(({ method, path }) => `${method} ${path}`)
    .filter((request) => !/ip$|canConnect/.test(request));

beforeEach(async () => {
  session = await startTestSession();
  session.store.dispatch(storeFrontUrl(platform.url));
  // The store has restored those of the test before.
  session.store.dispatch(storeJwtTokens({ accessToken: null, refreshToken: null }));
  // Comes after the sign-in, whose own requests would otherwise count in the lists that the tests
  // compare.
  askedBefore = (await platform.requests()).length;
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test('the first call logs in, a refused one logs in again and is repeated', async () => {
  expect(await fetchContext()).toEqual(ANSWER);
  expect(await asked()).toEqual([LOGIN, ASK]);
  for (const { headers } of await requests()) {
    expect(headers['x-subdomain']).toBe('eyJuYW1lIjoiYWNtZSIsImN1c3RvbSI6MH0=');
  }

  // The fault serves one request: the stored token is tried and refused, and after a new login the
  // repetition passes. The list below still opens with the two requests of the first call, so this
  // one accounts for ASK, LOGIN, ASK.
  await platform.addFault({ ...ASKING, status: 401 });
  expect(await fetchContext()).toEqual(ANSWER);
  expect(await asked()).toEqual([LOGIN, ASK, ASK, LOGIN, ASK]);
});

// A login needs the middleware token: once that has run out, LOGIN is refused, GRANT renews it and
// the second LOGIN passes. Where a mobile API token is stored, the call tries it first, which puts
// one more ASK in front.
test.each([
  ['none yet', [LOGIN, GRANT, LOGIN, ASK]],
  ['an expired one', [ASK, LOGIN, GRANT, LOGIN, ASK]],
])('the middleware token has run out, and of the mobile API there is %s', async (token, calls) => {
  if (token !== 'none yet') await session.run(getAuthorizationToken);
  askedBefore = (await platform.requests()).length;
  await platform.expireTokens();

  expect(await fetchContext()).toEqual(ANSWER);
  expect(await asked()).toEqual(calls);
});

test('a login that is refused with renewed tokens too fails the call', async () => {
  // Two refusals, one before the GRANT and one after it; with a single one the second login would
  // pass and ASK would follow.
  await platform.addFault({ ...LOGGING_IN, status: 401, times: 2 });
  await expect(fetchContext()).rejects.toThrow('Invalid credentials');
  expect(await asked()).toEqual([LOGIN, GRANT, LOGIN]);
});

test('a refused repetition logs in once more and fails with its own text', async () => {
  await session.run(getAuthorizationToken);
  await platform.addFault({ ...ASKING, status: 401, body: 'first' });
  // Faults for the same request are used in the order they were added, so this one meets the
  // repetition. Its refusal sets off the last LOGIN, but no third ASK.
  await platform.addFault({ ...ASKING, status: 401, body: 'second' });
  await expect(fetchContext()).rejects.toThrow('second');
  expect(await asked()).toEqual([LOGIN, ASK, LOGIN, ASK, LOGIN]);
});

test('a request is built from its options', async () => {
  const path = '/api-mobile/domoscio/lock/close-learning-session/4%2F2';
  await platform.addFault({ method: 'POST', path, times: 3, status: 200, body: '"done"' });
  const options = {
    endpoint: Endpoints.DomoscioCloseLearningSession,
    method: 'POST',
    routeParameters: { learningSessionId: '4/2' },
  };
  expect(await executeRequest({ ...options, body: { a: 1 } })).toBe('done');
  expect(await executeRequest({ ...options, params: { max: 3 }, shouldParseJson: false })).toBe('"done"');
  const bytes = new TextEncoder().encode('raw');
  await executeRequest({ ...options, body: bytes, shouldParseBody: false, headers: { Accept: 'text/plain' } });

  // The entry passed over is the login, made once: the later requests reuse its token.
  const [, first, second, third] = await requests();
  expect(first).toMatchObject({ path, body: { a: 1 }, headers: { accept: 'application/json' } });
  expect(second?.path).toBe(`${path}?max=3`);
  expect(third).toMatchObject({ body: 'raw', headers: { accept: 'text/plain' } });
});

test('outside the workflows a failed request tells the user when it is asked to', async () => {
  const showError = jest.spyOn(ToastsService, 'showError');
  // One fault for each of the two calls: a 500 is not repeated, or the first call would use up
  // both.
  await platform.addFault({ ...ASKING, times: 2, status: 500, body: 'broken' });
  await expect(executeRequest({ endpoint: ENDPOINT })).rejects.toThrow('broken');
  expect(showError).not.toHaveBeenCalled();
  await expect(executeRequest({ endpoint: ENDPOINT, showToast: true })).rejects.toThrow('broken');
  expect(showError.mock.calls).toEqual([['Something went wrong, please try again later']]);
});

test('a login that ends after the session stores nothing', async () => {
  const showError = jest.spyOn(ToastsService, 'showError');
  await platform.addFault({ ...LOGGING_IN, times: 2, delay: 200 });
  const calls = [fetchContext(), executeRequest({ endpoint: ENDPOINT, showToast: true })];
  const outcomes = Promise.allSettled(calls);
  // Both logins have to be on their way before the session ends, or there would be none to outlive
  // it.
  while ((await asked()).length < 2) await createTimeout(5);
  session.store.dispatch(clearStore());

  expect(await outcomes).toMatchObject([{ reason: 'cancelled' }, { reason: { message: 'Invalid credentials' } }]);
  // Longer than the delay of 200, so that the late answers have arrived before the store is
  // examined.
  await createTimeout(300);
  expect(authentication()).toMatchObject({ jwtAccessToken: null, jwtRefreshToken: null });
  expect(showError).not.toHaveBeenCalled();
});

test('what one user has asked for is not repeated for the next', async () => {
  await session.run(getAuthorizationToken);
  await platform.addFault({ ...ASKING, status: 401, delay: 200 });
  const failed = expect(executeRequest({ endpoint: ENDPOINT })).rejects.toThrow('Invalid credentials');
  while (!(await asked()).includes(ASK)) await createTimeout(5);
  const { accessToken, refreshToken } = authentication();
  session.store.dispatch(clearStore());
  // With the same tokens back, the store looks signed in as before when the refusal arrives. The
  // old call must fail all the same, without a login or a repetition in the new session.
  session.store.dispatch(storeTokens({ accessToken, refreshToken }));

  await failed;
  expect(await asked()).toEqual([LOGIN, ASK]);
  expect(jwtTokenSelector(session.store.getState())).toBeNull();
});
