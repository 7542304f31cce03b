import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { chooseLanguage } from './settings';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const LISTS = 'component_catalog_training_list_horizontal';
const BANNERS = `${LISTS}_external_content`;
const NEW_COURSES = `${LISTS}_new_trainings`;

const countCalls = async (platform: ReturnType<typeof steer>) =>
  (await platform.requests()).filter(({ path }) => path === '/api-mobile/catalog/get-external-content').length;

const openCatalogue = (page: Page) => page.getByTestId('navbar_menu_item_CatalogStack').click();

test('banners lead to the catalogues of other providers, as long as the company has any', async ({
  page,
  platform,
}) => {
  await signInAndSkipTours(page);
  await openCatalogue(page);
  await page.getByRole('button', { name: 'Go to edflex catalog' }).click();
  await expect(page.getByRole('heading', { name: 'EDFLEX' })).toBeVisible();
  await expect(page.frameLocator('iframe').getByRole('heading')).toBeVisible();
  expect(await countCalls(platform)).toBe(1);

  for (const section of ['edflex', 'udemy']) {
    await platform.changeSetting({ company: 'acme', section, key: 'activated', value: false });
  }
  // The catalogue opens with what the app knows of the company by then.
  const isKnown = page.waitForResponse(/getCompanyInfos/);
  await page.goto('/');
  await (await isKnown).finished();
  await openCatalogue(page);
  await expect(page.getByTestId(NEW_COURSES).first()).toBeVisible();
  await expect(page.getByTestId(BANNERS)).toHaveCount(0);
  expect(await countCalls(platform)).toBe(1);
});

test('short lists begin where reading does, and nothing moves when their courses arrive', async ({ page }) => {
  await signInAndSkipTours(page);
  await chooseLanguage(page, 'العربية');
  await expect(page.getByTestId('home-screen-container')).toBeVisible();
  const sendRequest = await holdCalls(page, '**/api-mobile/catalog/new?*');
  await openCatalogue(page);

  const list = page.getByTestId(NEW_COURSES).first();
  for (const above of ['user_recommendations', 'recommended_trainings']) {
    await expect(page.getByTestId(`${LISTS}_${above}`).first()).toBeVisible();
  }
  const awaited = await page.getByTestId('catalog_strip_loader').first().boundingBox();
  sendRequest();
  await expect(list).toBeVisible();
  expect(await list.boundingBox()).toEqual(awaited);

  const [first, second] = await Promise.all(
    [0, 1].map((index) => list.getByTestId(NEW_COURSES).nth(index).boundingBox()),
  );
  expect([first?.x, second?.x]).toEqual([390 - 16 - 342, 390 - 16 - 342 - 10 - 342]);
});
