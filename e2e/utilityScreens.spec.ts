import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { enterCompany, openRoute, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

async function open(page: Page, route: string) {
  await signInAndSkipTours(page);
  await openRoute(page, route);
}

test('a picture fits whole, the wheel enlarges it, and dragging moves it', async ({ page }) => {
  await open(page, 'Image');
  const picture = page.getByTestId('image-zoom').getByRole('img');
  await expect(picture).toHaveCSS('object-fit', 'contain');
  await expect(page.getByRole('progressbar')).toBeHidden();
  const fitted = await picture.boundingBox();
  expect(fitted).toMatchObject({ x: 0, width: 390 });

  await picture.hover();
  // On a sharp screen the browser tells the page of half the way when a test turns the wheel.
  await page.mouse.wheel(0, -1000);
  const enlarged = await picture.boundingBox();
  expect(enlarged?.width).toBeGreaterThan(800);

  await page.mouse.down();
  await page.mouse.move(300, 500, { steps: 4 });
  await page.mouse.up();
  expect((await picture.boundingBox())?.x).toBeGreaterThan((enlarged?.x ?? 0) + 50);
});

test('a film leaves a clear band for its close button: above it, and beside it once the phone is turned', async ({
  page,
}) => {
  await open(page, 'FullScreenVideo');
  const film = page.getByTestId('fullscreen-video-page');
  await expect(film.locator('iframe')).toBeVisible();
  expect(await film.boundingBox()).toEqual({ x: 0, y: 52, width: 390, height: 792 });
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(() => film.boundingBox()).toEqual({ x: 52, y: 0, width: 740, height: 390 });

  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByTestId('plain-page-Notifications')).toBeVisible();
  await expect(film).toHaveCount(0);
});

test('a page of another site stands under its title', async ({ page }) => {
  await open(page, 'WebView');
  await expect(page.getByRole('heading', { name: 'Demo' })).toBeVisible();
  const content = page.getByTestId('web-view-page').frameLocator('iframe');
  await expect(content.getByRole('heading', { name: 'Demo page' })).toBeVisible();
});

test('a link leads to a tab of its own, which cannot reach the app', async ({ page, context }) => {
  const site = { contentType: 'text/html', body: '<title>About us</title>' };
  await context.route('https://acme.example/**', (route) => route.fulfill(site));
  await enterCompany(page);
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'About Acme' }).click();
  const tab = await opened;
  await expect(tab).toHaveTitle('About us');
  expect(await tab.evaluate(() => opener)).toBeNull();
});

test('the address that starts the app leaves the view, and a reload does not follow it again', async ({ page }) => {
  await enterCompany(page, 'acme', '/training/view/3?token=secret');
  await expect(page).toHaveURL(/\/$/);
  await page.reload();
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
  await expect(page).toHaveURL(/\/$/);
});
