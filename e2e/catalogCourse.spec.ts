import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

const openCourse = (page: Page, trainingId: number) => page.goto(`/catalog/training/${trainingId}`);

/** Of the page, not of cards that lead to one. */
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

/** The figures, each line from above. */
async function readFigures(page: Page): Promise<string[]> {
  const lines = new Map<number, string[]>();
  for (const figure of await page.getByTestId('catalog-training-figures').locator('> *').all()) {
    const top = Math.round((await figure.boundingBox())?.y ?? 0);
    lines.set(top, [...(lines.get(top) ?? []), await figure.innerText()]);
  }
  return [...lines.values()].map((line) => line.join(' | ').replaceAll(/\s*\n\s*/g, ''));
}

async function press(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name, exact: true }).click();
}

test('a course tells what it is about, with its figures, its programme and its film', async ({ page, context }) => {
  await signInAndSkipTours(page);
  await openCourse(page, 18);
  await expect(heading(page, 'Safety on the building site')).toBeVisible();
  expect(await readFigures(page)).toEqual([
    'Deadline: 2 weeks | 25 participants',
    '5 hours | 0 comments | Certificate',
  ]);
  await page.setViewportSize({ width: 820, height: 1180 });
  await openCourse(page, 18);
  await expect(heading(page, 'Safety on the building site')).toBeVisible();
  expect(await readFigures(page)).toHaveLength(1);

  const programme = context.waitForEvent('page');
  await press(page, 'Download course program');
  await expect(await programme).toHaveURL(/\/demo\/site-programme\.pdf$/);

  await press(page, 'Description');
  await expect(page.getByRole('heading', { name: 'Before you enter' })).toBeVisible();
  await expect(page.getByTestId('catalog-description').getByRole('button', { name: 'Play button' })).toBeVisible();
  await page.getByTestId('catalog-description').getByRole('button', { name: 'A helmet on a fence' }).click();
  await expect(page.getByTestId('image-zoom')).toBeVisible();
});

test('from right to left the way on points to the left', async ({ page, platform }) => {
  const asked = { method: 'GET', path: '/mw/mobiles/getCurrentUserLocale' };
  await platform.addFault({ ...asked, status: 200, body: '"ar-SA"', times: 99 });
  await signInAndSkipTours(page);
  await openCourse(page, 18);
  const way = page.getByTestId('catalog-description-open');
  const [title, chevron] = [way.locator('> *').nth(-2), way.locator('> *').last()];
  const [titleBox, chevronBox] = [await title.boundingBox(), await chevron.boundingBox()];
  expect(chevronBox?.x).toBeLessThan(titleBox?.x ?? 0);
  await expect(chevron).toHaveCSS('transform', 'matrix(-1, 0, 0, 1, 0, 0)');
});

test('courses that suit the learner take the place of the page, while the company wants them', async ({
  page,
  platform,
}) => {
  await signInAndSkipTours(page);
  await openCourse(page, 18);
  await page.getByTestId('interested-course').filter({ hasText: 'Fire safety at work' }).getByRole('button').click();
  await expect(heading(page, 'Fire safety at work')).toBeVisible();
  const card = page.getByTestId('ai_recommended_info');
  await expect(card).toContainText('Because you started the course Fire safety and other similar courses.');
  await card.getByRole('button', { name: 'Information' }).click();
  await expect(page.getByText('A selection just for you')).toBeVisible();
  await page.keyboard.press('Escape');
  await card.getByTestId('ai-reason').press('Enter');
  await expect(heading(page, 'Fire safety')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByTestId('navbar_menu_item_CatalogStack')).toBeVisible();

  await platform.changeSetting({
    company: 'acme',
    section: 'aifeature',
    key: 'activated_course_recommendations',
    value: false,
  });
  const isForRecommendations = ({ path }: { path: string }) => /^\/api-mobile\/training\/\d+\/recommend/.test(path);
  const countAsked = async () => (await platform.requests()).filter(isForRecommendations).length;
  await page.reload();
  const asked = await countAsked();
  await openCourse(page, 2);
  await expect(heading(page, 'Fire safety at work')).toBeVisible();
  await expect(card.or(page.getByTestId('interested-courses'))).toHaveCount(0);
  expect(await countAsked()).toBe(asked);
});

test('the tabs tell how a course is built, by modules or by groups of sessions', async ({ page }) => {
  await signInAndSkipTours(page);
  await openCourse(page, 38);
  await expect(page.getByText('Open lab')).toBeVisible();
  await expect(page.getByRole('tab')).toHaveText(['Goals', 'Reviews']);

  await openCourse(page, 6);
  await page.getByRole('tab', { name: 'Modules' }).click();
  const modules = page.getByTestId('catalog-module');
  await expect(modules).toHaveCount(3);
  await modules.nth(1).getByRole('button').click();
  await expect(modules.nth(1)).toContainText('Lyon - Room 2');
  await expect(modules.nth(1)).toContainText('8/8');

  await openCourse(page, 5);
  await page.getByRole('tab', { name: 'Modules' }).click();
  await expect(page.getByRole('heading', { name: 'Course sessions' })).toBeVisible();
  const group = page.getByTestId('session-group').first();
  await group.getByRole('button').click();
  await expect(group).toContainText('With the nurse');
});

test('without a network a course that was seen before shows, another one comes with the network', async ({
  page,
  context,
}) => {
  await signInAndSkipTours(page);
  await page.getByTestId('navbar_menu_item_CatalogStack').click();
  // Of the whole list only the rows near the screen are there, of the short ones at least the beginning.
  const open = (name: string) =>
    page.getByTestId('catalog_courses_list').getByRole('button', { name, exact: true }).first().click();
  await open('Fire safety at work');
  await expect(page.getByText('What to do, and what to leave')).toBeVisible();
  await press(page, 'Back');

  await context.setOffline(true);
  await open('Fire safety at work');
  await expect(page.getByText('What to do, and what to leave')).toBeVisible();
  await press(page, 'Back');
  await open('First aid');
  await expect(page.getByTestId('catalog-training-offline')).toContainText('No internet connection');
  await context.setOffline(false);
  await expect(page.getByText('Two days, after which you can help others.')).toBeVisible();

  await openCourse(page, 999);
  await expect(page.getByText('That course cannot be accessed')).toBeVisible();
});
