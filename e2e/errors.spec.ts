import type { Page } from '@playwright/test';
import { expect, test } from './journey';

const PHONE = { width: 360, height: 740 };

async function openError(page: Page, button = 'Something is wrong') {
  await page.goto('/specimens/errors');
  await page.getByRole('button', { name: button }).click();
}

const getPicture = (page: Page) => page.locator('svg[viewBox="0 0 278 220"]');

for (const [device, viewport, size] of [
  ['phone', PHONE, { width: 264, height: 209 }],
  ['tablet', { width: 820, height: 1180 }, { width: 440, height: 352 }],
] as const) {
  test(`the error page of a ${device} leads home`, async ({ page }) => {
    await page.setViewportSize(viewport);
    await openError(page);
    await expect(page.getByText('That content cannot be accessed')).toBeVisible();
    expect(await getPicture(page).boundingBox()).toMatchObject(size);

    const home = page.getByRole('button', { name: 'Home' });
    await expect(home).toHaveText('HOME');
    await home.click();
    await expect(page.getByTestId('routes')).toHaveText('Main');
  });
}

test('the error page leads back where its caller says so', async ({ page }) => {
  await openError(page, 'Nothing to sign');
  await expect(page.getByRole('heading', { name: 'Inaccessible link' })).toBeVisible();
  const back = page.getByRole('button', { name: 'Back' });
  await expect(back).toHaveText('BACK');
  await back.click();
  await expect(page.getByTestId('routes')).toHaveText('Main');
});

test('the picture gives way when the phone is turned', async ({ page }) => {
  await page.setViewportSize(PHONE);
  await openError(page);
  await page.setViewportSize({ width: 740, height: 360 });
  await expect(page.getByRole('heading')).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('button', { name: 'Home' })).toBeInViewport({ ratio: 1 });
});

test.describe('without a network', () => {
  test.use({ serviceWorkers: 'block' });

  test('the error page has its picture', async ({ page, context }) => {
    const picture = page.waitForResponse(/ErrorPageIllustration/);
    await page.goto('/specimens/errors');
    await (await picture).finished();
    const button = page.getByRole('button', { name: 'Something is wrong' });
    await expect(button).toBeVisible();
    await context.setOffline(true);
    await button.click();
    await expect(getPicture(page)).toBeVisible();
  });
});
