import type { Locator, Page } from '@playwright/test';
import { downloadButton } from './downloadButton';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

const PHONE = { width: 390, height: 844 };
const TABLET = { width: 768, height: 1024 };
const TURNED_TABLET = { width: 1024, height: 768 };

test.use({ viewport: PHONE });

const openSteps = (page: Page, trainingId: number) => page.goto(`/training/view/${trainingId}/step/${trainingId}1`);

async function downloadFirstStep(page: Page): Promise<void> {
  const cloud = page.getByTestId('training_step_download_touchable').first();
  await cloud.click();
  await expect(cloud.locator('path')).toHaveCSS('fill', 'rgb(0, 200, 81)');
}

const openDownloads = async (page: Page) => {
  await page.getByTestId('navbar_menu_item_MyLearningNavigator').click();
  await page.getByTestId('my_learning_card_downloads_title').click();
};

const cards = (page: Page) => page.getByTestId('downloads_courses_screen_container').getByRole('button');

test('downloaded courses are found by their title, until the learner leaves', async ({ page, context }) => {
  await signInAndSkipTours(page);
  await openSteps(page, 160);
  await downloadFirstStep(page);
  await openSteps(page, 109);
  await downloadFirstStep(page);
  await page.goto('/');

  // On the home screen they come last, unless nothing else can be opened.
  const titles = page.getByTestId('home-screen-home-list').getByRole('heading');
  await expect(titles.last()).toHaveText('MY DOWNLOADS');
  await context.setOffline(true);
  await expect(titles.first()).toHaveText('MY DOWNLOADS');
  await context.setOffline(false);
  await expect(titles.last()).toHaveText('MY DOWNLOADS');

  await openDownloads(page);
  await expect(page.getByText('2 downloads')).toBeVisible();

  const search = async (text: string) => {
    await page.getByRole('button', { name: 'Filters' }).click();
    await page.getByPlaceholder('Search').fill(text);
    await page.getByRole('button', { name: 'Apply' }).click();
  };
  await search('under');
  await expect(page.getByText('1 result')).toBeVisible();
  await expect(cards(page)).toHaveText(['Underground1 step available offline']);
  await search('xyz');
  await expect(page.getByText('No result')).toBeVisible();
  await search('POST');
  await cards(page).click();
  await expect(page.getByTestId('item-heading-title')).toHaveText('Posture');
  await page.goBack();
  await expect(page.getByText('1 result')).toBeVisible();

  await page.getByRole('main').getByRole('button', { name: 'Back' }).click();
  await page.getByTestId('my_learning_card_downloads_title').click();
  await expect(page.getByText('2 downloads')).toBeVisible();

  await search('under');
  await expect(page.getByText('1 result')).toBeVisible();
  await context.setOffline(true);
  await page.getByTestId('navbar_menu_item_Home').click();
  await expect(page.getByTestId('home-downloads-list-item')).toHaveText([/^Underground/, /^Posture/]);
});

test('only companies with a library have two tabs', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openDownloads(page);
  await expect(page.getByText('You have no downloaded course')).toBeVisible();
  await page.getByRole('tab', { name: 'Resources' }).click();
  await expect(page.getByText('You have no downloaded resource')).toBeVisible();

  const setting = { company: 'acme', section: 'catalog', key: 'activated_resourcelibrary' };
  await platform.changeSetting({ ...setting, value: false });
  await page.goto('/');
  await openDownloads(page);
  await expect(page.getByText('You have no downloaded course')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Resources' })).toBeHidden();
});

async function getBox(part: Locator) {
  const box = await part.boundingBox();
  if (!box) throw new Error(`${part} is not in the page`);
  return box;
}

test.describe('on a tablet, in Arabic', () => {
  test.use({ viewport: TABLET });

  test('pictures stand at the right, and lie across the cards when it is turned', async ({ page, platform }) => {
    const asked = { method: 'GET', path: '/mw/mobiles/getCurrentUserLocale' };
    await platform.addFault({ ...asked, status: 200, body: '"ar-SA"', times: 99 });
    await signInAndSkipTours(page);
    await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
    await openSteps(page, 160);
    await downloadFirstStep(page);
    await page.goto('/');
    await openDownloads(page);
    const card = cards(page);
    const picture = card.locator('img');
    await expect(picture).toHaveCSS('width', '96px');
    expect((await getBox(picture)).x).toBeGreaterThan((await getBox(card.getByText('Underground'))).x);

    await page.setViewportSize(TURNED_TABLET);
    await expect(picture).toHaveCSS('height', '168px');
    const { width } = await getBox(card);
    expect((await getBox(picture)).width).toBe(width);
    expect(3 * width).toBeLessThan(TURNED_TABLET.width);
  });
});

test('what the platform no longer has goes from the device, and nothing else', async ({ page, platform }) => {
  const answer = (body?: object) =>
    platform.addFault({ method: 'GET', path: '/mw/steps/getStepsAvailable', status: 200, body });
  await signInAndSkipTours(page);
  await openSteps(page, 160);
  for (const name of ['Map', 'Announcement']) {
    const cloud = downloadButton(page, name);
    await cloud.click();
    await expect(cloud.locator('path')).toHaveCSS('fill', 'rgb(0, 200, 81)');
  }
  await page.goto('/');
  const reopen = async () => {
    await page.getByTestId('navbar_menu_item_Home').click();
    await openDownloads(page);
  };
  await answer();
  await openDownloads(page);
  await expect(cards(page)).toHaveText(['Underground2 steps available offline']);
  await answer([{ stepId: 1605, stepTitle: 'Announcement' }]);
  await reopen();
  await expect(cards(page)).toHaveText(['Underground1 step available offline']);
  await answer([]);
  await reopen();
  await expect(page.getByText('You have no downloaded course')).toBeVisible();
});
