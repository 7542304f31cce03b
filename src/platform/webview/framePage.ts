import { announceLoad, getAddress, getOrigin, getTicket, isOfPlatform, isWebAddress } from './addresses';
import { bridge, type PageReport } from './bridge';
import { offerStorage } from './memoryStorage';
import type { WebSource, WebText, WebViewProps } from './types';

export interface FramedPage {
  run(script: string): void;
  close(): void;
}

type Settings = Pick<WebViewProps, 'allowsFullscreenVideo' | 'javaScriptEnabled' | 'mediaPlaybackRequiresUserAction'>;

/**
 * What a page may do. Never more than this: a page could replace the whole app. One on the app's own origin, as a text
 * is, could read the saved session, so it gets none. Pages of other origins need theirs, for their storage.
 */
function getSandbox(source: WebSource, hasScripts: boolean): string {
  const isText = 'html' in source;
  const isElsewhere = !isText && getOrigin(source.uri) !== location.origin;
  return [
    'allow-forms',
    hasScripts && 'allow-scripts',
    isElsewhere && 'allow-same-origin',
    !isText && 'allow-downloads',
    // Texts with scripts ask for their windows.
    !(isText && hasScripts) && 'allow-popups allow-popups-to-escape-sandbox',
  ]
    .filter(Boolean)
    .join(' ');
}

const toAttribute = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/** The whole page of a text. Without a base address its links would lead into the app. */
function completeText({ html, baseUrl = 'about:blank' }: WebText, key: string, hasScripts: boolean): string {
  const base = `<base href="${toAttribute(baseUrl)}"`;
  if (!hasScripts) return `${base} target="_blank">${html}`;
  return `${base}><script>(${offerStorage})();(${bridge})("${key}")</script>${html}`;
}

/** A text can ask for the base address of the page that framed it: the app's whole address, which may hold a token. */
function showText(frame: HTMLIFrameElement, page: string): void {
  const base = document.createElement('base');
  base.href = '/';
  document.head.append(base);
  frame.srcdoc = page;
  base.remove();
}

const createKey = (): string => crypto.getRandomValues(new Uint32Array(4)).join('-');

/** Reports come from pages that may have been written by anybody. */
function readReport(data: unknown): PageReport | undefined {
  const { type, url, title, data: message }: Record<string, unknown> = Object(data);
  if (type === 'message') return { type, data: String(message) };
  if (type === 'load') return { type, url: String(url), title: String(title) };
  return type === 'link' || type === 'window' ? { type, url: String(url) } : undefined;
}

/** Shows a page in a frame of its own. `hear` learns what it reports, and `fail` that it cannot be loaded. */
export function framePage(
  box: HTMLElement,
  source: WebSource,
  { javaScriptEnabled: hasScripts = true, allowsFullscreenVideo, mediaPlaybackRequiresUserAction = true }: Settings,
  hear: (report: PageReport) => void,
  fail: () => void,
): FramedPage {
  const frame = document.createElement('iframe');
  frame.setAttribute('sandbox', getSandbox(source, hasScripts));
  frame.allow = `${allowsFullscreenVideo ? 'fullscreen;' : ''}${mediaPlaybackRequiresUserAction ? '' : 'autoplay'}`;
  Object.assign(frame.style, { border: 'none', width: '100%', height: '100%' });
  box.replaceChildren(frame);

  let key = createKey();
  let channel: MessagePort | undefined;
  /** The page that is being loaded has made itself known. */
  let isKnown = false;
  const closed = new AbortController();

  const admit = ({ source: sender, origin, data, ports: [port] }: MessageEvent): void => {
    // A page without an origin shows by the key that it is the one that was asked for.
    if (sender !== frame.contentWindow || !port || !(isOfPlatform(origin) || data === key)) return;
    channel?.close();
    channel = port;
    isKnown = true;
    port.onmessage = (event) => {
      const report = readReport(event.data);
      if (report) hear(report);
    };
    frame.contentWindow?.postMessage('bridge', '*');
  };

  const noteLoad = (): void => {
    // Of other sites a browser tells no more than this.
    if (!isKnown) {
      channel?.close();
      channel = undefined;
      hear({ type: 'load', url: getAddress(source), title: '' });
    }
    isKnown = false;
  };

  const load = async (): Promise<void> => {
    if ('html' in source) return showText(frame, completeText(source, key, hasScripts));
    if (isOfPlatform(source.uri)) {
      const url = await announceLoad(source);
      key = getTicket(url) ?? key;
      frame.src = url;
    } else if (isWebAddress(source.uri) && navigator.onLine) frame.src = source.uri;
    else throw new Error('The address cannot be loaded');
  };

  window.addEventListener('message', admit, closed);
  frame.addEventListener('load', noteLoad, closed);
  load().catch(() => {
    if (!closed.signal.aborted) fail();
  });

  return {
    run: (script) => channel?.postMessage(script),
    close: () => {
      closed.abort();
      channel?.close();
      frame.remove();
    },
  };
}
