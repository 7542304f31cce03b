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
async function openPackage(page: Page, content: Record<string, string>, learner?: object): Promise<void> {
  const texts = { language: 'fr-FR', title: 'Sécurité', close: 'Fermer' };
  const launch = { username: '', login: '', initialData: {}, launchUrl: '/1/index.html', texts, ...learner };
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

test('a package that clears what it finds in its window goes on', async ({ page }) => {
  await openPackage(page, {
    '/1/index.html': `<body><script>
      const isOwn = (value) => typeof value === 'function' && !String(value).includes('[native code]');
      for (const name in window) if (isOwn(window[name])) window[name] = null;
      document.body.append(Object.assign(document.createElement('iframe'), { src: 'lesson.html' }));
    </script>`,
    // As whoever serves the pages of packages begins them.
    '/1/lesson.html': '<script>parent.preparePage(window); document.write("<h1>Lesson</h1>")</script>',
  });
  const lesson = page.frameLocator('iframe').frameLocator('iframe');
  await expect(lesson.getByRole('heading', { name: 'Lesson' })).toBeVisible();
});

test('what a package keeps in the browser is for its learner alone', async ({ page }) => {
  const content = {
    '/1/index.html': `<output></output><script type="module">
      const databases = await indexedDB.databases();
      const cookies = document.cookie.match(/(?:name|page)=[^;]*/g);
      document.querySelector('output').textContent = [localStorage.answer, cookies, databases.length].join();
      localStorage.clear();
      localStorage.answer = '42';
      document.cookie = 'name=Tom; max-age=9999';
      document.cookie = 'page=3; path=/';
      indexedDB.open('answers');
    </script>`,
  };
  const [nothing, all] = [',,0', '42,name=Tom,page=3,1'];
  for (const [companyId, userid, found] of [
    [1, 7, nothing],
    [1, 7, all],
    [1, 8, nothing],
    [2, 8, nothing],
  ] as const) {
    await openPackage(page, content, { companyId, userid });
    await expect(page.frameLocator('iframe').locator('output')).toHaveText(found);
  }

  // As former versions have noted whose it is.
  await page.evaluate(() => localStorage.setItem('player-learner', '8'));
  await openPackage(page, content, { companyId: 2, userid: 8 });
  await expect(page.frameLocator('iframe').locator('output')).toHaveText(all);
});
