import type { Locator, Page } from '@playwright/test';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { signInAndSkipTours, signInForFirstTime } from './signIn';

const SHORT_LISTS = ['SELECTED FOR YOU', 'RECOMMENDED COURSES', 'NEW COURSES', 'FAVORITES', 'FOLLOWED BY MY GROUPS'];
const COURSES = '/api-mobile/catalog/trainings';
const SORT = 'sort=creationDate&order=desc';
const PHONE = { width: 390, height: 844 };

test.use({ viewport: PHONE, hasTouch: true });

const grid = (page: Page) => page.getByTestId('catalog_courses_list');
const cards = (page: Page) => page.getByTestId('catalog_trainings_list_all_item');
const card = (page: Page, title: string) => cards(page).filter({ hasText: title });
const favorites = (page: Page) => page.getByTestId('component_catalog_training_list_horizontal_favorites').first();

async function openCatalog(page: Page): Promise<void> {
  await page.getByTestId('navbar_menu_item_CatalogStack').click();
}

async function scrollToEnd(page: Page): Promise<void> {
  await grid(page).hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('End of results')).toBeInViewport({ timeout: 500 });
  }).toPass();
}

async function getBox(part: Locator) {
  const box = await part.boundingBox();
  if (!box) throw new Error(`${part} is not in the page`);
  return box;
}

const isFromCatalog = (path: string) => /^\/api-mobile\/(catalog|user\/recommendations)/.test(path);

test('the learner finds what was chosen for them above all that the company offers', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openCatalog(page);
  await expect(page.getByTestId('tab_view').getByRole('tab')).toHaveText(['Courses', 'Resources']);
  await expect(page.getByRole('heading')).toHaveText(['CATALOGUE', ...SHORT_LISTS, 'ALL COURSES']);
  await expect(cards(page).first()).toContainText('Welcome to Acme');

  await scrollToEnd(page);
  await card(page, 'Learning to learn').click();
  await expect(page.getByTestId('catalog-training-heading-title')).toHaveText('Learning to learn');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(card(page, 'Learning to learn')).toBeInViewport();
  const asked = (await platform.requests()).map(({ path }) => path).filter(isFromCatalog);
  expect(
    asked
      .slice(0, 6)
      .map((path) => path.replace(/\?.*/, ''))
      .sort(),
  ).toEqual([
    '/api-mobile/catalog/favorites',
    '/api-mobile/catalog/get-external-content',
    '/api-mobile/catalog/groups',
    '/api-mobile/catalog/new',
    '/api-mobile/catalog/recommended',
    '/api-mobile/user/recommendations',
  ]);
  // What they can be filtered by comes beside the first courses.
  expect(asked.slice(6, 8).sort()).toEqual(['/api-mobile/catalog/filter-options', `${COURSES}?page=1&limit=15`]);
  expect(asked.slice(8)).toEqual([`${COURSES}?page=2&${SORT}&limit=15`, `${COURSES}?page=3&${SORT}&limit=15`]);
});

test('the first visit comes with a tour, whose light falls on what it tells of', async ({ page }) => {
  await signInForFirstTime(page);
  const sendRequest = await holdCalls(page, `**${COURSES}?*`);
  await openCatalog(page);
  // Nobody is shown around among the courses while looking at something else.
  await page.getByRole('tab', { name: 'Resources' }).click();
  sendRequest();
  await expect(cards(page).first()).toBeAttached();
  await page.getByRole('tab', { name: 'Courses' }).click();
  for (const [title, lit] of [
    ['Filter your search', page.getByTestId('catalog_screen_filter_button')],
    ['Course list', page.getByRole('heading', { name: 'RECOMMENDED COURSES' })],
    ['Course list', page.getByRole('heading', { name: 'NEW COURSES' })],
    ['Course list', page.getByRole('heading', { name: 'FOLLOWED BY MY GROUPS' })],
    ['Your favorites', page.getByRole('heading', { name: 'FAVORITES', exact: true })],
    ['Action menu', card(page, 'Welcome to Acme')],
  ] as const) {
    await expect(page.getByTestId('tour-tooltip')).toContainText(title);
    await expect(lit).toBeInViewport({ ratio: 1 });
    await expect(page.getByTestId('tour-main-button')).toBeInViewport({ ratio: 1 });
    await page.getByTestId('tour-main-button').click();
  }
  await expect(page.getByTestId('tour-tooltip')).toBeHidden();
  await expect(page.getByTestId('catalog_trainings_search_input')).toBeInViewport();

  await page.goto('/');
  await openCatalog(page);
  await expect(cards(page).first()).toBeVisible();
  await expect(page.getByTestId('tour-tooltip')).toBeHidden();
});

