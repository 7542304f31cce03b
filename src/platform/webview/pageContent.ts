import { getOrigin, isOfPackages, isOfPlatform, isWebAddress } from './addresses';
import { bridge } from './bridge';
import { offerStorage } from './memoryStorage';
import type { WebSource, WebText } from './types';

/** Pages there may keep an origin. On the app's own they could read the saved session. */
export const isElsewhere = (address: string): boolean =>
  isWebAddress(address) && getOrigin(address) !== location.origin;

/**
 * What a page may do. Never more than this: a page could replace the whole app. One on the app's own origin, as a text
 * is, could read the saved session, so it gets no origin. Pages of other origins keep theirs, for their storage.
 */
export function getSandbox(source: WebSource, hasScripts: boolean, leadsTo = ''): string {
  const isText = 'html' in source;
  const address = isText ? leadsTo : source.uri;
  const hasOrigin = isElsewhere(address);
  return [
    'allow-forms',
    hasScripts && 'allow-scripts',
    hasOrigin && 'allow-same-origin',
    (hasOrigin || !isText) && 'allow-downloads',
    // Old packages ask by a dialog whether to go on where somebody was.
    (isOfPackages(address) || isOfPlatform(address)) && 'allow-modals',
    // What has scripts but no origin asks the app for its windows: it would have one there.
    (hasOrigin || !hasScripts) && 'allow-popups allow-popups-to-escape-sandbox',
  ]
    .filter(Boolean)
    .join(' ');
}

const toAttribute = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('"', '&quot;');

/** For a page that takes the focus itself, so that keys scroll it. Browsers draw no ring around those. */
export const PAGE_RING = 'html:focus-visible { outline: 2px solid Highlight; outline-offset: -2px }';

const PRESSED_BODY = "body { outline: none } body::before { content: ''; position: fixed; inset: 0; z-index: -1 }";

/** The links of a text without scripts open outside, all but those that lead to another place in it. */
function keepInnerLinks(html: string): string {
  const page = new DOMParser().parseFromString(html, 'text/html');
  for (const link of page.querySelectorAll('a[href^="#"]')) {
    link.setAttribute('href', `about:srcdoc${link.getAttribute('href')}`);
    link.setAttribute('target', '_self');
  }
  // Otherwise no key would scroll it.
  page.documentElement.tabIndex = 0;
  // Presses go to the body instead, also those beside it, or the next key would draw the ring.
  page.body.tabIndex = -1;
  page.head.insertAdjacentHTML('beforeend', `<style>${PAGE_RING} ${PRESSED_BODY}</style>`);
  return page.documentElement.outerHTML;
}

/** The whole page of a text. Without a base its relative links would lead into the app. */
export function completeText({ html, baseUrl = 'about:blank' }: WebText, key: string, hasScripts: boolean): string {
  const base = `<base href="${toAttribute(baseUrl)}"`;
  if (!hasScripts) return `${base} target="_blank">${keepInnerLinks(html)}`;
  return `${base}><script>(${offerStorage})();(${bridge})("${key}")</script>${html}`;
}

/** A text can ask for the base address of the page that frames it: the app's whole address, which may hold a token. */
export function withoutOwnAddress(showText: () => void): void {
  const base = document.createElement('base');
  base.href = '/';
  document.head.append(base);
  showText();
  base.remove();
}
