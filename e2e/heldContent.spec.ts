import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { openProfile, openSettings } from './settings';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const openCatalogue = (page: Page) => page.getByTestId('navbar_menu_item_CatalogStack').click();
const courses = (page: Page) => page.getByTestId('catalog_trainings_list_all_item');
const section = (page: Page, name: string) => page.getByTestId(`catalog_trainings_filters_dialog_${name}`);

async function openCatalogueFirst(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await openCatalogue(page);
}

async function scrollToEnd(page: Page): Promise<void> {
  await courses(page).first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('End of results')).toBeInViewport({ timeout: 500 });
  }).toPass();
}

test('what the app holds shows at once where nothing arrives, and stays where it is when news come', async ({
  page,
}) => {
  await openCatalogueFirst(page);
  await scrollToEnd(page);
  await page.goto('/');
  await expect(page.getByTestId('home-screen-container')).toBeVisible();

  const sendRequests = await holdCalls(page, /\/(mw|api-mobile)\//);
  await page.getByRole('button', { name: 'See more: Upcoming classroom sessions' }).click();
  await page
    .getByTestId(/^upcoming-sessions-main-view-item-\d+$/)
    .filter({ hasText: 'Theory' })
    .click();
  await expect(page.getByRole('button', { name: 'Unregister' })).toBeVisible();
  for (const isLast of [false, true]) {
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page.getByTestId('back-button')).toHaveCount(isLast ? 0 : 1);
  }
  await openProfile(page);
  await expect(page.getByTestId('profile-screen')).toBeVisible();

  await openCatalogue(page);
  // The banners above the courses go with the connection, and come back with it.
  await expect(page.getByTestId('offline-notice')).toBeVisible();
  await scrollToEnd(page);
  // The very end of the list would go down with the notice.
  await page.getByTestId('catalog_courses_list').evaluate((list) => list.scrollBy(0, -100));
  const course = courses(page).filter({ hasText: 'Learning to learn' });
  const readTop = async () => (await course.boundingBox())?.y ?? Number.NaN;
  let top = 0;
  // The list still corrects where rows stand that it has skipped.
  await expect(async () => {
    const former = top;
    top = await readTop();
    expect(top).toBe(former);
  }).toPass({ intervals: [500] });
  const news = page.waitForResponse(/\/catalog\/trainings\?/);
  sendRequests();
  await (await news).finished();
  await expect(page.getByRole('button', { name: 'Go to edflex catalog' })).toBeAttached();
  // Browsers scroll by whole pixels, and what came above it needn't be that high.
  expect(Math.abs((await readTop()) - top)).toBeLessThan(1);
});

test('after a start without a network everything is there once it returns', async ({ page, context }) => {
  const results = page.getByText('The results of your search for "fire"');
  await openCatalogueFirst(page);
  await page.getByPlaceholder('Search').fill('fire');
  await expect(results).toBeVisible();
  await cutNetwork(page);
  await page.goto('/');
  await openCatalogue(page);
  await expect(page.getByPlaceholder('Search')).toHaveValue('fire');
  await expect(results).toBeVisible();

  await context.setOffline(false);
  await page.getByTestId('catalog_screen_filter_button').click();
  await expect(section(page, 'categories')).toBeVisible();
  await expect(section(page, 'keywords')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByTestId('catalog_trainings_search_input_clear_text').click();
  await expect(page.getByRole('button', { name: 'Go to edflex catalog' })).toBeVisible();
  await openSettings(page);
  await expect(page.getByText('Manage cookies')).toBeVisible();
});
