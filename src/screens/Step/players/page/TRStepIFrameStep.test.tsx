import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { launchRecord } from '@/platform/launch';
import { PdfView } from '@/platform/pdf/PdfView';
import { WebView } from '@/platform/webview/WebView';
import { startEmptyStore } from '@/store/testStore';
import { TRStepIFrameStep } from './TRStepIFrameStep';

jest.mock('@/platform/pdf/PdfView', () => ({ PdfView: () => null }));

const fetch = jest.spyOn(globalThis, 'fetch');

beforeEach(() => {
  launchRecord.build = {
    PLATFORM_URL: 'https://platform.example',
    FIRST_VIEWER_URL: 'https://one.example',
    SECOND_VIEWER_URL: 'https://two.example',
  };
});
afterEach(() => jest.useRealTimers());

/** `type` is what the address answers, nothing where it refuses the question. */
async function show(url: string, type?: string) {
  if (type) fetch.mockResolvedValueOnce(new Response(null, { headers: { 'Content-Type': type } }));
  else fetch.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const { store } = await startEmptyStore();
  const draw = (address: string) => (
    <Provider store={store}>
      <TRStepIFrameStep content={{ url: address }} />
    </Provider>
  );
  const tree = await act(async () => create(draw(url)));
  const getPage = () => tree.root.findAllByType(WebView)[0]?.props;
  return {
    getAddress: (): string | undefined => getPage()?.source.uri,
    getPdf: (): string | undefined => tree.root.findAllByType(PdfView)[0]?.props.uri,
    load: (title?: string) =>
      act(async () => {
        getPage()?.onLoadEnd({ nativeEvent: { url: getPage()?.source.uri, title } });
        jest.advanceTimersByTime(300);
      }),
    draw: (address: string) => act(async () => tree.update(draw(address))),
  };
}

const FIRST = 'https://one.example/gview?embedded=true&url=https%3A%2F%2Fa.example%2Fb';
const SECOND = 'https://two.example/viewerng/viewer?embedded=true&url=https%3A%2F%2Fa.example%2Fb';

test.each([
  ['https://a.example/b', 'application/pdf', FIRST],
  ['https://a.example/b', 'application/octet-stream', FIRST],
  ['https://a.example/b', 'application/pdf; charset=utf-8', 'https://a.example/b'],
  ['https://a.example/b', undefined, 'https://a.example/b'],
  ['https://a.example/b.pdf?c', undefined, `${FIRST}.pdf%3Fc`],
])('%s of type %p is shown by %s, and stays', async (url, type, shown) => {
  const step = await show(url, type);
  expect(step.getAddress()).toBe(shown);
  await step.draw('https://late.example');
  expect(step.getAddress()).toBe(shown);
});

test('no viewer gets the address of a file that has a token', async () => {
  const step = await show('https://a.example/b?token=c', 'application/pdf');
  expect(step.getPdf()).toBe('https://a.example/b?token=c');
  expect(step.getAddress()).toBeUndefined();
});

test('a document whose token has run out comes with the next address, and then stays', async () => {
  fetch.mockResolvedValueOnce(new Response('{}', { status: 401 }));
  const step = await show('https://a.example/b?token=old', 'text/html');
  for (const token of ['new', 'newest']) await step.draw(`https://a.example/b?token=${token}`);
  expect(step.getAddress()).toBe('https://a.example/b?token=new');
});

test('the viewers take turns while their pages are blank, five times', async () => {
  const step = await show('https://a.example/b', 'application/pdf');
  jest.useFakeTimers();
  await step.load();
  expect(step.getAddress()).toBe(FIRST);

  const shown = [];
  for (const title of ['', 'about:blank', '', '', '', '']) {
    await step.load(title);
    shown.push(step.getAddress());
  }
  expect(shown).toEqual([SECOND, FIRST, SECOND, FIRST, SECOND, SECOND]);
});
