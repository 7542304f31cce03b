import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';

async function press(page: Page, button: string) {
  await page.getByRole('button', { name: button }).click();
  await expect(page.getByRole('status').first()).toHaveText('done');
}

const getPackage = (page: Page) => page.getByTestId('package').frameLocator('iframe').frameLocator('iframe');

/** In Safari, a worker behind a framed page can hand files on, but reads none. */
const readNothing = `Blob.prototype.arrayBuffer = async () => { throw new DOMException('', 'NotReadableError'); };`;

test.beforeEach(async ({ page, context }) => {
  await context.route('**/packages/worker.js', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: readNothing + (await response.text()) });
  });
  await page.goto('/specimens/packagesHost');
  await press(page, 'Unpack');
});

// Each journey has a private window.
test('a package on the device opens without a network, and its film plays from any place', async ({ page }) => {
  await cutNetwork(page);
  await page.reload();
  await press(page, 'Serve');
  await expect(getPackage(page).getByRole('heading', { name: 'Größe' })).toBeVisible();

  const film = getPackage(page).locator('video');
  const getTime = () => film.evaluate((video: HTMLVideoElement) => video.currentTime);
  await film.evaluate((video: HTMLVideoElement) => {
    video.currentTime = 15;
    return video.play();
  });
  await expect.poll(getTime).toBeGreaterThan(15.5);
});

test('a package speaks with the app, and finds nothing of it', async ({ page }) => {
  await press(page, 'Serve');
  const heard = page.getByRole('log').last();
  await expect(heard).toContainText('the session: SecurityError');
  await expect(heard).toContainText('the files: SecurityError');
  await expect(heard).toContainText('the address of the app: SecurityError');
  await expect(heard).toContainText('storage of its own: true');
  await expect(heard).toContainText('the old way to draw: false');
});

test('only the app may frame what is served, until it stops', async ({ page, context }) => {
  await press(page, 'Serve');
  const player = page.getByTestId('package').frameLocator('iframe').locator('body');
  await expect(player).toBeVisible();
  const fetchPage = () =>
    player.evaluate(async () => {
      const { status, headers } = await fetch('/index.html');
      return [status, headers.get('Content-Security-Policy')];
    });
  await expect(getPackage(page).getByRole('heading')).toBeVisible();
  // Browsers end a worker that has rested for a while.
  const browser = await context.newCDPSession(page);
  await browser.send('ServiceWorker.enable');
  await browser.send('ServiceWorker.stopAllWorkers');
  expect(await fetchPage()).toEqual([200, `frame-ancestors 'self' ${new URL(page.url()).origin}`]);
  await press(page, 'Stop');
  expect(await fetchPage()).toEqual([404, expect.anything()]);
});
