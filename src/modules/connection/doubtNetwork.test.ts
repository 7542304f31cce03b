/** @jest-environment jsdom */
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { executeRequest } from '@/modules/apiCall';
import { clearStore, storeFrontUrl } from '@/modules/authentication/actions';
import { storeEnv } from '@/modules/environment/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { network } from '@/platform/network';
import { createTimeout } from '@/utils/createTimeout';
import { toFormData } from '@/utils/formData';
import { connectionSagas } from './sagas';

const LOCALE = '/mobiles/getCurrentUserLocale';
const CONTEXT = '/users/get-user-tggl-context';
const QUESTION = '/mw/mobiles/getCompanyAuthInfos/-';

const platform = prepareTestPlatform();
let session: TestSession;
let unfollow: () => void;

beforeEach(async () => {
  session = await startTestSession(connectionSagas);
  session.store.dispatch(storeFrontUrl(platform.url));
  unfollow = network.subscribe(() => undefined);
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => {
  unfollow();
  jest.restoreAllMocks();
});

type Fault = Omit<Parameters<typeof platform.addFault>[0], 'method' | 'path'>;

const addFault = (path: string, fault: Fault) => platform.addFault({ method: 'GET', path, ...fault });
const askMiddleware = () => session.run(() => getFromMiddleware(LOCALE)).catch(() => undefined);
const askMobileApi = () => executeRequest({ endpoint: CONTEXT }).catch(() => undefined);
const countQuestions = async () => (await platform.requests()).filter(({ path }) => path === QUESTION).length;

const CUT: Fault = { drop: 'before' };
/** Of a portal, in the platform's place. */
const page = (status: number): Fault => ({ status, body: '<html>Welcome to the hotel</html>' });

test.each<[string, call: Fault, answer: Fault | undefined, isThere: boolean]>([
  ['one call is cut', CUT, undefined, true],
  ['nothing arrives', CUT, CUT, false],
  ['the platform is in trouble', CUT, { status: 503 }, true],
  ['a page answers', page(200), page(200), false],
  ['a page refuses', page(404), page(404), false],
  ['the network wants a sign-in', page(511), page(511), false],
])('where %s, one question tells whether there is a network', async (_, fault, answer, isThere) => {
  await addFault(`/mw${LOCALE}`, fault);
  if (answer) await addFault(QUESTION, answer);
  await askMiddleware();
  await until(countQuestions);
  await createTimeout(50);
  expect([network.get(), await countQuestions()]).toEqual([isThere, 1]);
});

test('the mobile API raises doubts as well, and its answers end them', async () => {
  await addFault(`/api-mobile${CONTEXT}`, page(200));
  await addFault(QUESTION, CUT);
  await askMobileApi();
  await until(() => !network.get());
  await askMobileApi();
  expect([network.get(), await countQuestions()]).toEqual([true, 1]);
});

test('what the platform refuses, or cannot do, raises no doubt', async () => {
  await addFault(`/mw${LOCALE}`, { status: 400, body: { error: 'no such language' } });
  await addFault(`/mw${LOCALE}`, { status: 503 });
  await askMiddleware();
  await askMiddleware();
  await createTimeout(50);
  expect(await countQuestions()).toBe(0);
});

test.each([
  ['GET', askMiddleware],
  ['POST', () => session.run(() => sendToMiddleware('POST', LOCALE, toFormData({ a: 1 })))],
])('a %s that has to wait raises a doubt before it ends', async (method, ask) => {
  const { setTimeout } = globalThis;
  jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation((callback, time, ...rest) => setTimeout(callback, time === 5000 ? 300 : time, ...rest));
  await platform.addFault({ method, path: `/mw${LOCALE}`, delay: 1500, status: 200, body: '"en-US"' });
  await addFault(QUESTION, { delay: 1000 });
  const answer = ask();
  await until(() => !network.get());
  expect(await answer).toBe('en-US');
  expect(network.get()).toBe(true);
});

test('nobody asks while the part of a file goes up', async () => {
  const upload = { method: 'PATCH', endpoint: '/files/part', shouldParseBody: false, shouldParseJson: false } as const;
  await platform.addFault({
    method: 'PATCH',
    path: `/api-mobile${upload.endpoint}`,
    delay: 400,
    status: 200,
    body: 'a',
  });
  await addFault(`/mw${LOCALE}`, CUT);
  const end = executeRequest({ ...upload, body: 'part' });
  await askMiddleware();
  await createTimeout(50);
  expect(await countQuestions()).toBe(0);
  await end;
  await until(countQuestions);
});

test('who signs out asks no more, and finds a network', async () => {
  await addFault(`/mw${LOCALE}`, CUT);
  await addFault(QUESTION, CUT);
  await askMiddleware();
  await until(() => !network.get());
  session.store.dispatch(clearStore());
  expect(network.get()).toBe(true);
});

test('where all depends on the office network, nobody asks', async () => {
  session.store.dispatch(storeEnv('support-aws'));
  await addFault(`/mw${LOCALE}`, CUT);
  await askMiddleware();
  await createTimeout(50);
  expect(await countQuestions()).toBe(0);
});
