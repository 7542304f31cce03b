import { act } from 'react';
import { WebView as SystemView } from 'react-native-webview';
import { create } from 'react-test-renderer';

// The devices' side. The browser's is proved in a browser.
const { WebView } = jest.requireActual<typeof import('./WebView')>('./WebView.tsx');

jest.mock('react-native-webview', () => ({ WebView: () => null }));

const LINK = 'https://elsewhere.example/';

test.each<[request: object, baseUrl: string, isLoaded: boolean]>([
  // Android tells of links only, and not of the frame.
  [{ url: LINK }, 'https://acme.example', false],
  [{ url: LINK, isTopFrame: true }, 'https://acme.example', false],
  [{ url: LINK, isTopFrame: false }, 'https://acme.example', true],
  [{ url: 'https://acme.example/', isTopFrame: true }, 'https://acme.example', true],
  [{ url: 'https://acme.example/#costs', isTopFrame: true }, 'https://acme.example', true],
  [{ url: 'about:blank', isTopFrame: true }, '', true],
])('whether %j is loaded in the place of a text from "%s": %p', async (request, baseUrl, isLoaded) => {
  const openLink = jest.fn();
  const view = <WebView source={{ html: 'a', baseUrl }} javaScriptEnabled={false} openLink={openLink} />;
  const { root } = await act(async () => create(view));
  const { onShouldStartLoadWithRequest, originWhitelist } = root.findByType(SystemView).props;
  expect(onShouldStartLoadWithRequest(request)).toBe(isLoaded);
  // The package itself opens links that are not on the list, whatever they do.
  expect(originWhitelist).toEqual(['*']);
  expect(openLink.mock.calls).toEqual(isLoaded ? [] : [[LINK]]);
});

test("pages of an address hear the browser's own name, not that of the calls", async () => {
  const source = { uri: LINK, headers: { 'User-Agent': 'calls', Referer: 'mobile' } };
  const { root } = await act(async () => create(<WebView source={source} />));
  expect(root.findByType(SystemView).props.source).toEqual({ uri: LINK, headers: { Referer: 'mobile' } });
});
