import type { Locator, Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { expectToPlay } from './playing';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

async function openLibrary(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await page.goto('/catalog/resources');
}

const row = (page: Page, title: string) =>
  page.getByTestId('catalog_resource_item_container').filter({ hasText: title, visible: true });
const open = (page: Page, title: string) => row(page, title).getByRole('button').first().click();
const goBack = (page: Page) => page.getByRole('button', { name: 'Back', exact: true }).click();
const headings = (page: Page) => page.getByRole('heading').filter({ visible: true });

test('a learner walks through the folders, searches, filters, and opens what was found', async ({ page, platform }) => {
  await openLibrary(page);
  const root = ['CATALOGUE', 'RECENTLY VIEWED (2)', 'FOLDERS (6)', 'RESOURCES (14)'];
  await expect(headings(page)).toHaveText(root);

  await page.getByRole('button', { name: /^Safety/ }).click();
  await expect(headings(page)).toHaveText(['SAFETY', 'FOLDERS (3)', 'RESOURCES (2)']);
  await page.getByRole('button', { name: 'Show as a list' }).click();
  await expect(headings(page)).toHaveText(['SAFETY', 'RESOURCES (5)']);
  const search = page.getByRole('textbox', { name: 'Search' });
  await search.pressSequentially('fire');
  await expect(page.getByText('2 results')).toBeVisible();
  await expect(search).toBeFocused();

  // All folders look for the same.
  await goBack(page);
  await expect(headings(page)).toHaveText(['CATALOGUE', 'FOLDERS (1)', 'RESOURCES (1)']);
  await expect(search).toHaveValue('fire');
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect(headings(page)).toHaveText(root);

  await page.getByRole('button', { name: 'Filters' }).click();
  for (const name of ['Video', 'Document']) await page.getByRole('checkbox', { name }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('6 results')).toBeVisible();
  const asked = (await platform.requests()).map(({ path }) => path).filter((path) => path.includes('/resources/0?'));
  expect(asked).toEqual(
    ['', '&search=fire', '', '&type[0]=video&type[1]=document'].map(
      (filters) => `/api-mobile/resources/0?page=1${filters}`,
    ),
  );

  await open(page, 'Alarm drill');
  await expect(page.locator('video')).toHaveJSProperty('readyState', 4);
  await goBack(page);
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('button', { name: 'RESET FILTERS' }).click();
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('RECENTLY VIEWED (3)')).toBeVisible();
});

test('a text fills the screen, and a document is saved under its title', async ({ page, context }) => {
  await openLibrary(page);
  await page.goto('/catalog/resources/3');
  await expect(headings(page).first()).toHaveText('RESOURCE');
  for (const leave of [() => page.getByRole('button', { name: 'Close' }).click(), () => page.goBack()]) {
    await page.getByRole('button', { name: 'Full screen' }).click();
    await expect(headings(page)).toHaveCount(0);
    await leave();
    await expect(headings(page)).toHaveText(['RESOURCE']);
  }

  await page.goto('/catalog/resources');
  await open(page, 'Evacuation plan');
  const saved = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download' }).click();
  expect((await saved).suggestedFilename()).toBe('Evacuation plan.pdf');
  expect(context.pages()).toHaveLength(1);
});

test('a search that fails keeps its field, and an open document its page', async ({ page, context, platform }) => {
  await openLibrary(page);
  const search = page.getByRole('textbox', { name: 'Search' });
  await expect(page.getByText('FOLDERS (6)')).toBeVisible();
  await platform.addFault({ method: 'GET', path: '/api-mobile/resources/0', status: 500 });
  await search.pressSequentially('fires');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await expect(search).toBeFocused();
  await page.keyboard.press('Backspace');
  await expect(headings(page)).toHaveText(['CATALOGUE', 'FOLDERS (1)', 'RESOURCES (1)']);
  await page.getByRole('button', { name: 'Remove' }).click();

  await open(page, 'Evacuation plan');
  const pages = page.getByTestId('pdf-pages');
  await expect(pages.locator('canvas').first()).toBeVisible();
  const frame = await pages.elementHandle();
  await cutNetwork(page);
  await expect(page.getByText('No internet connection')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText('No internet connection')).toBeHidden();
  expect(
    await frame?.evaluate((element) => element.isConnected && element.querySelectorAll('canvas').length),
  ).toBeTruthy();
});

