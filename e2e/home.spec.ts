import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { lookAtAnotherTab } from './lookAtAnotherTab';
import { logOut } from './settings';
import { setVisibility } from './setVisibility';
import { enterCompany, fillInCompany, sendForm, signIn, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const SECTIONS = [
  '/mw/sessions/getUserUpcomingSessions',
  '/api-mobile/dashboard/my-trainings/list-my-trainings',
  '/mw/paths/getMyPathtrainings',
  '/mw/objectives/getMyObjectives',
  '/mw/home/mobile/getNews',
];

const cards = (page: Page) => page.locator('[data-testid^=home-][data-testid$=list-item]');

/** All that the browser keeps for the next start, as one text. */
const readKept = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<string>((resolve) => {
        const opening = indexedDB.open('tarvion');
        opening.onsuccess = () => {
          const reading = opening.result.transaction('saved').objectStore('saved').getAll();
          reading.onsuccess = () => resolve(JSON.stringify(reading.result));
          opening.result.close();
        };
      }),
  );

test('whoever comes back finds everything at once, and what is new a moment later', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await expect(cards(page)).toHaveCount(13);
  await expect(page.getByTestId('home-news-dot')).toHaveCount(4);
  // What has just arrived is kept a moment later: here something of each section.
  for (const title of ['Theory', 'First aid', 'Management', 'First responder', 'Help is near']) {
    await expect.poll(() => readKept(page)).toContain(`"${title}"`);
  }

  for (const path of SECTIONS) await platform.addFault({ method: 'GET', path, delay: 60_000, times: 9 });
  await page.reload();
  await expect(page.getByTestId('navbar_menu_item_Home')).toBeVisible();
  // What comes with the tabs is there two frames later, however busy the machine is.
  await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve))));
  expect(await cards(page).count()).toBe(13);
  expect(await page.getByTestId('home-news-dot').count()).toBe(4);
});

test('the news wait for the keyboard, also when somebody looks at another tab meanwhile', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.clock.install();
  await page.getByTestId('home-screen-header_notifications-badge').focus();
  await page.keyboard.press('Tab');
  const card = page.locator(':focus');
  await expect(card).toContainText('Help is near');
  await lookAtAnotherTab(page, () => page.clock.runFor(9000));
  await expect(card).toBeInViewport({ ratio: 0.9 });
});

test('each return to the home screen asks for all sections anew, and so does the next morning', async ({
  page,
  platform,
}) => {
  await signInAndSkipTours(page);
  await expect(cards(page)).toHaveCount(13);
  const countCalls = async () => {
    const paths = (await platform.requests()).map(({ path }) => path.replace(/\?.*/, ''));
    return SECTIONS.map((section) => paths.filter((path) => path === section).length);
  };
  await expect.poll(countCalls).toEqual([1, 1, 1, 1, 1]);
  await page.getByRole('tab', { name: 'Catalogue' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect.poll(countCalls).toEqual([2, 2, 2, 2, 2]);

  const lookAgain = async () => {
    for (const state of ['hidden', 'visible'] as const) await setVisibility(page, state);
  };
  await lookAgain();
  await page.evaluate(() => {
    const { now } = Date;
    Date.now = () => now() + 8 * 3_600_000;
  });
  await lookAgain();
  await expect.poll(countCalls).toEqual([3, 3, 3, 3, 3]);
});

test('a course that was finished without a network goes as soon as the platform knows of it', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/104');
  await page.getByRole('tab', { name: 'Steps' }).click();
  await page.getByTestId('training_download_all_steps_button').click();
  const cloud = page.getByTestId('training_step_download_touchable').locator('path');
  for (const place of [0, 1]) await expect(cloud.nth(place)).toHaveCSS('fill', 'rgb(0, 200, 81)');

  await cutNetwork(page);
  await page.getByRole('button', { name: /^Customers/ }).click();
  await page.getByTestId('step-navigation-next').click();
  await expect(page.getByRole('heading', { name: 'Colleagues' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: /^Colleagues/ })).toBeVisible();
  await page.goBack();
  const course = page.getByRole('button', { name: 'Data protection', exact: true });
  await expect(course).toBeVisible();
  await page.context().setOffline(false);
  await expect(course).toHaveCount(0);
});

test('what was done elsewhere during a tunnel shows behind it, without a press', async ({ page, browser, address }) => {
  await signInAndSkipTours(page);
  const course = cards(page).filter({ hasText: 'Data protection' });
  await expect(course).toBeVisible();
  await cutNetwork(page);

  const other = await (await browser.newContext({ baseURL: address })).newPage();
  await signInAndSkipTours(other);
  await expect(cards(other)).toHaveCount(13);
  await other.goto('/training/view/104');
  await other.getByRole('tab', { name: 'Steps' }).click();
  await other.getByRole('button', { name: /^Customers/ }).click();
  const isFinished = other.waitForResponse(/\/UniqueUSS\/1042$/);
  await other.getByTestId('step-navigation-next').click();
  await isFinished;
  await expect(course).toBeVisible();
  await page.context().setOffline(false);
  // The course is finished.
  await expect(course).toHaveCount(0);
});

test('what was explained once is not explained again, though the network went at its end', async ({
  page,
  context,
}) => {
  await signIn(page);
  const next = page.getByTestId('tour-main-button');
  await next.click();
  for (const place of ['1/5', '2/5', '3/5', '4/5']) {
    await expect(page.getByTestId('tour-counter')).toHaveText(place);
    await next.click();
  }
  await expect(page.getByTestId('tour-counter')).toHaveText('5/5');
  await cutNetwork(page);
  await next.click();
  await logOut(page);
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();

  await context.setOffline(false);
  await fillInCompany(page);
  await sendForm(page);
  // What comes after the tabs.
  await expect(page.getByRole('dialog')).toContainText('Upcoming classroom sessions');
});

test('who uses the app for the tenth time is asked for an opinion, and only then', async ({ page, platform }) => {
  await enterCompany(page);
  await sendForm(page, 'regular', 'regular-1');
  const questionnaire = page.getByRole('dialog', { name: 'Give your opinion' });
  await expect(questionnaire.getByText('How likely are you to recommend the app')).toBeVisible();

  const other = await page.context().newPage();
  await other.goto('/');
  await expect(cards(other)).toHaveCount(1);
  await other.waitForTimeout(1000);
  await expect(other.getByRole('dialog')).toHaveCount(0);
  await other.close();

  // The questionnaire stands open still.
  const isCounted = async () => JSON.stringify(await platform.requests()).includes('feedback_global_satisfaction');
  await expect.poll(isCounted).toBe(true);

  await page.reload();
  await expect(cards(page)).toHaveCount(1);
  await page.waitForTimeout(1000);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('who follows no course finds the news, and a way to the catalogue', async ({ page }) => {
  await signInAndSkipTours(page, 'discreet');
  await expect(page.getByTestId('home-news-dot')).toHaveCount(4);
  await expect(page.getByText('You are not currently enrolled in any courses.')).toBeVisible();
  await page.getByRole('button', { name: 'Access the catalogue' }).click();
  await expect(page.getByTestId('navbar_menu_item_CatalogStack')).toHaveAttribute('aria-selected', 'true');
});
