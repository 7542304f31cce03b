import { announceLoad, getTicket, isOfPackages, isOfPlatform, isWebAddress, readAddress } from './addresses';
import type { PageReport } from './bridge';
import { guardText } from './guardText';
import { listenToFrame } from './listenToFrame';
import { completeText, getSandbox, isElsewhere, withoutOwnAddress } from './pageContent';
import type { WebSource, WebViewProps } from './types';

export interface FramedPage {
  run(script: string): void;
  close(): void;
}

interface Owner {
  getProps: () => WebViewProps;
  hear: (report: PageReport) => void;
  /** The page cannot be loaded. */
  fail: () => void;
}

/** What a screen reader says of the frame: its owner's words, else the page's own, else where it is from. */
const toLabel = (title: string | undefined, url: string, { 'aria-label': label }: WebViewProps): string =>
  label || title || (readAddress(url)?.hostname ?? '');

/** Shows a page in a frame of its own, in the place of the one before. */
export function framePage(box: HTMLElement, source: WebSource, { getProps, hear, fail }: Owner): FramedPage {
  const {
    javaScriptEnabled = true,
    runsOnlyOurScripts,
    allowsFullscreenVideo,
    mediaPlaybackRequiresUserAction = true,
    leadsTo = '',
  } = getProps();
  const hadFocus = box.contains(document.activeElement);
  const frame = document.createElement('iframe');
  frame.setAttribute('sandbox', getSandbox(source, javaScriptEnabled, leadsTo));
  frame.allow = `${allowsFullscreenVideo ? 'fullscreen;' : ''}${mediaPlaybackRequiresUserAction ? '' : 'autoplay'}`;
  Object.assign(frame.style, { border: 'none', width: '100%', height: '100%' });

  let key = crypto.getRandomValues(new Uint32Array(4)).join('-');
  const closing = new AbortController();
  const { signal } = closing;
  const run = listenToFrame(frame, source, {
    isExpected: (told) => told === key,
    isFirstHeard: 'html' in source && javaScriptEnabled,
    hear: (report) => {
      if (report.type === 'load') frame.ariaLabel = toLabel(report.title, report.url, getProps());
      hear(report);
    },
    signal,
  });

  // What a frame has from the start is no step in the browser's history.
  const show = (): void => {
    if (signal.aborted) return;
    box.replaceChildren(frame);
    if (hadFocus) frame.focus({ preventScroll: true });
  };
  const load = async (): Promise<void> => {
    if ('html' in source) {
      const text = completeText(runsOnlyOurScripts ? guardText(source, key) : source, key, javaScriptEnabled);
      if (isElsewhere(leadsTo)) {
        // Here a text has no origin, although the frame leaves the next page its own.
        frame.src = `data:text/html;charset=utf-8,${encodeURIComponent(text)}`;
        show();
      } else {
        frame.srcdoc = text;
        withoutOwnAddress(show);
      }
      return;
    }
    if (!isWebAddress(source.uri)) throw new Error('Only web addresses are framed');
    if (isOfPlatform(source.uri)) frame.src = await announceLoad(source);
    else if (navigator.onLine || isOfPackages(source.uri)) frame.src = source.uri;
    else throw new Error('There is no network');
    key = getTicket(frame.src) ?? key;
    show();
  };
  load().catch(() => {
    if (!signal.aborted) fail();
  });

  return {
    run,
    close: () => {
      closing.abort();
      frame.remove();
    },
  };
}