test('a search takes the place of the short lists until its field is empty', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openCatalog(page);
  const countRequests = async () => (await platform.requests()).filter(({ path }) => path.startsWith(COURSES)).length;
  // What the list has drawn there is not enough for the results.
  await scrollToEnd(page);
  await page.mouse.wheel(0, -30_000);
  const search = page.getByPlaceholder('Search');
  await search.pressSequentially('safety');
  await expect(page.getByText('The results of your search for "safety"')).toBeVisible();
  await expect(page.getByRole('status').getByText('3 results')).toBeVisible();
  await expect(cards(page)).toHaveCount(3);
  await expect(page.getByRole('heading')).toHaveText(['CATALOGUE', 'ALL COURSES']);
  expect(await countRequests()).toBe(4);

  // The answer to what was typed first comes while the learner goes on.
  await platform.addFault({ method: 'GET', path: COURSES, delay: 300 });
  const isAsked = page.waitForRequest(/search=welc&/);
  const isAnswered = page.getByText('The results of your search for "welc"').waitFor();
  await search.fill('welc');
  await isAsked;
  await search.fill('welcome');
  await isAnswered;
  await expect(search).toHaveValue('welcome');
  await expect(page.getByText('The results of your search for "welcome"')).toBeVisible();

  await page.getByTestId('catalog_trainings_search_input_clear_text').click();
  await expect(page.getByRole('heading')).toHaveText(['CATALOGUE', ...SHORT_LISTS, 'ALL COURSES']);
});

test('whoever holds a course can mark it, and sees when that has failed', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openCatalog(page);
  const hold = async (title: string, withKeys = false) => {
    await card(page, title).scrollIntoViewIfNeeded();
    if (withKeys) await card(page, title).getByRole('button', { name: title }).press('Shift+F10');
    else await card(page, title).click({ delay: 900 });
    await expect(page.getByTestId(/^sheet-action-\d$/)).toHaveText([
      'Add to favourites',
      'Share by email',
      'Share in the community',
    ]);
  };
  const heart = (title: string) => card(page, title).getByRole('button', { name: 'Remove from favourites' });

  await hold('Welcome to Acme');
  await page.getByTestId('sheet-action-0').click();
  await expect(heart('Welcome to Acme')).toBeVisible();
  await expect(
    favorites(page)
      .getByTestId(/-title$/)
      .first(),
  ).toHaveText('Welcome to Acme');
  // The second press does not open the course.
  await heart('Welcome to Acme').dblclick();
  await expect(heart('Welcome to Acme')).toBeHidden();

  await platform.addFault({ method: 'POST', path: '/api-mobile/catalog/add-favorite-training/2', status: 500 });
  await hold('Fire safety at work', true);
  await page.getByTestId('sheet-action-0').click();
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
  await expect(heart('Fire safety at work')).toBeHidden();
});

test('a catalogue that could not be loaded can be asked for again', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  for (const path of ['/api-mobile/catalog/new', COURSES]) {
    await platform.addFault({ method: 'GET', path, status: 500 });
  }
  await openCatalog(page);
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
  await expect(page.getByTestId('catalog_screen_filter_button')).toBeHidden();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByRole('heading', { name: 'NEW COURSES' })).toBeVisible();
  await expect(card(page, 'Welcome to Acme')).toBeAttached();

  await platform.addFault({ method: 'GET', path: COURSES, status: 500 });
  await page.goto('/catalog/all?search=safety');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('The results of your search for "safety"')).toBeVisible();
});

test('a device that is turned keeps what was typed, and the courses in view', async ({ page }) => {
  const turned = { width: PHONE.height, height: PHONE.width };
  await signInAndSkipTours(page);
  await openCatalog(page);
  await page.getByPlaceholder('Search').fill('weld');
  await page.setViewportSize(turned);
  await expect(page.getByPlaceholder('Search')).toBeFocused();
  await page.keyboard.type('ing');
  await expect(page.getByText('The results of your search for "welding"')).toBeVisible();

  await page.getByPlaceholder('Search').fill(' ');
  await expect(page.getByRole('heading', { name: 'NEW COURSES' })).toBeVisible();
  await page.setViewportSize(PHONE);
  await scrollToEnd(page);
  const first = card(page, 'Welding, part one');
  await expect(async () => {
    await page.mouse.wheel(0, -300);
    await expect(first).toBeInViewport({ timeout: 200 });
  }).toPass();
  await first.evaluate((element) => element.scrollIntoView());
  // The list hears of this jump with the next frame. Turned before that, it would keep its former place.
  await expect(first).toBeInViewport({ ratio: 0.9 });
  await page.setViewportSize(turned);
  await expect(first).toBeInViewport({ ratio: 0.9 });
});

