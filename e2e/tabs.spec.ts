import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { expect, test } from './journey';
import { signIn, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const press = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click();

/** Of which tips and tours the platform has heard that the learner has seen them. Several are told of at once. */
async function findViewed(platform: ReturnType<typeof steer>) {
  const requests = await platform.requests();
  return requests.flatMap(({ body }) => /product_tour_\w+/.exec(JSON.stringify(body) ?? '') ?? []).sort();
}

test('a first visit begins with tours over the tabs and the home screen, the next one does not', async ({
  page,
  platform,
}) => {
  const follow = async (stops: string[]) => {
    for (const [index, name] of stops.entries()) {
      const tooltip = page.getByRole('dialog').getByTestId('tour-tooltip');
      await expect(tooltip).toContainText(`${index + 1}/${stops.length}`);
      await expect(tooltip).toContainText(name);
      await press(page, index < stops.length - 1 ? 'Next' : 'got it');
    }
  };
  await signIn(page);
  await expect(page.getByRole('heading', { name: 'Let’s take a quick tour' })).toBeVisible();
  await press(page, 'Start');
  await follow(['Home', 'Community', 'My Learning', 'Catalogue', 'Profile']);
  await follow(['Upcoming classroom sessions', 'My courses', 'My learning paths', 'My goals']);

  await expect
    .poll(() => findViewed(platform))
    .toEqual([
      'product_tour_dashboard_goal',
      'product_tour_dashboard_learning_path',
      'product_tour_dashboard_navbar',
      'product_tour_dashboard_training',
      'product_tour_dashboard_upcoming_session',
      'product_tour_my_downloads_main',
      'product_tour_my_notifications_main',
    ]);

  await page.reload();
  await expect(page.getByTestId('home-screen-container')).toBeVisible();
  await page.waitForTimeout(1000);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('who has known the app for long is told what is new', async ({ page, platform }) => {
  await page.route('**/getUserProfile?*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), firstAccess: '2022-05-01' } });
  });
  await signIn(page);
  await expect(page.getByRole('heading', { name: 'New notifications in the Community' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect
    .poll(() => findViewed(platform))
    .toEqual(['product_tour_my_downloads_main', 'product_tour_my_notifications_main']);
});

test('dots mark the tabs with something new', async ({ page }) => {
  await signInAndSkipTours(page);
  const news = page.getByRole('tab', { name: /, New$/ }).filter({ has: page.getByTestId('tab-dot') });
  await expect(news).toHaveText(['Home', 'Community', 'My Learning']);
});

test('a sheet that was left open on another tab does not take the way back', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'Catalogue' }).click();
  const card = page.getByTestId('catalog_trainings_list_all_item').filter({ hasText: 'Welcome to Acme' });
  await card.scrollIntoViewIfNeeded();
  await card.click({ delay: 900 });
  const sheet = page.getByRole('button', { name: 'Share by email' });
  await expect(sheet).toBeVisible();

  await page.getByRole('tab', { name: 'Home' }).click();
  const courses = page.getByTestId('home-trainings-list');
  await courses.getByRole('button', { name: 'Language lab' }).click();
  await expect(courses).toBeHidden();
  await page.goBack();
  await expect(courses).toBeVisible();
  await page.getByRole('tab', { name: 'Catalogue' }).click();
  await expect(sheet).toBeInViewport();
  await page.keyboard.press('Escape');
  await expect(sheet).not.toBeInViewport();
});

test('My Learning is back at its first page when the learner returns, other tabs are as they were', async ({
  page,
}) => {
  await signInAndSkipTours(page);
  const open = (name: string) => page.getByRole('tab', { name }).click();
  const row = page.getByTestId('home-list-boost-card-container');
  const courses = page.getByRole('button', { name: /^Courses/ });

  await row.scrollIntoViewIfNeeded();
  await open('My Learning');
  await courses.click();
  await expect(courses).toBeHidden();
  await open('Home');
  await expect(row).toBeInViewport();
  await open('My Learning');
  await expect(courses).toBeVisible();
});
