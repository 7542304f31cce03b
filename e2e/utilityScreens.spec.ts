import { expect, test } from './journey';
import { enterCompany, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

test('a picture fits whole, the wheel enlarges it, and dragging moves it', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/109');
  await page.getByRole('tab', { name: 'Steps' }).click();
  await page.getByTestId('training_step_touchable').filter({ hasText: 'Chair' }).click();
  await page.frameLocator('iframe').getByRole('img').click();
  const picture = page.getByTestId('image-zoom').locator('img');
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

test('a page of another site stands under its title', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'Catalogue' }).click();
  await page.getByRole('button', { name: /udemy/i }).click();
  await expect(page.getByRole('heading', { name: 'udemy' })).toBeVisible();
  const content = page.getByTestId('web-view-page').frameLocator('iframe');
  await expect(content.getByRole('heading', { name: 'More courses' })).toBeVisible();
});

test('a link leads to a tab of its own, which cannot reach the app', async ({ page }) => {
  await enterCompany(page);
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'About Acme' }).click();
  const tab = await opened;
  await expect(tab).toHaveTitle('About Acme');
  expect(await tab.evaluate(() => opener)).toBeNull();
});

test('the address that starts the app leaves the view, and a reload does not follow it again', async ({ page }) => {
  await enterCompany(page, 'acme', '/training/view/3?token=secret');
  await expect(page).toHaveURL(/\/$/);
  await page.reload();
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
  await expect(page).toHaveURL(/\/$/);
});
