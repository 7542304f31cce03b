/** @jest-environment jsdom */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeStep } from '@/modules/steps/actions';
import { noteLaunch } from '@/modules/steps/visits';
import { launchRecord } from '@/platform/launch';
import type { WebViewProps } from '@/platform/webview/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { LtiExternalToolStep } from './LtiExternalToolStep';
import { OnlineLTIStep } from './OnlineLTIStep';
import { useFreshContent } from './useFreshContent';

const mockClear = jest.fn<Promise<void>, []>();
// As on a device: a browser has none.
jest.mock('@/platform/cookies', () => ({ pageCookies: { clear: () => mockClear() } }));

let mockView: WebViewProps | undefined;
const mockHandle = { injectJavaScript: jest.fn(), stopLoading: jest.fn() };
jest.mock('@/platform/webview/WebView', () => ({
  WebView: (props: WebViewProps) => {
    mockView = props;
    if (props.ref && 'current' in props.ref) Object.assign(props.ref, { current: mockHandle });
    return null;
  },
}));

beforeEach(() => {
  jest.clearAllMocks();
  mockView = undefined;
  jest.spyOn(console, 'warn').mockReturnValue();
  jest.spyOn(console, 'log').mockReturnValue();
});

const TOOL = {
  externalToolId: 1,
  externalToolImageUrl: null,
  externalToolName: 'Desk',
  stepType: 'lti_external_tool',
} as const;

test.each(['well', 'badly'])('a tool opens once the clearing of cookies has ended %s', async (ending) => {
  const openBrowser = jest.spyOn(LinkingService, 'openUrlInAppBrowser').mockResolvedValue(undefined);
  let end = (): void => undefined;
  mockClear.mockReturnValue(
    new Promise((resolve, reject) => {
      end = ending === 'well' ? resolve : () => reject(new Error('The store is locked'));
    }),
  );
  const url = 'https://acme.example/tool?bearer=a';
  await renderInApp(<LtiExternalToolStep content={{ ...TOOL, url, launchType: 'window' }} />);
  const press = async () => fireEvent.click(screen.getByRole('button'));

  await act(press);
  expect(openBrowser).not.toHaveBeenCalled();
  await act(async () => end());
  expect(openBrowser.mock.calls).toEqual([[url, { isEphemeral: true }]]);
  await act(press);
  expect(openBrowser).toHaveBeenCalledTimes(2);
  expect(mockClear).toHaveBeenCalledTimes(1);
});

test('a tool of an unknown kind opens in the page, and a newer token does not load it anew', async () => {
  mockClear.mockResolvedValue();
  const draw = (url: string) => <LtiExternalToolStep content={{ ...TOOL, url, launchType: 'popup' }} />;
  const { rerender } = await renderInApp(draw('https://acme.example/?bearer=a'));
  expect(screen.getByText(/will open in this page/)).toBeTruthy();
  await act(async () => fireEvent.click(screen.getByRole('button')));
  expect(screen.queryByRole('button')).toBeNull();
  rerender(draw('https://acme.example/?bearer=b'));
  expect(mockView?.source).toMatchObject({ uri: 'https://acme.example/?bearer=a' });
});

test('without a network a tool does not open, and one that has failed for that is announced again', async () => {
  mockClear.mockResolvedValue();
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const content = { ...TOOL, url: 'https://acme.example/', launchType: 'iframe' };
  const { store } = await renderInApp(<LtiExternalToolStep content={content} />);
  const connect = (isConnected: boolean) => act(() => void store.dispatch(storeConnectionState(isConnected)));
  const press = () => act(async () => fireEvent.click(screen.getByRole('button')));

  connect(false);
  await press();
  expect([mockView, showError.mock.calls]).toEqual([undefined, [['No internet connection']]]);
  connect(true);
  await press();
  expect(screen.queryByRole('button')).toBeNull();

  // A page that is there stays.
  for (const isConnected of [false, true]) connect(isConnected);
  expect(screen.queryByRole('button')).toBeNull();
  connect(false);
  mockView?.onError?.({ nativeEvent: { url: '', description: '' } });
  connect(true);
  expect(screen.getByText(/will open in this page/)).toBeTruthy();
});

const Awaited = () => (useFreshContent({ trainingId: 1, stepId: 7 }) ? 'open' : 'awaited');

test.each(['before', 'after'])('a tool whose last launch was %s the clock was set back opens again', async (launch) => {
  const { store } = await startEmptyStore();
  const receive = () => act(() => void store.dispatch(storeStep(7)));
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(now + 600_000);
  receive();
  if (launch === 'before') noteLaunch();
  clock.mockReturnValue(now);
  if (launch === 'after') noteLaunch();
  const { container } = await renderInApp(<Awaited />, store);
  expect(container.textContent).toBe('awaited');
  receive();
  expect(container.textContent).toBe('open');
  clock.mockRestore();
});

const ASSET = 'https://assets.example/Assets/1.pdf';

test.each([
  ['demo', 'assets.example', ASSET, true],
  ['demo', 'assets.example', 'https://assets.example/start', false],
  ['STEP_H5P', 'assets.example', ASSET, false],
  ['demo', '', ASSET, false],
  ['demo', '', 'https:///Assets/', false],
])('content "%s" with the asset host "%s": %s opens outside: %p', async (ltiType, host, url, isOutside) => {
  launchRecord.build = { ASSET_PAGES_HOST: host };
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue();
  const ltiContent = { launchUrl: 'https://tool.example/', launchData: { a: 'b' }, signature: 'c', ltiType };
  await renderInApp(<OnlineLTIStep ltiContent={ltiContent} />);
  await waitFor(() => expect(mockView?.testID).toBe('h5p_online_lti_webview'));

  for (const page of ['launcher', 'tool']) mockView?.onLoadEnd?.({ nativeEvent: { url: page } });
  expect(mockHandle.injectJavaScript).toHaveBeenCalledTimes(1);

  // A load that is stopped ends as well.
  for (const loading of [true, false]) mockView?.onNavigationStateChange?.({ url, loading, navigationType: 'other' });
  expect(openUrl.mock.calls).toEqual(isOutside ? [[url]] : []);
  expect(mockHandle.stopLoading.mock.calls.length > 0).toBe(isOutside);
});
