/** @jest-environment jsdom */
import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { handleLoginState, storeSubdomain } from '@/modules/authentication/actions';
import { User } from '@/modules/authentication/User';
import { pageCookies } from '@/platform/cookies';
import { launchRecord } from '@/platform/launch';
import { WebView } from '@/platform/webview/WebView';
import { startEmptyStore } from '@/store/testStore';
import { SSOScreen } from './SSOScreen';

// As on a device: a browser has none.
jest.mock('@/platform/cookies', () => ({ pageCookies: { forgetSaved: jest.fn(), save: jest.fn() } }));

const FRONT = 'https://palvex.example';
const PROVIDER = 'https://accounts.example/login?step=2#form';

const toEnd = (fragment: object | string, front = FRONT): string =>
  `${front}/SigninSaml/mobile#${encodeURIComponent(typeof fragment === 'string' ? fragment : JSON.stringify(fragment))}`;

const TOKENS = { access_token: 'A', refresh_token: 'R' };
const LOGIN = {
  accessToken: 'A',
  refreshToken: 'R',
  subdomain: 'palvex',
  frontUrl: FRONT,
  server: 'aws',
  method: 'SSO',
};

/** Goes through the pages as the web view reports them, and gives the logins that come of it. */
async function visit(company: number, addresses: string[]) {
  jest.clearAllMocks();
  launchRecord.build = { PLATFORM_URL: 'https://platform.example' };
  Object.assign(User, { id_company: company, subdomain: 'palvex', front_url: FRONT, server: 'aws' });
  const { store } = await startEmptyStore();
  store.dispatch(storeSubdomain('palvex'));
  const dispatch = jest.spyOn(store, 'dispatch');
  const tree = await act(async () =>
    create(
      <Provider store={store}>
        <SSOScreen />
      </Provider>,
    ),
  );
  const page = tree.root.findByType(WebView);
  expect(page.props.source).toMatchObject({ uri: `${FRONT}/SigninSaml/login/mobile?subdomain=palvex` });
  expect(pageCookies?.forgetSaved).toHaveBeenCalledTimes(1);

  const navigation = { title: '', loading: true, navigationType: 'other' } as const;
  for (const url of addresses) await act(async () => page.props.onNavigationStateChange?.({ ...navigation, url }));
  const saved = jest.mocked(pageCookies)?.save.mock.calls.map(([visited]) => [...visited]);
  await act(async () => tree.unmount());
  return { logins: dispatch.mock.calls.map(([action]) => action).filter(handleLoginState.match), saved };
}

test('the first tokens sign in, and one company keeps the cookies of all pages on the way', async () => {
  const way = [PROVIDER, PROVIDER, toEnd(TOKENS), toEnd({ ...TOKENS, access_token: 'other' })];
  const { logins, saved } = await visit(4703, way);
  expect(logins.map(({ payload }) => payload)).toEqual([LOGIN]);
  expect(saved).toEqual([[PROVIDER, toEnd(TOKENS)]]);
  expect((await visit(42, way)).saved).toEqual([]);
});

test.each([
  ['another host', toEnd(TOKENS, 'https://palvex.example.evil.example')],
  ['one token', toEnd({ access_token: 'A' })],
  ['an empty token', toEnd({ ...TOKENS, refresh_token: '' })],
  ['no record', toEnd('chapter-2')],
  ['what cannot be decoded', `${FRONT}/SigninSaml/mobile#%E0%A4%A`],
])('a fragment with %s signs nobody in', async (_, address) => {
  expect((await visit(4703, [address])).logins).toEqual([]);
});
