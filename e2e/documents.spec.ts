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

test('what lies on the device opens without a network, whatever kind of file it is', async ({ page }) => {
  await page.goto('/specimens/documents');
  await page.getByRole('button', { name: 'Download' }).click();
  await expect(page.getByText('6 on the device')).toBeVisible();
  await cutNetwork(page);
  await page.reload();

  await choose(page, 'handbook.pdf');
  await expect(page.getByRole('group', { name: '1 / 3' })).toContainText('For everybody who works in our warehouse');
  const { width } = await readCanvas(page);
  await page.locator('canvas').first().dblclick();
  await expect.poll(() => readCanvas(page)).toEqual({ width: 3 * width, isSharp: true });

  await choose(page, 'helmet.png');
  await expect(page.getByRole('img', { name: 'Image' })).toBeVisible();
  await choose(page, 'note.txt');
  await expect(page.getByTestId('document-text')).toContainText('The last one turns off the light.');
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
