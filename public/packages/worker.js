// Answers packages with the files that the app has on the device. Nothing is copied, and nothing is kept: packages share
// this origin, and would reach what is.

importScripts('frame.js', 'answerFile.js');

const FRAME = '/packages/';
/** These come from the server. */
const OF_SERVER = /^\/(?:packages|online|tool)\//;
/** The player's own, which frames the package. */
const PLAYER = /^\/(?:index\.html)?$/;

/** The page that joins this worker to the app has to open without a network, too. */
const PAGE = `<!DOCTYPE html><html lang="en"><title>Packages</title><script>(${joinApp})("${APP}")</script></html>`;

/** A tab that the system has put to sleep never answers. */
const PATIENCE_MS = 10_000;

const HEADERS = {
  'Content-Security-Policy': `frame-ancestors 'self' ${APP}`,
  // The player's page is another one at each start.
  'Cache-Control': 'no-cache',
};

const askFrame = (frame, question) =>
  new Promise((resolve, reject) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => (data ? resolve(data) : reject(new Error('There is no such file')));
    frame.postMessage(question, [port2]);
  });

/** Each tab of the app that has a package open answers. A worker forgets them whenever it rests. */
async function ask(question) {
  const pages = await self.clients.matchAll({ includeUncontrolled: true });
  const frames = pages.filter(({ url }) => new URL(url).pathname === FRAME);
  const late = new Promise((_, reject) => setTimeout(reject, PATIENCE_MS));
  return Promise.race([Promise.any(frames.map((frame) => askFrame(frame, question))), late]);
}

/** What may stand before a page's first element, byte by byte. Before its doctype, a script would make it an old one. */
const PROLOGUE = /^(?:\xef\xbb\xbf)?(?:\s|<!--.*?-->|<\?[^>]*>|<!doctype[^>]*>)*/is;

/** Lets the player prepare the page of a package before its own scripts run. */
async function completePage(page, pathname) {
  // The app reads it: in Safari, a worker behind a framed page reads no file. Tabs of a former build don't know the question.
  const bytes = await ask({ startOf: pathname }).catch(() => page.arrayBuffer());
  const start = new TextDecoder('latin1').decode(bytes);
  // Its letters take two bytes each.
  if (/^(?:\xff\xfe|\xfe\xff)/.test(start)) return page;
  const [{ length }] = PROLOGUE.exec(start);
  const script = '<script>try{(opener||parent).preparePage(window)}catch{}</script>';
  return new Blob([page.slice(0, length), script, page.slice(length)], { type: page.type });
}

async function answer(request) {
  const { pathname } = new URL(request.url);
  const file = await ask(pathname).catch(() => undefined);
  if (!file) return new Response(null, { status: 404, headers: HEADERS });
  const isOfPackage = request.mode === 'navigate' && file.type === 'text/html' && !PLAYER.test(pathname);
  return answerFile(request, isOfPackage ? await completePage(file, pathname) : file, HEADERS);
}

self.addEventListener('install', () => self.skipWaiting());

self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));

// The player asks for a whole folder: requests that hold up a page until they are answered never come here.
self.addEventListener('message', ({ data, ports: [port] }) => {
  ask(data).then(
    (files) => port?.postMessage(files),
    () => port?.postMessage([]),
  );
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (origin !== location.origin) return;
  if (pathname === FRAME)
    event.respondWith(new Response(PAGE, { headers: { ...HEADERS, 'Content-Type': 'text/html' } }));
  else if (!OF_SERVER.test(pathname)) event.respondWith(answer(request));
});
