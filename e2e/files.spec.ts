import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';

// The film is asked for before anybody has downloaded it.
test.use({ missingFiles: /\/_device\// });

async function pressAndRead(page: Page, button: string, result: string | RegExp) {
  await page.getByRole('button', { name: button }).click();
  await expect(page.getByText(result)).toBeVisible();
}

/** From now on each ends after its first bytes. */
const cutDownloads = (page: Page) =>
  page.evaluate(() => {
    const parts = [new Uint8Array(100)];
    const pull = (body: ReadableStreamDefaultController) => {
      const part = parts.pop();
      if (part) body.enqueue(part);
      else body.error(new TypeError('The connection was cut'));
    };
    window.fetch = async () => new Response(new ReadableStream({ pull }));
  });

test('a downloaded film plays without a network, from any place in it', async ({ page }) => {
  await page.goto('/specimens/files');
  await pressAndRead(page, 'Download', /\/_device\/videos\/step\/film\.mp4$/);
  await cutNetwork(page);
  await page.reload();
  const film = page.getByRole('group', { name: 'From the device' }).locator('video');
  const getTime = () => film.evaluate((video: HTMLVideoElement) => video.currentTime);
  await expect.poll(getTime).toBeGreaterThan(15.5);
  await film.evaluate((video: HTMLVideoElement) => {
    video.currentTime = 2;
  });
  await expect.poll(getTime).toBeLessThan(6);
  await expect.poll(getTime).toBeGreaterThan(2.5);

  await pressAndRead(page, 'Delete', 'true');
  await pressAndRead(page, 'Delete', 'false');
});

test('an error page is no download, and of half a file nothing is kept', async ({ page, platform }) => {
  await page.goto('/specimens/files');
  await platform.addFault({ method: 'GET', path: '/demo/film.mp4', status: 404, body: 'Not here' });
  await pressAndRead(page, 'Download', 'undefined');
  await pressAndRead(page, 'Delete', 'false');

  await cutDownloads(page);
  await pressAndRead(page, 'Download', 'undefined');
  await pressAndRead(page, 'Delete', 'false');
});

test('where only workers can write, a film arrives too, and half a file does not take its place', async ({ page }) => {
  await page.addInitScript(() => Reflect.deleteProperty(FileSystemFileHandle.prototype, 'createWritable'));
  await page.goto('/specimens/files');
  await pressAndRead(page, 'Download', /film\.mp4$/);
  await cutDownloads(page);
  await pressAndRead(page, 'Download', 'undefined');
  await page.reload();
  const film = page.getByRole('group', { name: 'From the device' }).locator('video');
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(15.5);
});

test('only what cannot run opens in a tab, and all else is saved', async ({ page, context }) => {
  await page.goto('/specimens/files');
  for (const name of ['page.html', 'drawing.svg', 'unknown.3dm', 'stored.html']) {
    const saved = page.waitForEvent('download');
    await page.getByRole('button', { name }).click();
    const download = await saved;
    expect(download.suggestedFilename()).toBe(name);
    expect(readFileSync(await download.path(), 'utf8')).toMatch(/<script|<h1/);
  }
  expect(context.pages()).toHaveLength(1);

  const tab = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'note.txt' }).click();
  await expect((await tab).getByText('localStorage')).toBeVisible();

  // Whoever has the address of a stored page still gives it no rights.
  await page.goto('/_device/documents/stored.html');
  await expect(page.evaluate(() => localStorage.length)).rejects.toThrow('sandboxed');
});
