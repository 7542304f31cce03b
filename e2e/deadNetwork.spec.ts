import type { Page } from '@playwright/test';
import { lessonOf, offlinePackage } from './cranes';
import { waitUntilKept } from './cutNetwork';
import { downloadButton } from './downloadButton';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { expectToPlay } from './playing';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const openStep = (page: Page, name: string) =>
  page.getByTestId('training_step_touchable').filter({ hasText: name }).click();

test('a connection that carries nothing is none, until something arrives again', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/160/step/1601');
  for (const name of ['Ride', 'Safety']) {
    const cloud = downloadButton(page, name);
    await cloud.click();
    await expect(cloud.locator('path')).toHaveCSS('fill', 'rgb(0, 200, 81)');
  }

  const release = await holdCalls(page.context(), '**');
  await openStep(page, 'Ride');
  const notice = page.getByText('No internet connection');
  await expect(notice).toBeVisible();
  // The film was opened before anybody knew.
  await expectToPlay(page.locator('video'));
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await openStep(page, 'Safety');
  await expect(lessonOf(offlinePackage(page)).getByRole('heading', { name: 'Begin and end' })).toBeVisible();

  release();
  await expect(notice).toBeHidden({ timeout: 35_000 });
});

test('a course that is not held says that nothing arrives, and comes by itself', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.getByTestId('navbar_menu_item_CatalogStack').click();
  const course = page.getByTestId('catalog_courses_list').getByRole('button', { name: 'First aid', exact: true });
  await expect(course.first()).toBeVisible();

  const release = await holdCalls(page.context(), '**');
  await course.first().click();
  const failure = page.getByTestId('catalog-training-offline');
  await expect(failure).toContainText('No internet connection');
  await failure.getByRole('button', { name: 'Retry' }).click();
  await expect(failure).toBeVisible();
  release();
  await expect(page.getByText('Two days, after which you can help others.')).toBeVisible({ timeout: 35_000 });
});

test('whoever opens a course for the first time can go back at once, and hears why nothing comes', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await press(/Learning ?Paths/);
  await press('Safety');
  const course = page.getByRole('button', { name: 'Hygiene' });
  await expect(course).toBeVisible();
  await waitUntilKept(page);

  await holdCalls(page.context(), '**');
  await course.click();
  await expect(course).toBeHidden();
  // Half a minute later another one would stand in the middle.
  await page.getByRole('button', { name: 'Back' }).and(page.getByTestId('back-button')).click();
  await course.click();
  const notice = page.getByTestId('training-notice');
  await expect(notice).toContainText('come back when you are online');
  await notice.getByRole('button', { name: 'Back' }).click();
  await expect(course).toBeVisible();
});
