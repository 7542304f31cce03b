import { readFileSync } from 'node:fs';
import path from 'node:path';
import type { Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({
  viewport: { width: 390, height: 844 },
  launchOptions: ({ launchOptions }, use) => use({ ...launchOptions, args: ['--use-fake-device-for-media-stream'] }),
});

const HEIC = readFileSync(path.join(__dirname, 'files/photo.heic'));

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function choose(page: Page, name: string, files: { name: string; mimeType?: string; buffer?: Buffer }[]) {
  const isOpen = page.waitForEvent('filechooser');
  await press(page, name);
  const chosen = files.map(({ mimeType = '', buffer = Buffer.from('text'), ...file }) => ({
    mimeType,
    buffer,
    ...file,
  }));
  await (await isOpen).setFiles(chosen);
}

const readWidth = (page: Page) =>
  page.getByRole('img', { name: 'Picked' }).evaluate((picture: HTMLImageElement) => picture.naturalWidth);

test('pictures arrive as others can show them', async ({ page }) => {
  const loads: string[] = [];
  page.on('request', (request) => loads.push(request.url()));
  await page.goto('/specimens/pickers');
  await choose(page, 'Documents', [{ name: 'plan.pdf' }, { name: 'photo.jpg' }]);
  await expect(page.getByText('The file has an invalid extension')).toBeVisible();
  await expect(page.getByRole('status').filter({ hasText: 'plan.pdf (document)' })).toBeVisible();
  expect(loads.filter((address) => address.includes('heic'))).toEqual([]);

  await choose(page, 'Library', [{ name: 'IMG_7.HEIC', buffer: HEIC }]);
  await expect(page.getByText('IMG_7.jpg (image)')).toBeVisible();
  await expect.poll(() => readWidth(page)).toBe(64);
});

test('a cancelled window gives nothing', async ({ page }) => {
  await page.goto('/specimens/pickers');
  const isOpen = page.waitForEvent('filechooser');
  await press(page, 'Library');
  await (await isOpen).element().dispatchEvent('cancel');
  await expect(page.getByText('nothing')).toBeVisible();
});

test('the camera makes a photo, and a film as long as it may last', async ({ page, context }) => {
  await context.grantPermissions(['camera', 'microphone']);
  await page.goto('/specimens/pickers');

  await press(page, 'Photo');
  const camera = page.getByRole('dialog', { name: 'Take a photo' });
  await camera.getByRole('button', { name: 'Take a photo' }).click();
  await expect(page.getByText(/^IMG_\d+\.jpg \(image\)$/)).toBeVisible();
  await expect(camera).toBeHidden();
  expect(await readWidth(page)).toBeGreaterThan(600);

  await press(page, 'Film');
  await page.getByRole('dialog').getByRole('button', { name: 'Record a video' }).click();
  await expect(page.getByRole('button', { name: 'Finish' })).toBeVisible();
  await expect(page.getByText(/^VID_\d+\.mp4 \(video\)$/)).toBeVisible();
  const film = page.getByTestId('film');
  await film.evaluate((video: HTMLVideoElement) => video.play());
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(1);
});

test('Escape closes the camera, which lets go of the device', async ({ page, context }) => {
  await context.grantPermissions(['camera', 'microphone']);
  await page.goto('/specimens/pickers');
  await press(page, 'Film');
  await page.getByRole('button', { name: 'Record a video' }).click();
  const tracks = await page.getByTestId('camera-preview').evaluateHandle((video: HTMLVideoElement) => {
    return video.srcObject instanceof MediaStream ? video.srcObject.getTracks() : [];
  });
  await page.keyboard.press('Escape');
  await expect(page.getByText('nothing')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(await tracks.evaluate((closed) => closed.map(({ readyState }) => readyState))).toEqual(['ended', 'ended']);
});

test('a refused camera is explained', async ({ page, context }) => {
  await context.grantPermissions([]);
  await page.goto('/specimens/pickers');
  await press(page, 'Photo');
  await expect(page.getByRole('alertdialog')).toContainText('Access to the camera has been denied.');
});
