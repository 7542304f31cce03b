import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { openRoute, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const chosenTab = (page: Page) => page.getByRole('tab', { selected: true });

test('every route opens without an error, and the browser leads back', async ({ page }) => {
  // So many pages take their time.
  test.setTimeout(180_000);
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));

  await signInAndSkipTours(page);
  await page.getByTestId('home-screen-header_notifications-badge').click();
  const list = page.getByTestId('plain-page-Notifications');
  const rows = list.getByTestId(/^route-/);
  await expect(rows).toHaveCount(56);
  // Back would close the tips of the first text and the first questions, and not their pages.
  for (const name of ['Step', 'EvaluationQuestions']) {
    await list.getByRole('button', { name, exact: true }).click();
    await page.getByRole('button', { name: 'Got it' }).click();
    await page.goBack();
  }
  // Without a download that list leads back here at once.
  for (const row of await rows.filter({ hasNotText: /^StepsList$/ }).all()) {
    await row.click();
    await expect(list, (await row.textContent()) ?? '').toBeHidden();
    await page.goBack();
    await expect(list).toBeVisible();
  }
  expect(errors).toEqual([]);
});

test("the browser's Back leads through the tabs and out of the app, also after a reload", async ({ page }) => {
  await page.goto('about:blank');
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  const courses = page.getByRole('button', { name: /^Courses/ });
  await courses.click();
  await expect(courses).toBeHidden();

  await page.goBack();
  await expect(courses).toBeVisible();
  await expect(page).toHaveTitle('My Learning');
  await page.goBack();
  await expect(chosenTab(page)).toHaveText('Home');

  // Two quick presses lead as far as two slow ones.
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await courses.click();
  await expect(courses).toBeHidden();
  await page.goBack();
  await page.goBack();
  await expect(chosenTab(page)).toHaveText('Home');

  await openRoute(page, 'Terms');
  await expect(page).toHaveTitle('Terms of use');
  await page.reload();
  await expect(chosenTab(page)).toHaveText('Home');
  await expect.poll(() => page.evaluate(() => history.state?.step ?? 0)).toBe(0);
  await page.goBack();
  expect(page.url()).toBe('about:blank');
});

test('what covers the app keeps Back to itself', async ({ page }) => {
  await signInAndSkipTours(page);
  await openRoute(page, 'Terms');
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error('x');
    });
  });
  const alert = page.getByRole('alertdialog');
  await expect(alert).toBeVisible();
  await page.goBack();
  await expect.poll(() => page.evaluate(() => history.state?.step)).toBe(2);
  await expect(alert).toBeVisible();
  await expect(page).toHaveTitle('Terms of use');
});

test('a session of the learner is counted once', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  const count = async () => {
    const requests = await platform.requests();
    return requests.filter(({ body }) => JSON.stringify(body)?.includes('learner_session')).length;
  };
  await expect.poll(count).toBe(1);
  await page.getByRole('tab', { name: 'Catalogue' }).click();
  await page.reload();
  await expect(chosenTab(page)).toHaveText('Home');
  await expect.poll(count).toBe(2);
});

test.describe('while the code of a screen cannot be fetched', () => {
  test.use({ serviceWorkers: 'block' });

  test('its route says so, and tries again', async ({ page }) => {
    await signInAndSkipTours(page);
    await page.route(/\/SettingsScreen-/, (route) => route.abort());
    await openRoute(page, 'Settings');
    const failure = page.getByTestId('no-connection-page');
    await expect(failure).toContainText('No internet connection');

    await page.unroute(/\/SettingsScreen-/);
    await failure.getByRole('button', { name: 'Retry' }).click();
    await expect(page.getByTestId('settings-screen')).toBeVisible();
  });
});
