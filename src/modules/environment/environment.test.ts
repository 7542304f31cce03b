import { setConnectionState } from '@/modules/connection/actions';
import { launchRecord } from '@/platform/launch';
import { startEmptyStore } from '@/store/testStore';
import { storeAdminRoleConnected, storeEnv } from './actions';
import { currentEnvSelector } from './selectors';
import { getEnvSettings, mapMiddlewareEnvName } from './settings';

beforeAll(() => {
  launchRecord.build.PLATFORM_URL = 'http://localhost:4000';
});

test.each([
  ['production', 'ovh', 'production', 'http://localhost:4000/mw-ovh', 'http://localhost:4000/ovh/send'],
  ['production', 'aws', 'production', 'http://localhost:4000/mw', 'http://localhost:4000/prod/send'],
  ['', 'other', 'production', 'http://localhost:4000/mw', 'http://localhost:4000/prod/send'],
  ['dockwell', 'ovh', 'dockwell', 'http://localhost:4000/mw', 'http://localhost:4000/preprod/send'],
  ['support-azure', 'aws', 'support-azure', 'http://localhost:4000/mw-ovh', undefined],
  ['local', 'aws', 'local', 'http://localhost:1080/mw', undefined],
])('the settings of "%s" for the servers "%s"', (name, server, ENV, MW_URL, SQS_TIME_URL) => {
  expect(getEnvSettings(name, server)).toMatchObject({ ENV, MW_URL });
  expect(getEnvSettings(name, server).SQS_TIME_URL).toBe(SQS_TIME_URL);
});

test.each([
  ['ovh', 'support', 'support-azure'],
  ['aws', 'dev', 'local'],
  ['ovh-light', 'prod', 'production'],
  ['aws', 'elsewhere', 'production'],
])('the codes "%s" and "%s" mean %s', (cloudType, code, name) => {
  expect(mapMiddlewareEnvName(cloudType, code)).toBe(name);
});

test('the number of a review app counts only there', async () => {
  const { store } = await startEmptyStore();
  const current = () => currentEnvSelector(store.getState());
  store.dispatch(storeEnv('support-aws', 5));
  expect(current()).toMatchObject({ dockwellNumber: 0, hasDeveloperModeActivated: true });

  store.dispatch(storeEnv('dockwell', 12));
  expect(current()).toMatchObject({ dockwellNumber: 12, MW_URL: 'https://mw-reviewapp-12.reviews.palvex.example' });
  store.dispatch(storeEnv('dockwell'));
  expect(current()).toMatchObject({ dockwellNumber: 0, MW_URL: '' });

  const former = current();
  store.dispatch({ type: 'SOME_LOADING', payload: { value: true } });
  expect(current()).toBe(former);
});

test('a role opens the developer mode', async () => {
  const { store } = await startEmptyStore();
  store.dispatch({ type: 'CLEAR_STORE_ALL' });
  store.dispatch(setConnectionState(true));
  expect(currentEnvSelector(store.getState()).hasDeveloperModeActivated).toBe(false);
  store.dispatch(storeAdminRoleConnected('customer'));
  expect(currentEnvSelector(store.getState()).hasDeveloperModeActivated).toBe(true);
});
