import { Provider } from 'react-redux';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { version } from '@/config/version.json';
import { storeConnectionState } from '@/modules/connection/actions';
import { until } from '@/modules/middleware/until';
import { launchRecord } from '@/platform/launch';
import { EVENTS, EventBus } from '@/services/EventBus';
import { getStore } from '@/store/current';
import { emptyStorage, startStore } from '@/store/testStore';
import { createTimeout } from '@/utils/createTimeout';
import { preparePlatform } from '../../../server/preparePlatform';
import { Slugs } from './constants';
import { readKeptValue } from './flagCache';
import { TgglService, TgglServiceContext } from './TgglService';
import type { FeatureFlag } from './types';
import { useFeatureFlag, useLastingFlagValue } from './useFeatureFlag';

const FLAGS_CALL = { method: 'POST', path: '/flags' };

const { platform, control } = preparePlatform();
let app: ReactTestRenderer;
let flag: FeatureFlag;
let lastingValue: unknown;

function Screen() {
  flag = useFeatureFlag(Slugs.MinAppVersion);
  lastingValue = useLastingFlagValue(Slugs.MinAppVersion);
  return null;
}

const setMinVersion = (value: unknown) =>
  control.changeSetting({ company: 'acme', section: 'flags', key: Slugs.MinAppVersion, value });

const signIn = () => EventBus.emit(EVENTS.UPDATE_TGGL_CONTEXT, { company: 'acme', mobileOS: 'other' });

const waitUntil = (isDone: () => boolean) => act(() => until(isDone));

async function start(): Promise<void> {
  const { store } = await startStore();
  await act(async () => {
    app = create(
      <Provider store={store}>
        <TgglService>
          <TgglServiceContext />
          <Screen />
        </TgglService>
      </Provider>,
    );
  });
}

beforeAll(() => {
  jest.spyOn(console, 'log').mockReturnValue();
  launchRecord.build = { PLATFORM_URL: platform.url, TGGL_CLIENT_KEY: 'demo-flags-key' };
});
beforeEach(() => emptyStorage());
afterEach(() => act(async () => app.unmount()));

test('a flag follows the signed-in user, and is kept for the code outside the screens', async () => {
  await setMinVersion('3.0.0');
  await start();
  expect(flag).toMatchObject({ active: false, loading: true });
  await waitUntil(() => !flag.loading);
  expect(flag).toMatchObject({ active: false, value: undefined });

  signIn();
  await waitUntil(() => flag.active);
  expect(flag.value).toBe('3.0.0');
  expect(await readKeptValue(Slugs.MinAppVersion)).toBe('3.0.0');
  const [, request] = await control.requests();
  expect(request?.body).toEqual({
    context: {
      company: 'acme',
      mobileOS: 'android',
      mobileOSVersion: '0',
      mobileBundleIdentifier: 'com.palvex.learning',
      mobileAppVersion: version,
    },
  });

  await setMinVersion(null);
  signIn();
  await waitUntil(() => !flag.active);
  expect(await readKeptValue(Slugs.MinAppVersion)).toBeUndefined();
});

test('a late answer for the device alone changes nothing', async () => {
  await setMinVersion('3.0.0');
  await control.addFault({ ...FLAGS_CALL, delay: 200 });
  await start();
  signIn();
  await waitUntil(() => flag.active);
  await act(() => createTimeout(300));
  expect(flag.value).toBe('3.0.0');
});

test('a service that fails leaves the flags as they are, also those kept from the last start', async () => {
  await setMinVersion('3.0.0');
  await start();
  signIn();
  await waitUntil(() => flag.active);
  await control.addFault({ ...FLAGS_CALL, status: 500 });
  signIn();
  await waitUntil(() => Boolean(flag.error));
  expect(flag.value).toBe('3.0.0');

  await act(async () => app.unmount());
  await control.addFault({ ...FLAGS_CALL, drop: 'before' });
  await start();
  await waitUntil(() => Boolean(flag.error));
  expect(flag).toMatchObject({ active: false, loading: false });
  await waitUntil(() => lastingValue === '3.0.0');
  expect(await readKeptValue(Slugs.MinAppVersion)).toBe('3.0.0');
});

test('whoever starts without a network gets the flags as soon as there is one', async () => {
  await setMinVersion('3.0.0');
  await control.addFault({ ...FLAGS_CALL, drop: 'before', times: 2 });
  await start();
  const connect = (isConnected: boolean) =>
    act(async () => void getStore()?.dispatch(storeConnectionState(isConnected)));
  await connect(false);
  await waitUntil(() => Boolean(flag.error));
  signIn();
  await act(() => until(async () => (await control.requests()).length === 2));
  await connect(true);
  await waitUntil(() => flag.active);

  await connect(false);
  await connect(true);
  expect(await control.requests()).toHaveLength(3);
});

test('a lost answer is asked for again', async () => {
  await setMinVersion('3.0.0');
  await start();
  await waitUntil(() => !flag.loading);
  await control.addFault({ ...FLAGS_CALL, drop: 'after' });
  signIn();
  await waitUntil(() => flag.active);
  expect(flag.error).toBeUndefined();
});
