import { isObject } from '@/utils/records';

/**
 * Reports pressed pictures and links to the app, and keeps pictures within the screen. The editor leaves the protocol of
 * films to the page that the text is part of, and this one has none.
 */
export const PAGE_SCRIPT = `
for (const media of document.querySelectorAll('[src^="//"]')) media.src = 'https:' + media.getAttribute('src');
setTimeout(() => {
  for (const { style } of document.images) { style.maxWidth = '100%'; style.height = 'auto'; }
}, 50);
document.addEventListener('click', (event) => {
  const post = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message));
  const link = event.target.closest('a[href], area[href]');
  if (link) {
    event.preventDefault();
    const place = link.getAttribute('href');
    if (place.startsWith('#')) document.getElementById(place.slice(1))?.scrollIntoView();
    else post({ link: link.href });
  } else if (event.target instanceof HTMLImageElement) post({ picture: event.target.src });
}, { capture: true });
true;`;

const PICTURE = /^(?:https?:|data:image\/)/i;

/** What was pressed in the page. Nothing for a message that it should not have sent. */
export function readPress(message: string): { picture: string } | { link: string } | undefined {
  try {
    const press: unknown = JSON.parse(message);
    if (!isObject(press)) return undefined;
    if ('picture' in press && typeof press.picture === 'string' && PICTURE.test(press.picture)) {
      return { picture: press.picture };
    }
    return 'link' in press && typeof press.link === 'string' ? { link: press.link } : undefined;
  } catch {
    return undefined;
  }
}
