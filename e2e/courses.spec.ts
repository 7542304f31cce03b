import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const LIST = '/api-mobile/training/my-trainings';
const ONGOING = 'progress[onGoing]=true&progress[firstHalf]=true&progress[secondHalf]=true';
const askFor = (page: number) => `${LIST}?page=${page}&${ONGOING}&sort=registrationDate&order=desc&limit=16`;

/** What was asked of the lists. */
const readRequests = async (platform: ReturnType<typeof steer>) =>
  (await platform.requests()).map(({ path }) => decodeURIComponent(path)).filter((path) => path.startsWith(`${LIST}?`));

const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
const openCourses = async (page: Page) => {
  await openTab(page, 'My Learning');
  await page.getByRole('button', { name: /^Courses/ }).click();
};
const cards = (page: Page) => page.getByTestId('training_card_item');

test('a learner scrolls through the courses, and finds one that is late', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openCourses(page);
  await expect(page.getByText('41 courses')).toBeVisible();
  await page.getByTestId('my_courses_flatlist').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(page.getByText('End of results')).toBeInViewport({ timeout: 500 });
  }).toPass();
  expect(await readRequests(platform)).toEqual([1, 2, 3].map(askFor));

  const openFilters = () => page.getByRole('button', { name: 'Filters' }).click();
  const apply = () => page.getByRole('button', { name: 'Apply' }).click();
  await openFilters();
  await page.getByRole('checkbox', { name: 'Late', exact: true }).click();
  await apply();
  await expect(cards(page)).toHaveText([/^Travel rules/]);
  expect((await readRequests(platform)).at(-1)).toContain('&deadline[late]=true&');
  await openTab(page, 'Finished');
  await expect(page.getByText('No result')).toBeVisible();
  await expect(page.getByText('0 courses')).toBeVisible();

  await openFilters();
  await page.getByText('RESET FILTERS').click();
  await apply();
  await expect(page.getByText('5 courses')).toBeVisible();
  await openTab(page, 'Ongoing');
  await expect(page.getByText('41 courses')).toBeVisible();

  const search = page.getByPlaceholder('Search');
  await openFilters();
  await search.fill('zzz');
  await page.getByRole('button', { name: 'Close' }).click();
  await openFilters();
  await expect(search).toHaveValue('');
  await apply();
  await expect(page.getByText('41 courses')).toBeVisible();
});

test('whoever comes back finds lists as they were', async ({ page }) => {
  await signInAndSkipTours(page);
  await openCourses(page);
  const card = cards(page).filter({ hasText: 'Forklifts' });
  await page.getByTestId('my_courses_flatlist').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(card).toBeInViewport({ ratio: 1, timeout: 500 });
  }).toPass();
  // The wheel turns on for a while.
  await card.hover({ trial: true });
  const place = await card.boundingBox();

  await page.getByRole('button', { name: 'Forklifts', exact: true }).click();
  await page.getByRole('button', { name: /^Introduction/ }).click();
  await expect(page.locator('iframe')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Download: Introduction' })).toBeInViewport({ ratio: 1 });
  await page.goBack();
  await expect.poll(() => card.boundingBox()).toEqual(place);
  // Time for what might still move it.
  await page.waitForTimeout(1000);
  expect(await card.boundingBox()).toEqual(place);
});

test('a course that is done goes to the finished ones, and the others stay where they were', async ({ page }) => {
  await signInAndSkipTours(page);
  await openCourses(page);
  const list = page.getByTestId('my_courses_flatlist');
  const course = page.getByRole('button', { name: 'Forklifts', exact: true });
  await list.hover();
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(course).toBeInViewport({ ratio: 1, timeout: 500 });
  }).toPass();
  await course.click();
  await page.getByRole('button', { name: /^Summary/ }).click();
  await expect(page.locator('iframe')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: /^Summary.*Completed/ })).toBeVisible();
  await page.goBack();
  await expect(cards(page).filter({ hasText: 'Talking about money' })).toBeInViewport();
  await expect(course).toHaveCount(0);
  await openTab(page, 'Finished');
  await expect(course).toBeVisible();
});

test('filters that come into force late hold for the tab that is in view by then', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openCourses(page);
  await openTab(page, 'Finished');
  await expect(page.getByText('5 courses')).toBeVisible();
  await openTab(page, 'Ongoing');

  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByPlaceholder('Search').fill('hygiene');
  await platform.addFault({ method: 'GET', path: LIST, delay: 1000 });
  await page.getByRole('button', { name: 'Apply' }).click();
  await openTab(page, 'Finished');
  await expect(cards(page)).toHaveText([/^Hygiene/]);
  await expect(page.getByText('1 course', { exact: true })).toBeInViewport();
});

test('a reminder shows its courses alone, and leaves the ongoing ones as they were', async ({
  page,
  context,
  platform,
}) => {
  await signInAndSkipTours(page);
  await page.getByRole('button', { name: /^Notifications/ }).click();
  const reminder = page.getByRole('link', { name: 'see them' });
  await reminder.click();
  const count = page.getByTestId('my_courses_flatlist').getByText('2 courses');
  await expect(count).toBeVisible();
  await expect(cards(page)).toHaveText([/^First aid/, /^Travel rules/]);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect
    .poll(() => readRequests(platform))
    .toEqual([`${LIST}?page=1&trainingIds[0]=101&trainingIds[1]=103&limit=16`, askFor(1)]);

  await context.setOffline(true);
  await reminder.click();
  await expect(page.getByText('No internet connection')).toBeVisible();
  await context.setOffline(false);
  await expect(count).toBeVisible();
});

test('a list that could not be loaded is loaded when the learner wishes, or the network is back', async ({
  page,
  context,
  platform,
}) => {
  await signInAndSkipTours(page);
  await platform.addFault({ method: 'GET', path: LIST, status: 500 });
  await openCourses(page);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('41 courses')).toBeVisible();

  await context.setOffline(true);
  await expect(page.getByText('No internet connection')).toBeVisible();
  await openTab(page, 'Finished');
  await expect(page.getByTestId('trainings_empty_screen')).toHaveText('No internet connection');
  await context.setOffline(false);
  await expect(page.getByText('5 courses')).toBeVisible();
});
