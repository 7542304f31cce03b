import { Linking } from 'react-native';
import { doNothing } from '@/utils/doNothing';
import { getAddress, isWebAddress, runsAsOpener } from './addresses';
import type { PageReport } from './bridge';
import { type FramedPage, framePage } from './framePage';
import { PAGE_RING } from './pageContent';
import type { WebError, WebNavigation, WebPage, WebSource, WebViewHandle, WebViewProps } from './types';

/** Runs in the page. Browsers let no key reach one without a link or field, so nobody could scroll it by keys. */
const LET_KEYS_SCROLL = `{
  const { documentElement: page } = document;
  const follow = () => page.scrollHeight > innerHeight ? page.setAttribute('tabindex', 0) : page.removeAttribute('tabindex');
  addEventListener('resize', follow);
  // A press gives it no focus: the next key would draw the ring, and the page's body would hear of none.
  addEventListener('mousedown', () => { page.removeAttribute('tabindex'); setTimeout(follow); }, { capture: true });
  follow();
  document.head.append(Object.assign(document.createElement('style'), { textContent: '${PAGE_RING}' }));
}`;

/** What lies over the page. */
export type Cover = 'loading' | 'nothing' | WebError;

interface Pages extends WebViewHandle {
  open(box: HTMLElement, source: WebSource): void;
  close(): void;
}

/** Leads from page to page, each in a frame of its own, and tells the view's owner about it. */
export function createPages(getProps: () => WebViewProps, cover: (cover: Cover) => void): Pages {
  let box: HTMLElement | undefined;
  /** The way here. Its last page is shown. */
  let trail: WebSource[] = [];
  let frame: FramedPage | undefined;
  let page: WebPage = { url: '', title: '' };
  let isLoading = false;
  let stopLoading = doNothing;

  function visit(way: WebSource[], navigationType: WebNavigation['navigationType']): void {
    const source = way.at(-1);
    if (!box || !source) return;

    const { onLoadStart, onNavigationStateChange } = getProps();
    const next = { url: getAddress(source), title: '' };
    let isStopped = false;
    stopLoading = () => {
      isStopped = true;
    };
    onLoadStart?.({ nativeEvent: next });
    onNavigationStateChange?.({ ...next, loading: true, navigationType });
    if (isStopped) {
      cover('nothing');
      return;
    }

    [trail, page, isLoading] = [way, next, true];
    const opened = framePage(box, source, { getProps, hear, fail });
    frame?.close();
    frame = opened;
    stopLoading = () => {
      opened.close();
      cover('nothing');
    };
  }

  function fail(): void {
    const { onError, onLoadEnd } = getProps();
    const error = { ...page, description: '' };
    stopLoading = doNothing;
    frame?.close();
    onError?.({ nativeEvent: error });
    onLoadEnd?.({ nativeEvent: error });
    cover(error);
  }

  function endLoad(loaded: WebPage): void {
    const { injectedJavaScript, onLoad, onLoadEnd, onNavigationStateChange } = getProps();
    // The page before has led here by itself.
    if (!isLoading && loaded.url !== page.url) trail = [...trail, { uri: loaded.url }];
    [page, isLoading, stopLoading] = [loaded, false, doNothing];

    frame?.run(LET_KEYS_SCROLL);
    if (injectedJavaScript) frame?.run(injectedJavaScript);
    onLoad?.({ nativeEvent: loaded });
    onLoadEnd?.({ nativeEvent: loaded });
    cover('nothing');
    onNavigationStateChange?.({ ...loaded, loading: false, navigationType: 'other' });
  }

  function follow(url: string): void {
    const request = { url, title: '', loading: true, navigationType: 'click' } as const;
    if (getProps().onShouldStartLoadWithRequest?.(request) === false) return;
    if (isWebAddress(url)) visit([...trail, { uri: url }], 'click');
    else Linking.openURL(url);
  }

  function openWindow(targetUrl: string): void {
    const { onOpenWindow } = getProps();
    if (onOpenWindow) onOpenWindow({ nativeEvent: { targetUrl } });
    else Linking.openURL(targetUrl);
  }

  function hear(report: PageReport): void {
    if (report.type === 'load') endLoad({ url: report.url, title: report.title });
    else if (report.type === 'message') {
      // The next page can speak before it is there.
      const { data, url = page.url } = report;
      getProps().onMessage?.({ nativeEvent: { ...page, url, data } });
    }
    // Without a press nobody wants to go anywhere.
    else if (navigator.userActivation.isActive && !runsAsOpener(report.url))
      (report.type === 'link' ? follow : openWindow)(report.url);
  }

  return {
    open: (element, source) => {
      box = element;
      visit([source], 'other');
    },
    injectJavaScript: (script) => frame?.run(script),
    reload: () => {
      cover('loading');
      visit(trail, 'reload');
    },
    goBack: () => visit(trail.slice(0, -1), 'backforward'),
    stopLoading: () => stopLoading(),
    close: () => frame?.close(),
  };
}