const keep = async (page: Page, title: string) => {
  await page.getByRole('button', { name: `Download: ${title}` }).click();
  await expect(page.getByRole('button', { name: `Remove: ${title}` })).toBeVisible();
};

test('what the learner keeps opens without a network, until it is deleted', async ({ page, context, platform }) => {
  await openLibrary(page);
  for (const title of ['Alarm drill', 'House rules', 'Evacuation plan']) await keep(page, title);

  // Nor does it wait for one that hangs.
  await platform.addFault({ method: 'GET', path: '/api-mobile/resources/content/1', delay: 60_000 });
  await open(page, 'Evacuation plan');
  await expect(page.getByText('Never take the lift.')).toBeAttached();
  await goBack(page);
  await page.getByRole('button', { name: /^Safety/ }).click();
  await expect(page.getByText('FOLDERS (3)')).toBeVisible();

  // Folders are only for those who have a network. A short tunnel is none of their business.
  await page.clock.install();
  await cutNetwork(page);
  await expect(page.getByText('No internet connection')).toBeVisible();
  await page.clock.runFor(9000);
  await expect(page.getByText('FOLDERS (3)')).toBeVisible();
  await page.clock.runFor(1000);
  await expect(headings(page)).toHaveText(['CATALOGUE', 'OFFLINE RESOURCES']);
  await page.reload();
  await page.getByTestId('navbar_menu_item_CatalogStack').click();
  await page.getByRole('tab', { name: 'Resources' }).click();
  await open(page, 'Alarm drill');
  await expectToPlay(page.locator('video'));
  await goBack(page);
  await open(page, 'Evacuation plan');
  await expect(page.getByText('Never take the lift.')).toBeAttached();
  await goBack(page);

  await context.setOffline(false);
  await page.getByTestId('navbar_menu_item_MyLearningNavigator').click();
  await page.getByTestId('my_learning_card_downloads_title').click();
  await expect(headings(page)).toHaveText(['MY DOWNLOADS', 'RESOURCES (3)']);
  await page.getByRole('button', { name: 'Edit' }).dblclick();
  await page.getByRole('checkbox', { name: 'SELECT ALL' }).click();
  await page.getByRole('checkbox', { name: 'House rules' }).click();
  await page.getByRole('button', { name: 'Delete (2)' }).click();
  await expect(page.getByText('2 resources have been deleted')).toBeVisible();
  await expect(headings(page)).toHaveText(['MY DOWNLOADS', 'RESOURCE (1)']);

  await page.getByRole('link', { name: 'SEE ALL RESOURCES' }).click();
  await expect(page.getByRole('button', { name: 'Download: Alarm drill' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Remove: House rules' })).toBeVisible();
});

const getLeft = async (part: Locator) => (await part.boundingBox())?.x ?? Number.NaN;

test.describe('on a tablet, in Arabic', () => {
  test.use({ viewport: { width: 820, height: 1180 } });

  test('cards stand side by side, the first one at the right', async ({ page, platform }) => {
    const asked = { method: 'GET', path: '/mw/mobiles/getCurrentUserLocale' };
    await platform.addFault({ ...asked, status: 200, body: '"ar-SA"', times: 99 });
    await openLibrary(page);
    const folders = ['Safety', 'Brand', 'Archive', 'Forms'].map((title) =>
      page.getByRole('button', { name: new RegExp(`^${title}`) }),
    );
    const files = ['Evacuation plan', 'Alarm drill'].map((title) => row(page, title));
    for (const line of [folders, files]) {
      // The tab slides in.
      await expect(async () => {
        const lefts = await Promise.all(line.map(getLeft));
        expect(lefts).toEqual(lefts.toSorted((a, b) => b - a));
        expect(new Set(lefts).size).toBe(line.length);
      }).toPass();
    }
  });
});
