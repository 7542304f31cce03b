import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const PATHS = { method: 'GET', path: '/mw/paths/getMyPathtrainings' };

const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
const openPaths = async (page: Page) => {
  await openTab(page, 'My Learning');
  await page.getByRole('button', { name: /Learning ?Paths/ }).click();
};
const selectedTab = (page: Page, name: string) => page.getByRole('tab', { name, selected: true });

test('a path leads to its courses, and is up to date when the learner comes back', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openPaths(page);
  await expect(selectedTab(page, 'Ongoing')).toBeVisible();
  await page.getByRole('button', { name: 'Safety' }).click();
  await page.getByRole('button', { name: 'Hygiene' }).click();
  await expect(selectedTab(page, 'Results')).toBeVisible();

  const countRequests = async () => (await platform.requests()).filter(({ path }) => path.endsWith('pathId=12')).length;
  expect(await countRequests()).toBe(1);
  await platform.addFault({ ...PATHS, delay: 60_000 });
  await page.goBack();
  await expect(page.getByRole('heading', { name: '3 COURSES' })).toBeVisible();
  await expect.poll(countRequests).toBe(2);

  await page.getByRole('button', { name: 'First aid' }).click();
  await expect(selectedTab(page, 'Steps')).toBeVisible();
});

test('of many paths, the one that was opened is still in view afterwards', async ({ page, platform }) => {
  await platform.reset('large');
  await signInAndSkipTours(page);
  await openPaths(page);
  const path = page.getByRole('button', { name: 'Path 40' });
  await page.getByTestId('learning-paths-screen-list').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 500);
    await expect(path).toBeInViewport({ timeout: 200 });
  }).toPass();
  await path.click();
  await expect(page.getByRole('heading', { name: '4 COURSES' })).toBeVisible();
  await page.goBack();
  await expect(path).toBeInViewport();
  // Nor does an answer that comes later take it away.
  await page.waitForTimeout(1000);
  await expect(path).toBeInViewport();
});

test('a search moves to the tab that has results, and holds for the others', async ({ page }) => {
  const openFilters = () => page.getByRole('button', { name: 'Filters' }).click();
  const search = page.getByPlaceholder('Search');
  const apply = page.getByRole('button', { name: 'Apply' });
  await signInAndSkipTours(page);
  await openPaths(page);
  await openTab(page, 'Not started');
  await expect(page.getByText('You have no path in this tab')).toBeVisible();

  await openFilters();
  await search.fill('safety');
  await apply.click();
  await expect(selectedTab(page, 'Ongoing')).toBeVisible();
  await expect(page.getByTestId('path_training_card')).toHaveText(/^Safety/);
  await openTab(page, 'Finished');
  await expect(page.getByText('No result').last()).toBeInViewport();

  await openFilters();
  await search.fill('zzz');
  await page.getByRole('button', { name: 'Close' }).click();
  await openFilters();
  await expect(search).toHaveValue('safety');
  await page.getByRole('button', { name: 'RESET FILTERS' }).click();
  await expect(search).toHaveValue('');
  await apply.click();
  await expect(page.getByRole('button', { name: 'Management' })).toBeInViewport();
});

test('a list that failed is asked for again, and is there without a network', async ({ page, context, platform }) => {
  // Home asks for them, too.
  await Promise.all([page.waitForResponse(/getMyPathtrainings/), signInAndSkipTours(page)]);
  await platform.addFault({ ...PATHS, status: 500 });
  await openPaths(page);
  await page.getByRole('button', { name: 'Retry' }).click();
  const card = page.getByRole('button', { name: 'Safety' });
  await expect(card).toBeVisible();

  await context.setOffline(true);
  await expect(page.getByText('No internet connection')).toBeVisible();
  await page.goBack();
  await expect(card).toBeHidden();
  await openPaths(page);
  await card.click();
  await expect(page.getByTestId('learning-path-detail-screen-missing')).toContainText('No internet connection');
  await context.setOffline(false);
  await expect(page.getByRole('button', { name: 'Hygiene' })).toBeVisible();
});
