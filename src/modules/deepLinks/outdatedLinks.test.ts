import { put } from 'typed-redux-saga';
import { getAuthorizationToken } from '@/modules/apiCall';
import { clearStore, logOut, storeFrontUrl } from '@/modules/authentication/actions';
import { tokensSelector } from '@/modules/authentication/selectors/session';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { watchEvery } from '@/modules/workflows/watchers';
import { links } from '@/platform/links';
import { LinkingService } from '@/services/linking/LinkingService';
import { receivedLinks } from './receivedLinks';

/** Waiting takes a tenth of its time. */
jest.mock('@/utils/createTimeout', () => ({
  createTimeout: (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds / 10)),
}));

const platform = prepareTestPlatform();
const GRANT = { method: 'POST', path: '/mw/oauth/token' };

let session: TestSession;

const open = jest.spyOn(links, 'open').mockResolvedValue();
const release = jest.fn();
const reserveTab = jest.spyOn(links, 'reserveTab').mockReturnValue({ open: links.open, release });

function* endSession() {
  yield* put(clearStore());
}

const tokens = () => tokensSelector(session.store.getState());
const addressWith = (token: unknown) => `${platform.url}/page?token=${token}&page=1`;

beforeEach(async () => {
  session = await startTestSession([watchEvery(logOut, endSession)]);
  session.store.dispatch(storeFrontUrl(platform.url));
  await session.run(getAuthorizationToken);
  await platform.expireTokens();
  jest.clearAllMocks();
  jest.spyOn(console, 'log').mockReturnValue();
  LinkingService.addListener(receivedLinks);
});
afterEach(() => LinkingService.removeListener());

test.each([
  ['the middleware', 'accessToken', 0],
  ['the mobile API', 'jwtToken', 0],
  ['a platform that takes its time', 'accessToken', 1500],
] as const)('an address with an outdated token opens with a new one: %s', async (_case, name, delay) => {
  const former = tokens()[name];
  if (delay) await platform.addFault({ ...GRANT, delay });
  const opening = LinkingService.openUrl(addressWith(former));
  // Later no browser would let it open.
  expect(reserveTab).toHaveBeenCalledTimes(1);
  await opening;
  expect(tokens()[name]).not.toBe(former);
  expect(open.mock.calls).toEqual([[addressWith(tokens()[name])]]);
});

test('where the session ends nothing opens, and no tab stays', async () => {
  await platform.addFault({ ...GRANT, status: 400, times: 3, body: { error: 'invalid_grant' } });
  await LinkingService.openUrl(addressWith(tokens().accessToken));
  expect(open).not.toHaveBeenCalled();
  expect(release).toHaveBeenCalledTimes(1);
});

test('an address without a token of the session opens within the press, and nobody is asked', async () => {
  const before = (await platform.requests()).length;
  void LinkingService.openUrl(addressWith('other'));
  expect(open.mock.calls).toEqual([[addressWith('other')]]);
  expect(await platform.requests()).toHaveLength(before);
});