test('the company decides what the catalogue has', async ({ page, platform }) => {
  const change = (key: string) => platform.changeSetting({ company: 'acme', section: 'catalog', key, value: false });
  await change('activated_recents');
  await signInAndSkipTours(page);
  await openCatalog(page);
  await expect(page.getByRole('heading', { name: 'FAVORITES' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'NEW COURSES' })).toBeHidden();
  const asked = (await platform.requests()).map(({ path }) => path).filter(isFromCatalog);
  expect(asked.join()).toContain('/catalog/favorites');
  expect(asked.join()).not.toContain('/catalog/new');

  await change('activated_catalog');
  // The catalogue opens with what the app knows of the company by then.
  const isKnown = page.waitForResponse(/getCompanyInfos/);
  await page.goto('/');
  await (await isKnown).finished();
  await openCatalog(page);
  await expect(page.getByRole('heading').first()).toHaveText('RESOURCES');
  await expect(page.getByTestId('catalog_resources_tab_view')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Courses' })).toBeHidden();
});

test('without a network the learner sees what they saw before, or waits for the network', async ({
  page,
  context,
  platform,
}) => {
  await signInAndSkipTours(page);
  await page.goto('/catalog/resources');
  await expect(page.getByTestId('catalog_resources_tab_view')).toBeVisible();
  await context.setOffline(true);
  await page.getByRole('tab', { name: 'Courses' }).click();
  await expect(page.getByTestId('catalog_trainings_list_empty_content')).toHaveText('No internet connection');
  // With the courses it is the last that is asked for.
  const options = page.waitForResponse(/\/filter-options$/);
  await context.setOffline(false);
  await options;
  await expect(cards(page).first()).toBeAttached();

  const countRequests = async () => (await platform.requests()).filter(({ path }) => isFromCatalog(path)).length;
  const count = await countRequests();
  await context.setOffline(true);
  await expect(page.getByTestId('catalog_screen_filter_button')).toBeHidden();
  await expect(page.getByRole('heading')).toHaveText(['CATALOGUE', ...SHORT_LISTS, 'ALL COURSES']);
  await expect(card(page, 'Welcome to Acme')).toBeAttached();
  await context.setOffline(false);
  await expect(page.getByTestId('catalog_screen_filter_button')).toBeVisible();
  expect(await countRequests()).toBe(count);

  await context.setOffline(true);
  await expect(page.getByTestId('catalog_screen_filter_button')).toBeHidden();
  await page.getByPlaceholder('Search').fill('safety');
  // Until the search would have begun.
  await page.waitForTimeout(1000);
  await context.setOffline(false);
  await expect(page.getByText('The results of your search for "safety"')).toBeVisible();
});

/** How many cards stand beside the first one. */
async function countColumns(page: Page): Promise<number> {
  await cards(page).first().scrollIntoViewIfNeeded();
  const boxes = await Promise.all((await cards(page).all()).map(getBox));
  return boxes.filter(({ y }) => y === boxes[0]?.y).length;
}

for (const [name, viewport, columns] of [
  ['a tablet', { width: 820, height: 1180 }, 2],
  ['a turned tablet', { width: 1180, height: 820 }, 3],
  ['a turned phone', { width: 844, height: 390 }, 2],
] as const) {
  test.describe(`on ${name}, in Arabic`, () => {
    test.use({ viewport });

    test(`the whole catalogue has ${columns} columns, and lists begin at the right`, async ({ page, platform }) => {
      const asked = { method: 'GET', path: '/mw/mobiles/getCurrentUserLocale' };
      await platform.addFault({ ...asked, status: 200, body: '"ar-SA"', times: 99 });
      await signInAndSkipTours(page);
      await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
      await openCatalog(page);
      await expect.poll(() => countColumns(page)).toBe(columns);
      const first = await getBox(favorites(page).getByRole('button', { name: 'Leading your first team' }));
      expect(viewport.width - first.x - first.width).toBeLessThan(40);
    });
  });
}
