import { storeConnectionState } from '@/modules/connection/actions';
import { storeEnv } from '@/modules/environment/actions';
import { prepareTestPlatform, startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { storeProfile } from '@/modules/profile/actions';
import { KeychainHelper } from '@/services/KeychainHelper';
import { createTimeout } from '@/utils/createTimeout';
import { clearStore, storeSubdomain, storeTokens, validateSubdomain } from '../actions';
import { AuthScreens, FLAGS } from '../constants';
import { User } from '../User';
import { authenticationSagas } from '.';
import { fetchCompanyAuthInfos } from './lookup';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

const { CLASSIC_AUTH_STATE, AUTH_STATE } = AuthScreens;

const UNKNOWN = "We couldn't find your company. Try again!";
const FAILED = 'Something went wrong, please try again later';

const platform = prepareTestPlatform();
let session: TestSession;
const forget = jest.spyOn(KeychainHelper, 'deleteCurrentCompanyCredentials');

const flag = (name: string) => session.store.getState().flags[name];
const asked = async () =>
  (await platform.requests()).map(({ path }) => path.replace('/mobiles/getCompanyAuthInfos', ''));

async function lookUp(text: string) {
  session.store.dispatch(validateSubdomain(text));
  while (flag(FLAGS.VALIDATE_SUBDOMAIN_LOADING) !== false) await createTimeout(5);
  const { authentication } = session.store.getState();
  return [authentication.currentScreen, authentication.subdomain, flag(FLAGS.VALIDATE_SUBDOMAIN_ERROR)];
}

beforeEach(async () => {
  session = await startTestStore(authenticationSagas);
  Object.assign(User, { subdomain: null, server: null });
  jest.clearAllMocks();
  jest.spyOn(console, 'warn').mockReturnValue();
  jest.spyOn(console, 'log').mockReturnValue();
});

test('a company is looked for at both server families, and its look and methods prepare the login', async () => {
  expect(await lookUp('nordic')).toEqual([CLASSIC_AUTH_STATE, 'nordic', '']);
  expect(User).toMatchObject({
    subdomain: 'nordic',
    server: 'ovh',
    id_company: 43,
    allowed_auths: ['normal', 'twoauth'],
  });
  expect(await asked()).toEqual(['/mw', '/mw-ovh'].map((at) => `${at}/nordic?customDomainFirst=1&partnerName=null`));

  expect(await lookUp('ACME/external/Partner1')).toEqual([CLASSIC_AUTH_STATE, 'acme', '']);
  expect(User).toMatchObject({ server: 'aws', partnerId: 7 });
  expect(session.store.getState().customization.customTitle).toBe('Welcome to the Acme academy');
  expect(forget).not.toHaveBeenCalled();
});

test('a company with a sign-on offers the choice', async () => {
  const body = { code: 200, subdomain: 'acme', message: ['sso_oauth'], customization: null };
  await platform.addFault({ method: 'GET', path: '/mw/mobiles/getCompanyAuthInfos/acme', status: 200, body });
  expect(await lookUp('acme')).toEqual([AUTH_STATE, 'acme', '']);
});

test.each([
  ['nowhere', UNKNOWN, 0],
  ['no company', FAILED, 1],
  ['', FAILED, 1],
])('"%s" is answered with "%s"', async (text, error, deletions) => {
  expect(await lookUp(text)).toEqual([null, null, error]);
  expect(forget).toHaveBeenCalledTimes(deletions);
});

test('a company is not called unknown while a server that may know it is in trouble', async () => {
  await platform.addFault({ method: 'GET', path: '/mw/mobiles/getCompanyAuthInfos/acme', status: 503 });
  expect(await lookUp('acme')).toEqual([null, null, FAILED]);
  expect(forget).not.toHaveBeenCalled();
});

test('offline nothing is asked', async () => {
  session.store.dispatch(storeConnectionState(false));
  expect(await lookUp('acme')).toEqual([null, null, FAILED]);
  expect(await asked()).toEqual([]);
});

test('outside production one server family knows all companies', async () => {
  session.store.dispatch(storeEnv('support-aws'));
  expect(await lookUp('nordic')).toEqual([null, null, UNKNOWN]);
  expect(await asked()).toHaveLength(1);
});

test('an answer that comes after a login by other means does not touch the session', async () => {
  await platform.addFault({ method: 'GET', path: '/mw/mobiles/getCompanyAuthInfos/acme', delay: 100 });
  const outcome = lookUp('acme');
  session.store.dispatch(clearStore());
  session.store.dispatch(storeSubdomain('nordic'));
  session.store.dispatch(storeTokens({ accessToken: 'a', refreshToken: 'r' }));
  await outcome;
  await createTimeout(150);
  expect(session.store.getState().authentication.subdomain).toBe('nordic');
  expect(User.subdomain).toBeNull();
});

test('a known company is named as it is known, and with the partner of the profile', async () => {
  const path = '/mw/mobiles/getCompanyAuthInfos/vandrel';
  const body = { code: 200, subdomain: 'v2', message: ['normal'], front_url: 'http://v', customization: null };
  await platform.addFault({ method: 'GET', path, status: 200, body });
  session.store.dispatch(storeProfile({ id: 7, partnerId: '7&8' }));
  expect(await session.run(() => fetchCompanyAuthInfos('vandrel', 'aws'))).toEqual(body);
  expect(User).toMatchObject({ subdomain: 'vandrel', server: 'aws', front_url: 'http://v' });
  expect(await asked()).toEqual(['/mw/vandrel?customDomainFirst=1&partnerId=7%268']);

  expect(await session.run(() => fetchCompanyAuthInfos('a/b', 'aws'))).toBeUndefined();
  expect(await asked()).toContain('/mw/a%2Fb?customDomainFirst=1&partnerId=7%268');
});
