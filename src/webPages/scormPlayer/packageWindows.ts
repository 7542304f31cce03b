import { offerStorage } from '@/platform/webview/memoryStorage';
import { watchCookies } from './forgetFormerLearner';
import { answerSynchronousRequests } from './packageFiles';

type PackageWindow = Window & typeof globalThis;

/** Anything else is for the browser, or for the app around. */
const PAGE = /(?:\/|\.x?html?)$/i;

const isOwnPage = ({ protocol, origin, pathname }: URL): boolean =>
  protocol === 'about:' || (origin === location.origin && PAGE.test(pathname));

/** Names of windows that are always there. */
const OWN_WINDOW = /^_(?:self|parent|top)$/i;

const prepared = new WeakSet<Document>();

/** By frame. */
const belongings = new WeakMap<Element, Partial<Window>>();

const isReadable = (page: Window | null): page is PackageWindow => {
  try {
    // One that has gone still has a document, and little else.
    return Boolean(page?.document && !page.closed);
  } catch {
    return false;
  }
};

/** A window with all that stand in it, but for those of other sites. */
function listWindows(page: Window | null): PackageWindow[] {
  if (!isReadable(page)) return [];
  const frames = Array.from({ length: page.length }, (_, index) => page[index] ?? null);
  return [page, ...frames.flatMap(listWindows)];
}

/** The package reports its last values meanwhile: its frame has unloaded when this is over. */
export function closeFrame(frame: HTMLIFrameElement): void {
  // A frame that is taken away does not hear of it beforehand. And this way the learner is not asked about it.
  for (const page of listWindows(frame.contentWindow)) page.dispatchEvent(new Event('beforeunload'));
  frame.remove();
}

const preparePages = (from: Window | null): void => listWindows(from).forEach(preparePage);

/** `own` is what the pages find in their window. */
export function openInFrame(frame: HTMLIFrameElement, address: string, own: Partial<Window>): void {
  belongings.set(frame, own);
  frame.title = document.title;
  preparePages(frame.contentWindow);
  frame.src = address;
}

/** A package's new window lies over its page. An app has no other place for it, and a browser may refuse one. */
function openLayer(address: string, name: string, opener: Window): Window | null {
  const layer = document.createElement('div');
  const button = document.createElement('button');
  const frame = document.createElement('iframe');
  const close = (): void => {
    closeFrame(frame);
    layer.remove();
    opener.focus();
  };
  Object.assign(button, { textContent: '×', ariaLabel: offlineConfig.texts.close, onclick: close });
  frame.name = name;
  layer.append(button, frame);
  document.body.append(layer);
  openInFrame(frame, address, { opener, close });
  button.focus();
  return frame.contentWindow;
}

/** What a package shows by itself is no step back for the learner, who would have to take each of them to leave it. */
function keepOutOfHistory(page: PackageWindow): void {
  page.navigation?.addEventListener('navigate', (event) => {
    const { destination, navigationType, userInitiated, cancelable, formData, downloadRequest } = event;
    const isOwnStep = navigationType === 'push' && !userInitiated && !destination.sameDocument;
    if (!isOwnStep || !cancelable || formData || typeof downloadRequest === 'string') return;
    event.preventDefault();
    page.location.replace(destination.url);
  });
}

/**
 * Gives a page of the package what it may not find here. In a browser its first line calls this: whoever serves the
 * pages puts it there. Elsewhere it comes from here, and rarely later than that.
 */
export function preparePage(page: PackageWindow): void {
  const { document } = page;
  if (prepared.has(document)) return;
  prepared.add(document);
  Object.assign(page, page.frameElement && belongings.get(page.frameElement));
  // Pages in it look for the function here. Some packages clear what they find listed: this is not.
  Object.defineProperty(page, 'preparePage', { value: preparePage, configurable: true, writable: true });

  const openHere = (url: string, name: string): Window | null => {
    const address = new URL(url || 'about:blank', document.baseURI);
    const isThere = OWN_WINDOW.test(name) || listWindows(window).some((other) => other.name && other.name === name);
    return isThere || !isOwnPage(address) ? null : openLayer(address.href, name.replace(/^_blank$/i, ''), page);
  };
  const open = page.open.bind(page);
  page.open = (url = '', name = '', features) => openHere(String(url), name) ?? open(url, name, features);
  page.addEventListener('click', (event) => {
    const link = event.target instanceof page.Element ? event.target.closest('a') : null;
    if (link?.target && !event.defaultPrevented && openHere(link.href, link.target)) event.preventDefault();
  });
  // Frames in it have their pages now. And the next page of this one is there as soon as it has gone.
  page.addEventListener('load', () => preparePages(page), true);
  page.addEventListener('pagehide', () => setTimeout(preparePages, 0, page));

  keepOutOfHistory(page);
  answerSynchronousRequests(page);
  // The page may have no element yet that could hold a script.
  new page.Function(`(${offerStorage})()`)();
  watchCookies(page);
}
