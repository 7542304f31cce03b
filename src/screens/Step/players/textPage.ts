/**
 * Reports pressed pictures, films and links to the app, and keeps pictures within the screen. The editor leaves the
 * protocol of films to the page that the text is part of, and this one has none.
 */
export const PAGE_SCRIPT = `
for (const media of document.querySelectorAll('[src^="//"]')) media.src = 'https:' + media.getAttribute('src');
setTimeout(() => {
  for (const { style } of document.images) { style.maxWidth = '100%'; style.height = 'auto'; }
}, 50);
window.tell = (kind, address) => window.ReactNativeWebView.postMessage(JSON.stringify({ kind, address }));
document.addEventListener('click', (event) => {
  const link = event.target.closest('a[href], area[href]');
  if (link) {
    event.preventDefault();
    const place = link.getAttribute('href');
    if (place.startsWith('#')) document.getElementById(place.slice(1))?.scrollIntoView();
    else tell('link', link.href);
  } else if (event.target instanceof HTMLImageElement) tell('picture', event.target.src);
  else if (event.target instanceof HTMLVideoElement) {
    const { paused, buffered, duration, currentSrc } = event.target;
    const isWhole = buffered.length > 0 && buffered.end(buffered.length - 1) > duration - 1;
    if (paused && !isWhole) tell('film', currentSrc);
  }
}, { capture: true });

// Not every browser keeps the reader's place when something above it grows.
document.documentElement.style.overflowAnchor = 'none';
window.bringPicture = (picture, copy) => {
  const late = picture.cloneNode();
  if (copy) late.srcset = copy;
  late.onload = () => {
    const { bottom, height } = picture.getBoundingClientRect();
    picture.replaceWith(late);
    if (bottom < 0) scrollBy(0, late.getBoundingClientRect().height - height);
  };
};
true;`;

const forMissing = (work: string): string => `
for (const picture of document.images) if (!picture.naturalWidth) ${work};
true;`;

/** Asks the page which pictures it has not got. */
export const TELL_MISSING = forMissing("tell('missing', picture.getAttribute('src'))");

/** Gives the page a picture that it cannot reach. A press still finds its address. */
export const givePicture = (address: string, copy: string): string =>
  forMissing(`if (picture.getAttribute('src') === ${JSON.stringify(address)})
  bringPicture(picture, ${JSON.stringify(copy)})`);

/** Behind a tunnel: what could not be loaded comes now. */
export const LOAD_AGAIN = `
for (const film of document.querySelectorAll('video, audio')) {
  const { error, networkState, currentTime } = film;
  if (!error && networkState !== film.NETWORK_NO_SOURCE) continue;
  film.load();
  film.currentTime = currentTime;
}
${forMissing('bringPicture(picture)')}`;

export const STOP_FILMS = `
for (const film of document.querySelectorAll('video')) film.pause();
true;`;

const KINDS = ['picture', 'film', 'link', 'missing'] as const;

const PICTURE = /^(?:https?:|data:image\/)/i;

/** What was pressed in the page, or a picture that it misses. Nothing for a message that it should not have sent. */
export function readMessage(message: string): { kind: (typeof KINDS)[number]; address: string } | undefined {
  try {
    const told: Record<string, unknown> = Object(JSON.parse(message));
    const kind = KINDS.find((name) => name === told.kind);
    if (!kind || typeof told.address !== 'string') return undefined;
    return kind === 'picture' && !PICTURE.test(told.address) ? undefined : { kind, address: told.address };
  } catch {
    return undefined;
  }
}
