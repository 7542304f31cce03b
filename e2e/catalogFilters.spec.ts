import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const DAY = 24 * 60 * 60 * 1000;

const openFilters = (page: Page) => page.getByTestId('catalog_screen_filter_button').click();
const apply = (page: Page) => page.getByRole('button', { name: 'Apply' }).click();
const reset = (page: Page) => page.getByText('RESET FILTERS').click();
const section = (page: Page, name: string) => page.getByTestId(`catalog_trainings_filters_dialog_${name}`);

const readLastList = async (platform: ReturnType<typeof steer>) =>
  (await platform.requests())
    .map(({ path }) => decodeURIComponent(path))
    .findLast((path) => path.includes('/catalog/trainings?'));

test.beforeEach(async ({ page }) => {
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'Catalogue' }).click();
});

test('what is chosen counts once it is applied, and until it is reset', async ({ page, platform }) => {
  const health = page.getByRole('radio', { name: 'Health' });
  const accidents = page.getByRole('radio', { name: 'Preventing accidents (3)' });
  const writing = section(page, 'keywords').getByRole('checkbox', { name: 'Writing' });

  await openFilters(page);
  await expect(section(page, 'followed_by_groups').getByRole('checkbox')).toHaveCount(5);
  await expect(page.getByRole('button', { name: 'See all 12 groups' })).toBeVisible();
  await section(page, 'categories').getByRole('button', { name: 'Health' }).click();
  await accidents.click();
  // Whoever presses twice does not reach the tab that lies beneath.
  await page.getByRole('button', { name: 'Apply' }).dblclick();
  await expect(page.getByText('3 results')).toBeVisible();
  expect(await readLastList(platform)).toMatch(
    /\?page=1&sort=creationDate&order=desc&catalogTrainingCategories\[category\]=1&catalogTrainingCategories\[subCategory\]=12&limit=15$/,
  );

  await openFilters(page);
  await section(page, 'keywords').getByRole('button', { name: 'Keywords' }).click();
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('dropdown_list')).toHaveCount(0);
  await page.keyboard.press('Enter');
  await writing.click();
  // The touch that closes the list is also the one that chooses.
  await page.getByRole('radio', { name: 'Words' }).click();
  await expect(page.getByTestId('dropdown_list')).toHaveCount(0);
  await expect(page.getByRole('radio', { name: 'Words' })).toBeChecked();
  await expect(writing).toBeChecked();
  await page.getByRole('button', { name: 'Close' }).click();

  await openFilters(page);
  await expect(health).toBeChecked();
  await expect(writing).toHaveCount(0);
  await reset(page);
  await apply(page);
  await expect(page.getByText('RECOMMENDED COURSES')).toBeVisible();
});

test('where a list has made room for itself, nothing moves under the finger as it closes', async ({
  page,
  platform,
}) => {
  const settings = ['filtertrainingtype', 'filtersessiondateandlocation'];
  for (const key of settings) await platform.changeSetting({ company: 'acme', section: 'catalog', key, value: false });
  const toOption = (label: string, value: number) => ({ value, label });
  const availableCategories = ['Health', 'Words', 'Office', 'Leading', 'Crafts'].map((name, id) => ({
    category: { id: id + 1, name },
    subCategories: [],
  }));
  const body = { availableCategories, keywords: [toOption('A', 1)], skills: [...'ABCDEFGHIJ'].map(toOption) };
  await platform.addFault({ method: 'GET', path: '/api-mobile/catalog/filter-options', status: 200, body, times: 9 });
  await page.reload();
  await page.getByRole('tab', { name: 'Catalogue' }).click();
  await openFilters(page);
  const skills = section(page, 'skills').getByRole('button', { name: 'Skills' });
  const crafts = page.getByRole('radio', { name: 'Crafts' });
  for (const closer of [skills, crafts]) {
    await skills.click();
    await expect(page.getByTestId('dropdown_list')).toBeVisible();
    const place = await crafts.boundingBox();
    await closer.click();
    await expect(page.getByTestId('dropdown_list')).toHaveCount(0);
    expect(await crafts.boundingBox()).toEqual(place);
  }
  await expect(crafts).toBeChecked();
});

test('courses are found by the day and the place of their sessions, and by what the learner has', async ({ page }) => {
  const inAWeek = new Date(Date.now() + 7 * DAY);
  const from = page.getByTestId('date_range_filter_from_date_picker');
  const to = page.getByTestId('date_range_filter_to_date_picker');

  await openFilters(page);
  await from.click();
  await page.getByTestId('date_dialog_input').fill(inAWeek.toLocaleDateString('sv'));
  await page.getByTestId('date_dialog_ok').click();
  await expect(to).toHaveText((await from.textContent()) ?? '');
  await apply(page);
  await expect(page.getByText('6 results')).toBeVisible();

  await openFilters(page);
  await section(page, 'session_locations').getByRole('button', { name: 'Location' }).click();
  await page.getByRole('checkbox', { name: 'Porto' }).click();
  await apply(page);
  await expect(page.getByText('3 results')).toBeVisible();

  await openFilters(page);
  await reset(page);
  await page.getByRole('checkbox', { name: "Display only courses I'm not registered to" }).click();
  await apply(page);
  await expect(page.getByText('38 results')).toBeVisible();
});

test('a search that is on its way counts beside the filters', async ({ page, platform }) => {
  const list = { method: 'GET', path: '/api-mobile/catalog/trainings' };
  const search = page.getByPlaceholder('Search');
  await expect(page.getByText('RECOMMENDED COURSES')).toBeVisible();
  await platform.addFault({ ...list, delay: 60_000 });
  await search.fill('safe');
  await expect.poll(() => readLastList(platform)).toContain('search=safe');
  await openFilters(page);
  await page.getByRole('checkbox', { name: "Display only courses I'm not registered to" }).click();
  await apply(page);
  await expect(page.getByText(/^\d+ results?$/)).toBeVisible();
  await expect(search).toHaveValue('safe');
  expect(await readLastList(platform)).toMatch(/search=safe&.*notRegisteredTo=true/);
});
