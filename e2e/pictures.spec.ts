import type { Locator } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 }, missingFiles: /\/missing\.png$/ });

const measure = async (picture: Locator) => {
  const box = await picture.boundingBox();
  return box && [Math.floor(box.width), Math.floor(box.height)];
};

test('an adjusted picture has its own proportions within the width it may take', async ({ page }) => {
  await page.goto('/specimens/pictures');
  await expect.poll(() => measure(page.getByTestId('adjusted'))).toEqual([299, 199]);
  await expect.poll(() => measure(page.getByTestId('limited'))).toEqual([150, 100]);
});

test('a missing picture is asked for three times more, then its placeholder stays alone', async ({ page }) => {
  await page.goto('/specimens/pictures');
  const button = page.getByTestId('missing').getByTestId('image-reload-button');
  for (let retry = 1; retry <= 3; retry += 1) {
    const answer = page.waitForResponse('**/missing.png');
    await button.click();
    expect((await answer).status()).toBe(404);
  }
  await expect(page.getByTestId('missing').locator('svg')).toBeVisible();
  await expect(button).toBeHidden();

  // Without a size there is no picture either.
  await expect(page.getByTestId('missing-adjusted').locator('svg')).toBeVisible();
});

test('a retry and another address both bring a good picture', async ({ page, platform }) => {
  await platform.addFault({ method: 'GET', path: '/pictures/acme/course-safety.png', status: 500 });
  await page.goto('/specimens/pictures');
  await page.getByTestId('second-chance').getByRole('button').click();
  await expect(page.getByRole('img', { name: 'Safety at work' })).toBeVisible();

  const replaced = page.getByTestId('replaced');
  await expect(replaced.locator('svg')).toBeVisible();
  await page.getByRole('button', { name: 'Another address' }).click();
  await expect(replaced.getByRole('img', { name: 'A course' })).toBeVisible();
});

test('a loader covers a slow picture until it is there, and a press reaches it', async ({ page, platform }) => {
  await platform.addFault({ method: 'GET', path: '/pictures/acme/course-workshop.png', delay: 3000 });
  await page.goto('/specimens/pictures');
  const picture = page.getByRole('button', { name: 'A workshop' });
  await expect(picture.getByRole('progressbar')).toBeVisible();
  await expect(picture.getByRole('progressbar')).toBeHidden();
  await picture.click();
  await expect(page.getByText('Presses: 1')).toBeVisible();
});

test("the app's own pictures count as having no address", async ({ page }) => {
  await page.goto('/specimens/pictures');
  await expect(page.getByRole('img', { name: 'The guide' })).toBeVisible();
  await expect(page.getByTestId('only-icon').locator('svg')).toBeVisible();
});
