import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

const choose = (page: Page, name: string) => page.getByRole('radio', { name }).click();

/** How wide the first page is, and whether its picture has a point for each of the screen. */
const readCanvas = (page: Page) =>
  page
    .locator('canvas')
    .first()
    .evaluate((canvas: HTMLCanvasElement) => {
      const { width } = canvas.getBoundingClientRect();
      return { width: Math.round(width), isSharp: canvas.width >= Math.floor(width * devicePixelRatio) };
    });

/** From white to black, 0 to 1, halfway down the first page. `x` is a share of its width. */
const readDarkness = (page: Page, x: number) =>
  page
    .locator('canvas')
    .first()
    .evaluate((canvas: HTMLCanvasElement, share) => {
      const [red = 0] = canvas.getContext('2d')?.getImageData(canvas.width * share, canvas.height / 2, 1, 1).data ?? [];
      return 1 - red / 255;
    }, x);

test('what lies on the device opens without a network, whatever kind of file it is', async ({ page }) => {
  for (const name of ['scan.pdf', 'photo.heic']) {
    await page.route(`**/demo/${name}`, (route) => route.fulfill({ path: `e2e/files/${name}` }));
  }
  await page.goto('/specimens/documents');
  await page.getByRole('button', { name: 'Download' }).click();
  await expect(page.getByText('8 on the device')).toBeVisible();
  await cutNetwork(page);
  await page.reload();

  await choose(page, 'handbook.pdf');
  await expect(page.getByRole('group', { name: '1 / 3' })).toContainText('For everybody who works in our warehouse');
  const { width } = await readCanvas(page);
  await page.locator('canvas').first().dblclick();
  await expect.poll(() => readCanvas(page)).toEqual({ width: 3 * width, isSharp: true });

  // Its text names no font. Its two pictures are black, each in the way of another scanner.
  await choose(page, 'scan.pdf');
  await expect(page.getByRole('group', { name: '1 / 1' })).toContainText('安全');
  expect(await readDarkness(page, 0.25)).toBe(1);
  expect(await readDarkness(page, 0.75)).toBe(1);

  for (const name of ['helmet.png', 'photo.heic']) {
    await choose(page, name);
    await expect(page.getByRole('img', { name: 'Image' })).toBeVisible();
  }
  await choose(page, 'note.txt');
  await expect(page.getByTestId('document-text')).toContainText('turns off the light of the café.');
  await choose(page, 'drill.mp4');
  await expect
    .poll(() => page.locator('video').evaluate((film: HTMLVideoElement) => film.readyState))
    .toBeGreaterThan(0);
  await choose(page, 'letter.docx');
  await expect(page.getByText('This type of file is not supported yet… (docx)')).toBeVisible();
  const saved = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Open the file on your device' }).click();
  expect((await saved).suggestedFilename()).toBe('letter.docx');
});
