// Keeps the built app, so that it opens without a network, and hands out the files that the app has put on the device.
// What comes while the app is closed is the business of push.js.

importScripts('/packages/answerFile.js', '/push.js');

// The build fills in its mark and the addresses of its files; the bundler serves this file as it is.
const BUILD = '%BUILD%';
const FILES = new Set([
  /* %FILES% */
]);
/** Texts by language, but for the English ones. Nobody needs them all. */
const TABLES = {
  /* %TABLES% */
};

/** What readers of documents need beside the app, by the ending of these. Few devices ever have such documents. */
const READERS = {
  pdf: [
    /* %PDF_READER% */
  ],
  heic: [
    /* %HEIC_READER% */
  ],
};

const PAGE = '/';
/** A phone on a train hangs rather than fails. */
const PATIENCE_MS = 3000;
/** The bundler's folders: a file's name there changes with its content, so any build's copy will do. */
const NAMED_BY_CONTENT = /^\/(?:_expo|assets)\//;

/** The app's own addresses name no file. */
const NAMES_A_FILE = /\.[^/]*$/;

/** Fonts, and what documents may need. There is far more than anybody sees, so it is kept as it is asked for. */
const KEPT_ON_DEMAND = /\.(?:ttf|otf|woff2)$|\/pdfjs-/;

const CACHES = 'build-';
const OWN_CACHE = CACHES + BUILD;
/** Nothing is in these: they tell the builds to come that the device has documents for that reader. */
const NEEDED_READERS = 'reader-';

/** This build's cache, then the others from the newest to the oldest. */
async function listCaches() {
  const names = (await caches.keys()).filter((name) => name.startsWith(CACHES) && name !== OWN_CACHE);
  return [OWN_CACHE, ...names.reverse()];
}

async function findKept(request) {
  for (const cacheName of await listCaches()) {
    const kept = await caches.match(request, { cacheName, ignoreVary: true });
    if (kept) return kept;
  }
}

/** A platform that is being renewed answers for a while with errors, and the app can do without its page. */
const holdsPage = ({ status }) => status !== 404 && status < 500;

async function answerPage(request) {
  const fresh = fetch(request);
  const late = new Promise((resolve) => setTimeout(resolve, PATIENCE_MS));
  const answer = await Promise.race([fresh, late]).catch(() => undefined);
  return answer && holdsPage(answer) ? answer : ((await findKept(PAGE)) ?? fresh);
}

async function answerBuiltFile(request) {
  const kept = await findKept(request);
  if (kept) return kept;

  const fresh = await fetch(request);
  if (fresh.ok && KEPT_ON_DEMAND.test(request.url)) {
    const copy = fresh.clone();
    caches.open(OWN_CACHE).then((cache) => cache.put(request, copy));
  }
  return fresh;
}

async function keepFile(cache, file) {
  if (await cache.match(file)) return;

  const known = NAMED_BY_CONTENT.test(file) ? await findKept(file) : undefined;
  if (known) await cache.put(file, known);
  else await cache.add(file);
}

/** The app chooses among them in the same way: "pt-BR" has a table of its own, "pt-PT" that of "pt". */
const findTable = (locale = '') => TABLES[locale] ?? TABLES[locale.slice(0, 2)];

/** Tables have new names after a release, and the next start may have no network. */
async function keepTexts(locale) {
  const table = findTable(locale);
  if (table) await keepFile(await caches.open(OWN_CACHE), table);
}

async function keepFiles(list) {
  const cache = await caches.open(OWN_CACHE);
  const files = list.values();
  const keepNext = async () => {
    for (const file of files) await keepFile(cache, file);
  };
  // A browser opens six connections: the app itself needs some.
  await Promise.all([keepNext(), keepNext(), keepNext()]);
}

async function keepReader(ending) {
  await caches.open(NEEDED_READERS + ending);
  await keepFiles(READERS[ending]);
}

async function keepBuild(locale) {
  const cache = await caches.open(OWN_CACHE);
  await keepTexts(locale);
  await keepFiles(FILES);

  // The page comes last, and a build without its page is never served. It holds the launch record that the server
  // wrote into it, so each start fetches it anew. After a new release it belongs to the next build.
  const page = await fetch(PAGE, { cache: 'no-cache' });
  if (!(await page.clone().text()).includes(BUILD)) return;
  await cache.put(PAGE, page);

  for (const [ending, files] of Object.entries(READERS)) {
    if (await caches.has(NEEDED_READERS + ending)) await keepFiles(files);
  }

  // Pages of the build before may still be open.
  const [, , ...outdated] = await listCaches();
  await Promise.all(outdated.map((name) => caches.delete(name)));
}

/** The bundler may have taken the place of a built app at this address. Pages of that begin anew. */
async function forgetBuilds() {
  const forgotten = await Promise.all((await listCaches()).map((name) => caches.delete(name)));
  if (!forgotten.includes(true)) return;
  for (const client of await self.clients.matchAll({ type: 'window' })) client.navigate(client.url);
}

/** The app's files on the device lie below it, under the same names as in the browser's own file system. */
const DEVICE = '/_device/';

async function findDeviceFile(pathname) {
  const folders = pathname.slice(DEVICE.length).split('/').filter(Boolean);
  const name = folders.pop();
  let folder = await navigator.storage.getDirectory();
  for (const next of folders) folder = await folder.getDirectoryHandle(next);
  return (await folder.getFileHandle(name)).getFile();
}

async function answerDeviceFile(request) {
  const file = await findDeviceFile(new URL(request.url).pathname).catch(() => undefined);
  if (!file) return new Response(null, { status: 404 });

  // A page among them would run with the app's rights.
  return answerFile(request, file, { 'Content-Security-Policy': 'sandbox' });
}

const isBuilt = !BUILD.startsWith('%');

self.addEventListener('install', (event) => {
  // What a page sends in its last moment would be lost on the way through here.
  event.addRoutes?.({ condition: { requestMethod: 'POST' }, source: 'network' });
  self.skipWaiting();
});

self.addEventListener('activate', (event) => {
  const claimed = self.clients.claim();
  event.waitUntil(isBuilt ? claimed : claimed.then(forgetBuilds));
});

const TASKS = {
  'keep-build': (locale) => isBuilt && keepBuild(locale),
  'keep-texts': (locale) => isBuilt && keepTexts(locale),
  'keep-reader': (ending) => isBuilt && keepReader(ending),
  claim: () => self.clients.claim(),
};

self.addEventListener('message', (event) => {
  const [task, detail] = event.data.split(' ');
  const end = Promise.resolve(TASKS[task]?.(detail)).finally(() => event.ports[0]?.postMessage('end'));
  event.waitUntil(end);
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== self.location.origin) return;

  const isPage = request.destination === 'document' && !NAMES_A_FILE.test(pathname);
  if (pathname.startsWith(DEVICE)) event.respondWith(answerDeviceFile(request));
  else if (!isBuilt) return;
  else if (isPage) event.respondWith(answerPage(request));
  else if (FILES.has(pathname) || NAMED_BY_CONTENT.test(pathname)) event.respondWith(answerBuiltFile(request));
});
