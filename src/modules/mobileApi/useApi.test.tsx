import { Provider } from 'react-redux';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { storeFrontUrl, storeJwtTokens } from '@/modules/authentication/actions';
import { setConnectionState } from '@/modules/connection/actions';
import { startTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { connectionSagas } from '../connection/sagas';
import { useApi } from './useApi';

const FETCHING = { method: 'GET', path: '/api-mobile/catalog/get-external-content' };

let platform: Awaited<ReturnType<typeof startTestPlatform>>;
let session: TestSession;
let screen: ReactTestRenderer | undefined;
let api: ReturnType<typeof useApi>;

function Screen({ language }: { language: string }) {
  api = useApi({ endpoint: '/catalog/get-external-content', params: { language } });
  return null;
}

const draw = (language: string) =>
  act(async () => {
    const tree = (
      <Provider store={session.store}>
        <Screen language={language} />
      </Provider>
    );
    if (screen) screen.update(tree);
    else screen = create(tree);
  });

beforeAll(async () => {
  platform = await startTestPlatform();
  session = await startTestSession(connectionSagas);
  session.store.dispatch(storeFrontUrl(platform.url));
  await draw('en');
});
afterAll(() => platform.close());

test('a screen sees its request run, succeed and fail', async () => {
  await platform.addFault({ ...FETCHING, status: 200, body: ['a'] });
  await act(async () => expect(await api.execute()).toEqual(['a']));
  expect(api).toMatchObject({ data: ['a'], loading: false, error: null });

  await platform.addFault({ ...FETCHING, status: 500, body: 'broken' });
  await act(async () => expect(await api.execute()).toBeNull());
  expect(api).toMatchObject({ data: ['a'], loading: false, error: 'broken' });
});

test('an older answer does not replace a newer one', async () => {
  await platform.addFault({ ...FETCHING, delay: 100, status: 200, body: ['old'] });
  await platform.addFault({ ...FETCHING, status: 200, body: ['new'] });
  let older: Promise<unknown> | undefined;
  await act(async () => {
    older = api.execute();
  });
  expect(api).toMatchObject({ loading: true, error: null });
  await act(async () => void (await api.execute()));
  expect(api).toMatchObject({ data: ['new'], loading: false });

  await act(async () => expect(await older).toEqual(['old']));
  expect(api.data).toEqual(['new']);
});

test('"execute" changes only when there is reason to ask again', async () => {
  const isRenewedBy = async (change: () => unknown) => {
    const former = api.execute;
    await act(async () => void (await change()));
    return api.execute !== former;
  };
  const { dispatch } = session.store;
  expect(await isRenewedBy(() => draw('en'))).toBe(false);
  expect(await isRenewedBy(() => draw('fr'))).toBe(true);
  expect(await isRenewedBy(() => dispatch(storeJwtTokens({ accessToken: 'a', refreshToken: 'b' })))).toBe(true);
  expect(await isRenewedBy(() => dispatch(setConnectionState(false)))).toBe(true);

  const asked = (await platform.requests()).length;
  expect(await api.execute()).toBeUndefined();
  expect(await platform.requests()).toHaveLength(asked);
});
