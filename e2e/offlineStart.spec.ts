import { readFileSync } from 'node:fs';
import type { Page, Route } from '@playwright/test';
import fastify from 'fastify';
import { expect, test } from './journey';
import { speakFrench } from './settings';
import { signIn } from './signIn';

const waitUntilKept = (page: Page, cacheName?: string) =>
  expect
    .poll(() => page.evaluate(async (name) => Boolean(await caches.match('/', { cacheName: name })), cacheName))
    .toBe(true);

test('soon after a first visit the app opens without a network, at any address', async ({ page, context }) => {
  await page.goto('/');
  await waitUntilKept(page);

  // The browser's own copies of the app's files last as long as it pleases.
  const browser = await context.newCDPSession(page);
  await browser.send('Network.clearBrowserCache');
  await browser.detach();
  await context.setOffline(true);
  await page.goto('/training/view/12');
  await expect(page.getByText('No internet connection')).toBeVisible();

  const answer = page.evaluate(() => fetch('/ip').then(({ status }) => status));
  await expect(answer, 'other calls see that there is no network').rejects.toThrow('Failed to fetch');
});

test('a page that a tunnel has left without its scripts opens by itself once the platform serves it', async ({
  page,
  context,
  platform,
}) => {
  const enterTunnel = async (call: Route) => {
    await context.setOffline(true);
    await call.abort();
  };
  await page.route(/\/_expo\/.*\/index-\w+\.js$/, enterTunnel, { times: 1 });
  const triedInVain = page.waitForEvent('requestfailed', (call) => new URL(call.url()).pathname === '/');
  await page.goto('/');
  await triedInVain;
  await expect(page.getByText('Orbenta')).toBeVisible();
  await platform.addFault({ method: 'GET', path: '/', status: 502, times: 2 });
  await context.setOffline(false);
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
});

test('the texts of the learner’s language are kept, and those of no other', async ({ page, platform, context }) => {
  await speakFrench(platform);
  await signIn(page);
  await expect(page.locator('html')).toHaveAttribute('lang', 'fr-FR');
  await waitUntilKept(page);
  const listTables = async () => {
    const keys = await Promise.all((await caches.keys()).map(async (name) => (await caches.open(name)).keys()));
    const found = keys.flat().map(({ url }) => /\/([a-z]{2}(?:-[A-Z]{2})?)-[0-9a-f]{32}\.js$/.exec(url)?.[1]);
    return found.filter(Boolean).sort();
  };
  await expect.poll(() => page.evaluate(listTables)).toEqual(['en', 'fr']);

  await context.setOffline(true);
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Accueil' })).toBeVisible();
});

for (const [trouble, fault] of Object.entries({ hangs: { delay: 60_000 }, 'answers with an error': { status: 500 } })) {
  test(`where the network ${trouble}, the kept app opens`, async ({ page, platform }) => {
    await page.goto('/');
    await waitUntilKept(page);

    await platform.addFault({ method: 'GET', path: '/training/view/12', ...fault });
    await page.goto('/training/view/12', { timeout: 30_000 });
    await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
  });
}

/**
 * Serves small releases, each with the real page, the real worker, one file that is loaded when it is needed, texts in
 * French, and what reads PDFs.
 */
async function serveReleases() {
  const page = readFileSync('public/index.html', 'utf8');
  const worker = readFileSync('public/sw.js', 'utf8');
  const current = { release: 'release-1', isComplete: true };

  const server = fastify({ forceCloseConnections: true });
  server.get('/', (_request, reply) =>
    reply.type('text/html').send(page.replaceAll('%BUILD%', current.release).replace('%WEB_TITLE%', current.release)),
  );
  server.get('/sw.js', (_request, reply) =>
    reply
      .type('text/javascript')
      .send(
        worker
          .replaceAll('%BUILD%', current.release)
          .replace('/* %FILES% */', `'/assets/${current.release}'`)
          .replace('/* %TABLES% */', `fr: '/assets/fr-${current.release}'`)
          .replace('/* %PDF_READER% */', `'/assets/pdf-${current.release}'`),
      ),
  );
  for (const part of ['/packages/answerFile.js', '/push.js']) {
    server.get(part, (_request, reply) => reply.type('text/javascript').send(readFileSync(`public${part}`, 'utf8')));
  }
  server.get('/assets/:release', ({ url }, reply) =>
    current.isComplete && url.endsWith(current.release) ? reply.send(current.release) : reply.code(404).send(),
  );
  return { current, server, address: await server.listen({ port: 0 }) };
}

test('a new release replaces the kept one only when it is complete, and open pages still find their files', async ({
  page,
  context,
}) => {
  const { current, server, address } = await serveReleases();
  const readFile = (release: string) => page.evaluate(async (name) => (await fetch(`/assets/${name}`)).text(), release);
  await page.addInitScript(() => {
    localStorage.layout = '{"dir":"ltr","lang":"fr-FR"}';
  });
  await page.goto(address);
  await waitUntilKept(page, 'build-release-1');
  // As when a document is taken along.
  await page.evaluate(() => navigator.serviceWorker.controller?.postMessage('keep-reader pdf'));

  Object.assign(current, { release: 'release-2', isComplete: false });
  await page.reload();
  await expect.poll(() => page.evaluate(() => caches.has('build-release-2'))).toBe(true);
  await context.setOffline(true);
  await page.reload();
  await expect(page).toHaveTitle('release-1');
  expect(await readFile('release-1')).toBe('release-1');

  current.isComplete = true;
  await context.setOffline(false);
  await page.reload();
  await waitUntilKept(page, 'build-release-2');
  expect(await readFile('release-1')).toBe('release-1');

  current.release = 'release-3';
  await page.reload();
  await waitUntilKept(page, 'build-release-3');
  await expect.poll(() => readFile('release-1')).toBe('');
  await context.setOffline(true);
  await page.reload();
  await expect(page).toHaveTitle('release-3');
  expect(await readFile('release-2')).toBe('release-2');
  expect(await readFile('fr-release-3'), 'nobody has asked for its texts yet').toBe('release-3');
  expect(await readFile('pdf-release-3'), 'nobody has opened a document yet').toBe('release-3');

  await server.close();
});

test('where the bundler takes the place of a built app, nothing is kept but the files on the device', async ({
  page,
}) => {
  const { current, server, address } = await serveReleases();
  await page.goto(address);
  await waitUntilKept(page, 'build-release-1');

  current.release = '%BUILD%';
  await page.reload();
  const listKept = () => caches.keys();
  const storeAndRead = async () => {
    const folder = await navigator.storage.getDirectory();
    const file = await folder.getFileHandle('a.txt', { create: true });
    await new Blob(['kept']).stream().pipeTo(await file.createWritable());
    return (await fetch('/_device/a.txt')).text();
  };
  // The page begins anew meanwhile. Whoever asked the worker for files would hold up the change.
  await expect(async () => expect(await page.evaluate(listKept)).toEqual([])).toPass();
  await expect(async () => expect(await page.evaluate(storeAndRead)).toBe('kept')).toPass();
  expect(await page.evaluate(listKept)).toEqual([]);

  await server.close();
});
