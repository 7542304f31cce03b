import { getAddress, getOrigin, isOfPackages, isOfPlatform } from './addresses';
import type { PageReport } from './bridge';
import type { WebSource } from './types';

interface Listening {
  hear: (report: PageReport) => void;
  /** Whether a page that has no origin is the one that was asked for. */
  isExpected: (key: unknown) => boolean;
  /** Whether the first page reports its load by itself, however late its words arrive. */
  isFirstHeard: boolean;
  signal: AbortSignal;
}

/** A short page can be there before its first word is. */
const PATIENCE_MS = 50;

/** What a page tells may have been written by anybody. */
function readReport(told: unknown): PageReport | undefined {
  const { type, url, title, data }: Record<string, unknown> = Object(told);
  if (type === 'message') return { type, data: String(data) };
  if (type === 'load') return { type, url: String(url), title: String(title) };
  return type === 'link' || type === 'window' ? { type, url: String(url) } : undefined;
}

/** Hears what the pages in a frame report. The result runs a script in the one that is there. */
export function listenToFrame(
  frame: HTMLIFrameElement,
  source: WebSource,
  { hear, isExpected, isFirstHeard, signal }: Listening,
): (script: string) => void {
  let page: MessagePort | undefined;
  let isKnown = false;
  let isAwaited = isFirstHeard;

  const hearPage = (told: unknown, origin: string): void => {
    const address = getAddress(source);
    const home = origin === 'null' ? address : origin;
    const report = readReport(told);
    // A text is at no address of its own, and no page speaks in another one's name.
    if (report?.type === 'load' && ('html' in source || getOrigin(report.url) !== getOrigin(home)))
      report.url = address;
    if (report?.type === 'message') report.url = home;
    if (report) hear(report);
  };

  /** A page's first word brings the port for the others. What may open a window comes without it. */
  const admit = ({ source: sender, origin, data, ports: [port] }: MessageEvent): void => {
    if (sender !== frame.contentWindow || !(port ?? page)) return;
    const { ticket = data, report }: Record<string, unknown> = Object(data);
    if (!isOfPlatform(origin) && !isOfPackages(origin) && !isExpected(ticket)) return;
    if (!port) {
      hearPage(report, origin);
      return;
    }
    page?.close();
    page = port;
    isKnown = true;
    port.onmessage = (event) => hearPage(event.data, origin);
    frame.contentWindow?.postMessage('bridge', '*');
  };

  const noteLoad = (): void => {
    const isSilent = !isKnown && !isAwaited;
    isKnown = isAwaited = false;
    if (!isSilent || signal.aborted) return;
    page?.close();
    page = undefined;
    // Of other sites a browser tells no more than this.
    hear({ type: 'load', url: getAddress(source) });
  };

  window.addEventListener('message', admit, { signal });
  frame.addEventListener('load', () => setTimeout(noteLoad, PATIENCE_MS), { signal });
  signal.addEventListener('abort', () => page?.close());
  return (script) => page?.postMessage(script);
}
