import { Provider } from 'react-redux';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import type { CompanySettings } from '@/modules/companyinfos/types';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { useExternalContent } from './useExternalContent';

const CALL = { method: 'GET', path: '/api-mobile/catalog/get-external-content' };

const platform = prepareTestPlatform();
let store: TestSession['store'];
let external: ReturnType<typeof useExternalContent>;
let screen: ReactTestRenderer | undefined;

function Screen() {
  external = useExternalContent();
  return null;
}

/** Opens the screen, and waits for the answer. */
async function open(settings: CompanySettings) {
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, settings, {}));
  await act(async () => {
    screen = create(
      <Provider store={store}>
        <Screen />
      </Provider>,
    );
  });
  await ask();
}

async function ask() {
  await act(async () => external.fetchExternalContent());
  while (external.isLoading) await act(async () => new Promise((resolve) => setTimeout(resolve, 10)));
}

beforeEach(async () => {
  ({ store } = await startTestSession());
  store.dispatch(storeFrontUrl(platform.url));
});
afterEach(() => act(async () => screen?.unmount()));

const UDEMY = { udemy: { activated: true } };

test.each([
  [
    'both providers, as they come',
    { udemy: { url: 'https://a.example' }, edFlex: { url: 'https://b.example' } },
    [
      { type: 'udemy', url: 'https://a.example' },
      { type: 'edFlex', url: 'https://b.example' },
    ],
  ],
  ['another way to write one', { edflex: { url: 'https://a.example' } }, [{ type: 'udemy', url: 'https://a.example' }]],
  ['providers without an address', { udemy: { url: '' }, edFlex: {}, other: null }, []],
])('the platform names %s', async (_, body, data) => {
  await platform.addFault({ ...CALL, status: 200, body });
  await open(UDEMY);
  expect(external.data).toEqual(data);
});

test('what is known stays after a failure', async () => {
  await open(UDEMY);
  const { data } = external;
  expect(data).toHaveLength(2);

  await platform.addFault({ ...CALL, status: 500 });
  await ask();
  expect(external.data).toBe(data);
});

test('a company without other providers asks for none', async () => {
  await open({ udemy: { activated: false } });
  expect((await platform.requests()).filter(({ path }) => path === CALL.path)).toEqual([]);
  expect(external).toMatchObject({ data: [], isLoading: false });
});
