import { createPages } from './createPages';
import { framePage } from './framePage';
import type { WebSource, WebViewProps } from './types';

jest.mock('./framePage');

const TEXT = { html: 'a' };
const PAGE = { uri: 'http://a.example/' };

/** The pages of a view whose frames are only noted. */
function open(props: Partial<WebViewProps>) {
  const frame = { run: jest.fn(), close: jest.fn() };
  const shown = jest.mocked(framePage).mockReset().mockReturnValue(frame);
  Object.defineProperty(navigator, 'userActivation', { value: { isActive: true }, configurable: true });
  const pages = createPages(() => ({ source: TEXT, ...props }), jest.fn());
  // Nobody looks into the box.
  pages.open(Object.create(null), TEXT);
  const report = shown.mock.lastCall?.[2].hear;
  report?.({ type: 'load', url: 'about:blank', title: '' });
  return { pages, frame, report, getShown: (): WebSource[] => shown.mock.calls.map(([, source]) => source) };
}

test('a load that its owner stops as it starts leaves the page before', () => {
  const stopWebPages = jest.fn(({ url }) => url === PAGE.uri && view.pages.stopLoading());
  const view = open({ onNavigationStateChange: stopWebPages });
  view.report?.({ type: 'link', url: PAGE.uri });
  expect(stopWebPages).toHaveBeenLastCalledWith({ url: PAGE.uri, title: '', loading: true, navigationType: 'click' });
  expect(view.getShown()).toEqual([TEXT]);
  expect(view.frame.close).not.toHaveBeenCalled();
});

test('back leads to the page before, also from one to which a page has led by itself', () => {
  const view = open({});
  view.report?.({ type: 'link', url: PAGE.uri });
  view.report?.({ type: 'load', url: PAGE.uri, title: '' });
  view.report?.({ type: 'load', url: 'http://a.example/next', title: '' });
  for (let press = 1; press <= 3; press += 1) view.pages.goBack();
  expect(view.getShown()).toEqual([TEXT, PAGE, PAGE, TEXT]);
});
