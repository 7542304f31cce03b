import type { Page } from '@playwright/test';
import { page as playerPage, script } from '../src/webPages/built/scormPlayer';
import { expect, test } from './journey';

const HOST = 'http://packages.example';

/** As old packages have it: the first page only opens the lesson, which looks for its interface there. */
const PACKAGE = {
  '/1/index.html': `<body onload="window.open('lesson.html', 'lesson', 'width=800')">The lesson opens.`,
  '/1/lesson.html': `<h1>Lesson</h1><button onclick="window.close()">Exit</button><script>
    let place = window.opener;
    while (!place.API && place.parent !== place) place = place.parent;
    place.API.LMSInitialize('');
    onbeforeunload = () => void place.API.LMSSetValue('cmi.core.lesson_location', 'page 2');
    onunload = () => place.API.LMSFinish('');
  </script>`,
};

/** In the player of the app. */
async function openPackage(page: Page, content: Record<string, string>, userid = 7): Promise<void> {
  const texts = { language: 'fr-FR', title: 'Sécurité', close: 'Fermer' };
  const launch = { username: '', login: '', userid, initialData: {}, launchUrl: '/1/index.html', texts };
  const files: Record<string, string> = {
    ...content,
    '/': atob(playerPage),
    '/index.js': atob(script),
    '/offlineConfig.js': `var offlineConfig=${JSON.stringify(launch)};`,
  };
  await page.route(`${HOST}/**`, (route) =>
    route.fulfill({ contentType: 'text/html', body: files[new URL(route.request().url()).pathname] ?? '' }),
  );
  await page.goto(HOST);
}

test('a package that opens a window of its own plays in the app, and is heard until it has gone', async ({ page }) => {
  const heard: string[] = [];
  await page.exposeFunction('hear', (message: string) => heard.push(message));
  await page.addInitScript('window.ReactNativeWebView = { postMessage: window.hear };');

  await openPackage(page, PACKAGE);
  const lesson = page.frameLocator('iframe[name="lesson"]');
  await expect(lesson.getByRole('heading', { name: 'Lesson' })).toBeVisible();
  const cross = page.getByRole('button', { name: 'Fermer' });
  await expect(cross).toBeVisible();
  await lesson.getByRole('button', { name: 'Exit' }).click();
  await expect(page.frameLocator('iframe').getByText('The lesson opens.')).toBeVisible();
  await expect(cross).toBeHidden();
  await expect.poll(() => heard.join()).toContain('"cmi.core.lesson_location":"page 2"');
  await expect.poll(() => heard.join()).toContain('"cmi.core.total_time"');
});

test('Back leaves a package that has gone from page to page by itself', async ({ page }) => {
  const goTo = (address: string) =>
    `<script>onload = () => setTimeout(() => location.assign('${address}'), 100)</script>`;
  await page.goto('/');
  await openPackage(page, {
    '/1/index.html': goTo('menu.html'),
    '/1/menu.html': goTo('lesson.html'),
    '/1/lesson.html': '<h1>Lesson</h1>',
  });
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Lesson' })).toBeVisible();
  await page.evaluate(() => history.back());
  await expect(page).toHaveURL('/');
});

test('what a package keeps in the browser is for its learner alone', async ({ page }) => {
  const content = {
    '/1/index.html': `<output></output><script type="module">
      const databases = await indexedDB.databases();
      document.querySelector('output').textContent = [localStorage.answer ?? 'nothing', databases.length].join();
      localStorage.answer = 'Tom: 42';
      indexedDB.open('answers');
    </script>`,
  };
  for (const [learner, found] of [
    [7, 'nothing,0'],
    [7, 'Tom: 42,1'],
    [8, 'nothing,0'],
  ] as const) {
    await openPackage(page, content, learner);
    await expect(page.frameLocator('iframe').locator('output')).toHaveText(found);
  }
});
