import { storeFrontUrl, storeSubdomain } from '@/modules/authentication/actions';
import { launchRecord } from '@/platform/launch';
import { startEmptyStore } from '@/store/testStore';
import { baseUrlSelector, getFrontUrl, samlSSOUrlRedirectionSelector, serverCookiesSelector } from './addresses';

beforeAll(() => {
  launchRecord.build.PLATFORM_URL = 'http://localhost:3002';
});

const at = (ENV: string) => ({ ENV, FRONT_DOMAIN: 'learn.test', dockwellNumber: 12 });

test.each([
  ['production', 'acme', null, 'https://acme.learn.test'],
  ['production', 'learn.acme.example', null, 'https://learn.acme.example'],
  ['production', null, null, 'https://learn.test'],
  ['production', 'acme', 'https://stored.example', 'https://stored.example'],
  ['support-aws', 'acme', 'https://stored.example', 'https://support.learn.test'],
  ['dockwell', 'acme', 'https://stored.example', 'https://reviewapp-12.reviews.palvex.example'],
])('in %s the company "%s" with the stored address %p is found at %s', (ENV, subdomain, frontUrl, address) => {
  expect(getFrontUrl(at(ENV), subdomain, frontUrl)).toBe(address);
});

test('addresses name the company, whatever letters it has', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeSubdomain('acme&x=é'));
  store.dispatch(storeFrontUrl('http://acme.localhost:3002'));

  const returnLink = 'tarvion%3A%2F%2Ftarvion%2FSigninSaml%2Fmobile';
  expect(samlSSOUrlRedirectionSelector(store.getState())).toBe(
    'http://acme.localhost:3002/SigninSaml/login/mobile/?subdomain=acme%26x%3D%C3%A9' +
      `&deepLinkUrlPrefix=${returnLink}&returnTo=mobile`,
  );
  const [, value = ''] = /^tarvion-subdomain=(.*);$/.exec(serverCookiesSelector(store.getState())) ?? [];
  expect(JSON.parse(Buffer.from(value, 'base64').toString())).toEqual({ name: 'acme&x=é', custom: 0 });
});

test('an end-to-end test gives the port of the mobile API', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeFrontUrl('http://acme.localhost:3002'));
  expect(baseUrlSelector(store.getState())).toBe('http://acme.localhost:3002/api-mobile');
  launchRecord.arguments = { TARVION_E2E_TEST: true, TARVION_E2E_TEST_PORT: '4000' };
  expect(baseUrlSelector(store.getState())).toBe('http://acme.localhost:4000/api-mobile');
});
