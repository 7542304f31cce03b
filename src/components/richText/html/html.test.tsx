import { buildTREFromConfig, domNodeToHTMLString } from '@native-html/render';
import { act, type ComponentProps } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { commonCode } from '@/platform/commonCode';
import type { WebViewProps } from '@/platform/webview/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { startEmptyStore } from '@/store/testStore';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { rewriteNode } from './richText/rewriteNode';
import { TRHtmlRenderer } from './TRHtmlRenderer';
// Heavy, and otherwise loaded within the first test.
import './HtmlDrawing';
import './richText/RichText';

const mockFrame = jest.fn((_: WebViewProps) => null);
jest.mock('@/components/media/TRWebView/TRWebView', () => ({ TRWebView: (props: WebViewProps) => mockFrame(props) }));
jest.mock('@/platform/pictures/PictureView', () => ({ PictureView: () => null }));

const loadCode = jest.spyOn(commonCode, 'load').mockResolvedValue();
beforeEach(() => jest.clearAllMocks());

async function show(props: ComponentProps<typeof TRHtmlRenderer>) {
  const { store } = await startEmptyStore();
  return act(async () => {
    const tree = create(
      <Provider store={store}>
        <TRHtmlRenderer {...props} />
      </Provider>,
    );
    // What is loaded with the first text that has tags.
    await Promise.all([import('./HtmlDrawing'), import('./richText/RichText')]);
    return tree;
  });
}

test('a text without tags needs no engine', async () => {
  const tree = await show({ html: ' 3 &lt;\n 5&nbsp;' });
  expect(tree.root.findByProps({ dir: 'auto' }).children).toEqual(['3 < 5\u00a0']);
  expect(loadCode).not.toHaveBeenCalled();
});

const FILM = '<p>A film: <iframe src="https://films.example/1"></iframe></p>';

test('a text shows without its tags when the engine cannot be loaded, and the next one tries again', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  loadCode.mockRejectedValue(new Error('offline'));
  const tree = await show({ html: FILM });
  expect(tree.root.findByProps({ dir: 'auto' }).children).toEqual(['A film:']);
  expect(warn).toHaveBeenCalledWith(expect.any(String), 'offline');

  loadCode.mockResolvedValue();
  await show({ html: FILM });
  expect(mockFrame).toHaveBeenCalled();
});

test.each([
  ['HTTPS://films.example/1', 'HTTPS://films.example/1'],
  ['//films.example/1', 'https://films.example/1'],
  ['/settings', undefined],
  ['javascript:alert(1)', undefined],
  ['file:///data/state.db', undefined],
])('a frame with the address %s shows %s', async (src, uri) => {
  await show({ html: `<iframe src="${src}"></iframe>` });
  expect(mockFrame.mock.lastCall?.[0].source).toEqual(uri && { uri });
});

test('a frame opens no other app by itself', async () => {
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue();
  await show({ html: FILM });
  const { onShouldStartLoadWithRequest } = mockFrame.mock.lastCall?.[0] ?? {};
  const follows = (url: string) => onShouldStartLoadWithRequest?.({ url, loading: true, navigationType: 'other' });
  expect([follows('https://films.example/2'), follows('other-app://pay')]).toEqual([true, false]);
  expect(openUrl.mock.calls).toEqual([['other-app://pay']]);
});

test('a text that hides its frames shows all the rest', async () => {
  const tree = await show({ html: FILM, hidesFrames: true });
  expect(tree.root.findByProps({ dir: 'auto' }).children.join('').trim()).toBe('A film:');
  expect(mockFrame).not.toHaveBeenCalled();
});

test.each([
  // Names that every record has.
  '<p class="constructor">Text</p>',
  '<constructor>Text</constructor>',
  // Tags that the engine does not draw by itself.
  '<o:p>Text</o:p>',
  '<details>Text</details>',
])('nobody misses the text of %s', async (html) => {
  jest.spyOn(console, 'error').mockReturnValue();
  const tree = await show({ html });
  expect(tree.root.findByProps({ dir: 'auto' }).children).toEqual(['Text']);
});

test('a pressed picture opens on a screen of its own where the owner wants it', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  const html = '<img src="https://acme.example/a.png" alt="A">';
  const tree = await show({ html, shouldNavigateToImageOnPress: true });
  tree.root.findByProps({ testID: 'html-image-button' }).props.onPress();
  expect(navigate).toHaveBeenCalledWith('Image', { source: { uri: 'https://acme.example/a.png' } });

  const other = await show({ html });
  expect(other.root.findAllByProps({ testID: 'html-image-button' })).toEqual([]);
});

const engine = buildTREFromConfig({ domVisitors: { onElement: rewriteNode } });

test.each([
  ['<p style="line-height: 0px; color: red">a</p>', '<p style=" color: red">a</p>'],
  ['<p class="fr-text-bordered x">a</p>', '<div class="fr-text-bordered x">a</div>'],
  ['<label>a</label><label class="fr-text-bordered">b</label>', '<p>a</p><div class="fr-text-bordered">b</div>'],
  ['<pre class="a b" id="c">d</pre>', '<p class="custom-pre" id="c">d</p>'],
  ['<font face="Arial">a</font>', '<span face="Arial" style="font-family: Arial;">a</span>'],
  [
    '<p style="color: red; font-weight: 700;font-style:italic">a</p>',
    '<p style="color: red;;" class="custom-bold custom-italic">a</p>',
  ],
  ['<i style="font-weight: 400">a</i>', '<i style="font-weight: 400">a</i>'],
  ['<b style="font-family: serif; font-weight: bold">a</b>', '<b style="font-family: serif; font-weight: bold">a</b>'],
  // A reference splits the text into pieces.
  ['<p class="fr-text-uppercase">caf&eacute; b<i>c</i></p>', '<p class="fr-text-uppercase">CAF&#xC9; B<i>c</i></p>'],
])('%s reaches the engine as %s', (html, rewritten) => {
  const [body] = engine.parseDocument(html).children;
  const nodes = body && 'children' in body ? body.children : [];
  expect(nodes.map((node) => domNodeToHTMLString(node)).join('')).toBe(rewritten);
});
