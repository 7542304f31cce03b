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

test('a package that opens a window of its own plays in the app, and is heard until it has gone', async ({ page }) => {
  const texts = { language: 'fr-FR', title: 'Sécurité', close: 'Fermer' };
  const launch = { username: '', login: '', initialData: {}, launchUrl: '/1/index.html', texts };
  const files: Record<string, string> = {
    ...PACKAGE,
    '/': atob(playerPage),
    '/index.js': atob(script),
    '/offlineConfig.js': `var offlineConfig=${JSON.stringify(launch)};`,
  };
  await page.route(`${HOST}/**`, (route) =>
    route.fulfill({ contentType: 'text/html', body: files[new URL(route.request().url()).pathname] ?? '' }),
  );
  const heard: string[] = [];
  await page.exposeFunction('hear', (message: string) => heard.push(message));
  await page.addInitScript('window.ReactNativeWebView = { postMessage: window.hear };');

  await page.goto(HOST);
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
