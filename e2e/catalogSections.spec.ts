import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

const LISTS = '/api-mobile/catalog';
const SORT = 'sort=creationDate&order=desc';

test.use({ viewport: { width: 390, height: 844 } });

const cards = (page: Page) => page.getByTestId('catalog_section_screen_item');
const tip = (page: Page) => page.getByText('Long-press on the course card to view the possible actions.');
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const openCatalog = (page: Page) => page.getByRole('tab', { name: 'Catalogue' }).click();

const openList = (page: Page, name: string) =>
  page
    .getByTestId(`component_catalog_training_list_horizontal_${name}`)
    .getByTestId('catalog_training_list_horizontal_see_more_button')
    .click();

test.beforeEach(({ page }) => signInAndSkipTours(page));

test('a short list has a page with all of its courses, a search and a tip that can be closed', async ({
  page,
  platform,
}) => {
  await openCatalog(page);
  await openList(page, 'new_trainings');
  await expect(page.getByRole('heading')).toHaveText('NEW COURSES');
  await expect(page.getByText('20 courses')).toBeVisible();

  await cards(page).first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('End of results')).toBeInViewport({ timeout: 500 });
  }).toPass();
  await expect(cards(page).last()).toContainText('Budgets for beginners');
  const asked = (await platform.requests()).map(({ path }) => path).filter((path) => path.endsWith('limit=15'));
  expect(asked.slice(1)).toEqual([`${LISTS}/new?page=1&limit=15`, `${LISTS}/new?page=2&${SORT}&limit=15`]);

  await page.mouse.wheel(0, -9000);
  await cards(page).filter({ hasText: 'Welcome to Acme' }).click({ delay: 800 });
  await page.getByText('Add to favourites').click();
  await expect(
    cards(page)
      .first()
      .getByTestId(/favorite/),
  ).toBeVisible();
  await tip(page).locator('..').getByRole('button').click();

  const search = page.getByRole('textbox', { name: 'Search' });
  await search.pressSequentially('zzz');
  await expect(page.getByText('No result', { exact: true })).toBeVisible();
  await expect(page.getByText('The catalogue is empty')).toHaveCount(0);
  await expect(search).toBeFocused();

  await page.reload();
  await openCatalog(page);
  await openList(page, 'my_groups_trainings');
  await expect(cards(page)).toHaveCount(3);
  await expect(tip(page)).toHaveCount(0);
});

test('a link opens a list above the catalogue, and failures lose neither its order nor a search', async ({
  page,
  platform,
}) => {
  // Once for the short list.
  await platform.addFault({ method: 'GET', path: `${LISTS}/groups`, status: 500, times: 2 });
  await page.goto('/catalog/group?sort=name');
  await press(page, 'Retry');
  await expect(page.getByRole('heading')).toHaveText('FOLLOWED BY MY GROUPS');
  await expect(cards(page)).toHaveText([/^Lifting without back pain/, /^First aid/, /^Bandages and burns/]);

  await platform.addFault({ method: 'GET', path: `${LISTS}/groups`, status: 500 });
  await page.getByRole('textbox', { name: 'Search' }).fill('aid');
  await press(page, 'Retry');
  await expect(page.getByText('The results of your search for "aid"')).toBeVisible();
  await expect(cards(page)).toHaveText([/^First aid/]);

  await press(page, 'Back');
  await expect(page.getByRole('tab', { name: 'Courses' })).toBeVisible();
});

test('a list that was opened without a network loads as soon as there is one', async ({ page, context }) => {
  await openCatalog(page);
  await openList(page, 'new_trainings');
  await press(page, 'Back');

  await context.setOffline(true);
  await openList(page, 'my_groups_trainings');
  await expect(page.getByTestId('catalog_courses_list').getByText('No internet connection')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByTestId('catalog_section_list_screen_myGroupsTrainings').getByText('3 courses')).toBeVisible();
});
