import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import * as http from '@/platform/http';
import type { WebSource } from '@/platform/webview/types';
import { WebView } from '@/platform/webview/WebView';
import { startEmptyStore } from '@/store/testStore';
import { TRWebView } from './TRWebView';

const MANDATORY = { Referer: 'mobile', Device: 'tablet' };

async function show(first: WebSource) {
  const { store } = await startEmptyStore();
  let giveHeaders = (_headers: Record<string, string>): void => undefined;
  const build = jest.spyOn(http, 'getMandatoryTarvionHeaders').mockReturnValue(
    new Promise((resolve) => {
      giveHeaders = resolve;
    }),
  );
  const draw = (source: WebSource) => (
    <Provider store={store}>
      <TRWebView source={source} />
    </Provider>
  );
  const tree = await act(async () => create(draw(first)));
  return {
    build,
    draw: (source: WebSource) => act(async () => tree.update(draw(source))),
    giveHeaders: () => act(async () => giveHeaders(MANDATORY)),
    getShown: (): WebSource | undefined => tree.root.findAllByType(WebView)[0]?.props.source,
  };
}

test('nothing is loaded before the headers are known, and then the newest address, once', async () => {
  const view = await show({ uri: 'http://a.example', headers: { Device: 'x', referer: 'web' } });
  await view.draw({ uri: 'http://b.example', headers: { Device: 'x', referer: 'web' } });
  expect(view.getShown()).toBeUndefined();

  await view.giveHeaders();
  const shown = view.getShown();
  expect(shown).toEqual({ uri: 'http://b.example', headers: { referer: 'web', ...MANDATORY } });
  await view.draw({ uri: 'http://b.example', headers: { Device: 'x', referer: 'web' } });
  expect(view.getShown()).toBe(shown);

  await view.draw({ uri: 'http://b.example', headers: { referer: 'other' } });
  expect(view.getShown()).toEqual({ uri: 'http://b.example', headers: { referer: 'other', ...MANDATORY } });
  expect(view.build).toHaveBeenCalledTimes(1);
});

test('a text waits for no headers, and gets none', async () => {
  const view = await show({ html: 'a' });
  expect(view.getShown()).toEqual({ html: 'a' });
  await view.giveHeaders();
  expect(view.getShown()).toEqual({ html: 'a' });
});
