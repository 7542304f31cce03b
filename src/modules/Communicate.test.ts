import { storeEnv } from '@/modules/environment/actions';
import { User } from './authentication/User';
import { Communicate } from './Communicate';
import { prepareTestPlatform, startTestStore, type TestSession } from './middleware/testSession';

const { sendWithToken, sendWithoutToken, getAuthenticationToken, getTwoAuthToken, refreshToken } = Communicate;

const NOBODY = { accessToken: null };
const LOCALE = '/mobiles/getCurrentUserLocale';

const platform = prepareTestPlatform();
let store: TestSession['store'];

beforeEach(async () => {
  ({ store } = await startTestStore());
  User.subdomain = null;
});

const askedPaths = async () => (await platform.requests()).map(({ method, path }) => `${method} ${path}`);

test('a refused call with a token fails with its address and the reason', async () => {
  const path = `${LOCALE}?a=1`;
  await expect(sendWithToken('GET', path, '', { accessToken: 'unknown' }, 'acme')).rejects.toMatchObject({
    errorMessage: `(sendWithToken) ${platform.url}/mw${path} | Expired`,
    status: 401,
  });
});

test.each([
  ['an empty 200', { status: 200 }, { response: null, code: 200 }],
  ['a JSON null', { status: 200, body: null }, { response: null, code: 200 }],
  ['a 204', { status: 204 }, expect.objectContaining({ status: 204 })],
  ['a page', { status: 200, body: '<html>' }, expect.any(SyntaxError)],
])('what comes of %s with a token', async (_, answer, outcome) => {
  await platform.addFault({ method: 'GET', path: `/mw${LOCALE}`, ...answer });
  expect(await sendWithToken('GET', LOCALE, null, NOBODY).catch((error) => error)).toEqual(outcome);
});

test.each([
  ['a JSON null', { status: 200, body: null }, { status: 'fulfilled', value: null }],
  ['an error in a 200', { status: 200, body: { error: 'x' } }, { status: 'rejected', reason: 'x' }],
  ['a 500 without error', { status: 500, body: {} }, { status: 'rejected', reason: undefined }],
])('what comes of %s without a token', async (_, answer, outcome) => {
  await platform.addFault({ method: 'GET', path: '/mw/languages', ...answer });
  expect(await Promise.allSettled([sendWithoutToken('GET', '/languages')])).toEqual([outcome]);
});

test('each call names the company, who asks, and the type of its body', async () => {
  const form = new FormData();
  form.append('username_recovery', 'ada');
  await sendWithoutToken('POST', '/x', form).catch(() => undefined);
  await sendWithToken('PUT', '/x', 'state=success', NOBODY, 'acme').catch(() => undefined);
  await sendWithToken('DELETE', '/x', '', { accessToken: 'a' }, 'acme').catch(() => undefined);

  const [post, put, remove] = await platform.requests();
  expect(post).toMatchObject({
    headers: {
      'x-subdomain': 'null',
      authorization: 'Basic ***',
      'cache-control': expect.stringContaining('no-store'),
    },
    body: { username_recovery: 'ada' },
  });
  expect(put).toMatchObject({
    headers: { 'x-subdomain': 'acme', authorization: 'Basic ***' },
    body: { state: 'success' },
  });
  expect(remove).toMatchObject({ headers: { authorization: 'Bearer ***' }, body: null });
});

test('only production has a middleware for each server family', async () => {
  await sendWithoutToken('GET', '/languages', null, null, 'ovh');
  store.dispatch(storeEnv('preproduction-aws'));
  await sendWithoutToken('GET', '/languages', null, null, 'ovh');
  expect(await askedPaths()).toEqual(['GET /mw-ovh/languages', 'GET /mw/languages']);
});

test('a login is checked against the plan of its own company, at its own server family', async () => {
  User.subdomain = 'acme';
  expect(await getAuthenticationToken(' learner ', 'learner-1 ', 'nordic', 'ovh')).toEqual({
    access_token: expect.any(String),
    refresh_token: expect.any(String),
  });
  expect(await askedPaths()).toEqual([
    'POST /mw-ovh/oauth/token',
    'GET /ip',
    expect.stringMatching(/^GET \/mw-ovh\/companyplans\/canConnect\/[\d.:a-f]+$/),
  ]);
});

test.each([
  ['learner-1', '123456', expect.objectContaining({ access_token: expect.any(String) })],
  ['learner-1', '../x', 'invalid_code'],
  ['learner-1 ', '123456', { error: 'invalid_grant' }],
])('a login by the password "%s" and the code "%s"', async (password, code, outcome) => {
  expect(await getTwoAuthToken('learner', password, code, 'nordic', 'ovh')).toEqual(outcome);
});

test.each([
  ['is down', { drop: 'before' as const }],
  ['answers something else', { status: 200, body: '../x' }],
])('when the address service %s, the plan is asked all the same and decides', async (_, answer) => {
  await platform.addFault({ method: 'GET', path: '/ip', ...answer });
  await platform.addFault({
    method: 'GET',
    path: '/mw/companyplans/canConnect/',
    status: 200,
    body: '"NOT_ALLOWED_IP"',
  });
  expect(await getAuthenticationToken('learner', 'learner-1', 'acme', 'aws')).toBe('NOT_ALLOWED_IP');
});

test('a refresh without an answer fails; a refused one is an answer', async () => {
  const fault = { method: 'POST', path: '/mw/oauth/token' };
  await platform.addFault({ ...fault, status: 503, body: {} });
  await expect(refreshToken('r', 'acme')).rejects.toMatchObject({ status: 503 });
  expect(await refreshToken('r', 'acme')).toEqual({ error: 'invalid_grant' });
});
