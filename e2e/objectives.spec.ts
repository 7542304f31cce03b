import type { Locator, Page } from '@playwright/test';
import dayjs from 'dayjs';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { openProfile } from './settings';
import { enterCompany, sendForm, signInAndSkipTours, signInForFirstTime } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const card = (page: Page, title: string) => page.getByTestId('objective-card').filter({ hasText: title });
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
const levelTitle = (page: Page) => page.getByTestId('objectives-levels-title');
const message = (page: Page) => page.getByTestId('objectives-levels-message');
const rule = (page: Page) => page.getByTestId('objective-card-rule');

async function openGoals(page: Page): Promise<void> {
  await openProfile(page);
  await press(page, /Ongoing goals/);
}

async function visitGoals(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await openGoals(page);
}

const getMiddle = async (element: Locator): Promise<number> => {
  const { x = 0, width = 0 } = (await element.boundingBox()) ?? {};
  return x + width / 2;
};

test('a learner is told once how the levels work, and looks at each of them', async ({ page, platform }) => {
  await signInForFirstTime(page);
  await openGoals(page);
  await expect(page.getByText('Progress bar')).toBeVisible();
  await press(page, 'Got it');
  await expect(levelTitle(page)).toHaveText('Explorer');
  await expect(message(page)).toHaveText('Next level in 100 points');
  await expect(page.getByRole('tab', { name: 'Ongoing' })).toHaveAttribute('aria-selected', 'true');

  await press(page, 'Master');
  await expect(levelTitle(page)).toHaveText('Master');
  await expect(page.getByTestId('objectives-levels-points')).toHaveText('150 points');
  await expect(message(page)).toHaveText('Will be reached in 100 points');
  // An old phone takes its time to draw what a turn changes.
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 12 });
  // On its side it has room for the goals alone.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(levelTitle(page)).toBeHidden();
  await expect(card(page, 'First responder')).toBeInViewport({ ratio: 0.9 });
  for (const [width, height] of [
    [844, 600],
    [390, 844],
  ] as const) {
    await page.setViewportSize({ width, height });
    const findDistance = async () =>
      Math.abs((await getMiddle(page.getByRole('button', { name: 'Master' }))) - width / 2);
    await expect.poll(findDistance).toBeLessThan(2);
  }
  await press(page, 'Beginner');
  await expect(message(page)).toHaveText('');

  await page.goBack();
  await expect(page.getByText('+150 xp')).toBeVisible();
  await press(page, /Ongoing goals/);
  await expect(levelTitle(page)).toHaveText('Explorer');
  await expect(page.getByText('Progress bar')).toBeHidden();
  const posts = (await platform.requests()).filter(({ path }) => path === '/mw/actionhistory');
  expect(posts.filter(({ body }) => JSON.stringify(body).includes('product_tour_goal_page'))).toHaveLength(1);
});

test('a goal tells what is missing, and leads there', async ({ page }) => {
  await visitGoals(page);
  await expect(card(page, 'First responder')).toContainText(/\+ 300 XP.*66%/);
  await page.getByRole('button', { name: 'More details, First responder' }).focus();
  await page.keyboard.press('Enter');
  await expect(rule(page)).toHaveText('You still have to complete 1 of the following 3 courses:');
  await expect(page.getByTestId('objective-card-perimeter').filter({ has: page.getByLabel('Completed') })).toHaveText([
    /^Hygiene/,
    /^Welcome/,
  ]);
  await page.keyboard.press('Enter');
  await expect(rule(page)).toBeHidden();

  await press(page, 'More details, Thirty hours of learning');
  await expect(rule(page)).toHaveText(
    'You still have to spend 16h30 on the courses on the following elements to reach 30 hours:',
  );
  await page.getByTestId('objectives-ongoing').hover();
  await page.mouse.wheel(0, 2000);
  await expect(page.getByText('End of goals')).toBeVisible();
  await expect(rule(page)).toBeVisible();

  await press(page, /^Safety/);
  await expect(page.getByRole('heading', { name: 'Safety', exact: true })).toBeVisible();
  await page.goBack();
  await press(page, /^Health/);
  await expect(page.getByText('6 results')).toBeVisible();
});

test('whoever does the course that is missing finds the goal further on', async ({ page }) => {
  await visitGoals(page);
  await press(page, 'Close');
  await openTab(page, 'Not started');
  await press(page, 'More details, Talking to customers');
  await expect(rule(page)).toHaveText('You have to complete the following 2 courses:');
  await expect(page.getByText('Reach your goals one course at a time.')).toBeHidden();

  await press(page, /^Selling on the telephone/);
  await expect(page.getByRole('heading', { name: 'Selling on the telephone' }).first()).toBeVisible();
  await press(page, 'Back');
  await press(page, /^Complaints/);
  await openTab(page, 'Steps');
  await page.getByTestId('training_step_touchable').filter({ hasText: 'Summary' }).click();
  await expect(page.locator('iframe')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('SummaryCompleted')).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByText('You have no unstarted goal')).toBeVisible();
  await openTab(page, 'Ongoing');
  await expect(card(page, 'Talking to customers')).toContainText('50%');
});

test('filters end with the visit, and their lists with them', async ({ page, platform }) => {
  await visitGoals(page);
  const points = page.getByTestId('objectives-levels-points').locator('..');
  await page.getByTestId('objectives-ongoing').hover();
  await page.mouse.wheel(0, 300);
  await expect(points).not.toHaveCSS('opacity', '1');
  await press(page, 'Filters');
  const day = dayjs().subtract(20, 'day');
  await page.getByTestId('date_range_filter_from_date_picker').first().click();
  await page.getByTestId('date_dialog_input').fill(day.format('YYYY-MM-DD'));
  await page.getByTestId('date_dialog_ok').click();
  await expect(page.getByTestId('date_range_filter_to_date_picker').first()).toContainText('All');
  await press(page, 'Apply');
  await expect(page.getByText('1 result')).toBeVisible();
  await expect(points).toHaveCSS('opacity', '1');
  await expect(page.getByTestId('objective-card')).toHaveText([/^Thirty hours of learning/]);
  const paths = (await platform.requests()).map(({ path }) => path);
  expect(
    paths.filter((path) => path.endsWith(`&progress=ongoing&startdate=${day.format('YYYY-MM-DD')}_`)),
  ).toHaveLength(1);

  await page.goBack();
  await cutNetwork(page);
  await press(page, /Ongoing goals/);
  await page.setViewportSize({ width: 390, height: 568 });
  await expect(page.getByTestId('objectives-failure').getByRole('button')).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.getByTestId('objective-card')).toHaveCount(0);
  await page.context().setOffline(false);
  await expect(page.getByTestId('objective-card')).toHaveCount(2);
  await expect(levelTitle(page)).toHaveText('Explorer');
});

test('without a network only those details open that were read before', async ({ page }) => {
  await visitGoals(page);
  await press(page, 'More details, First responder');
  await press(page, 'Less details, First responder');
  await cutNetwork(page);
  await press(page, 'More details, First responder');
  await expect(rule(page)).toBeVisible();
  await press(page, 'More details, Thirty hours of learning');
  await expect(page.getByRole('alert')).toContainText('No internet connection');
  await expect(rule(page)).toHaveCount(1);
});

test('a link finds the goal on its tab, or says that there is none', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await page.goto('/objective/objectives/43');
  await expect(page.getByRole('tab', { name: 'Not started' })).toHaveAttribute('aria-selected', 'true');
  await expect(rule(page)).toHaveText('You have to complete the following 2 courses:');

  // Once closed, it stays so, whatever else the learner opens and comes back from.
  await press(page, 'Less details, Talking to customers');
  await openTab(page, 'Ongoing');
  await press(page, 'More details, Thirty hours of learning');
  await press(page, /^Safety/);
  await expect(page.getByRole('heading', { name: 'Safety', exact: true })).toBeVisible();
  const renewal = page.waitForResponse(/progress=notstarted/);
  await page.goBack();
  await renewal;
  await openTab(page, 'Not started');
  await expect(page.getByRole('button', { name: 'More details, Talking to customers' })).toBeVisible();
  const calls = (await platform.requests()).filter(({ path }) => path.includes('/getUserObjectiveInfo/43/'));
  expect(calls).toHaveLength(1);

  await page.goto('/objective/objectives/999');
  await expect(page.getByText('That objective cannot be accessed')).toBeVisible();
});

test('the levels give way to a long list, whose last card is whole', async ({ page, context }) => {
  await enterCompany(page);
  await sendForm(page, 'ambitious', 'ambitious-1');
  await openGoals(page);
  for (const isOffline of [false, true]) {
    if (isOffline) await cutNetwork(page);
    for (const [tab, kind, last] of [
      ['Not started', 'notstarted', 'Goal 39'],
      ['Completed', 'completed', 'Goal 42'],
    ] as const) {
      await openTab(page, tab);
      await page.getByTestId(`objectives-${kind}`).hover();
      for (let step = 0; step < 12; step += 1) await page.mouse.wheel(0, 60);
      await expect(card(page, last)).toBeInViewport({ ratio: 1 });
      // They stand still.
      const places = new Set<number>();
      for (let look = 0; look < 10; look += 1) {
        places.add(await page.getByRole('tab', { name: tab }).evaluate((element) => element.getBoundingClientRect().y));
        await page.waitForTimeout(30);
      }
      expect(places.size).toBeLessThan(4);
    }
  }
  await context.setOffline(false);
});

test('without levels in the company nobody asks for any', async ({ page, platform }) => {
  await platform.changeSetting({ company: 'acme', section: 'objectives', key: 'activated_gamification', value: false });
  await signInAndSkipTours(page);
  await openGoals(page);
  await expect(card(page, 'First responder')).toBeVisible();
  await expect(levelTitle(page)).toBeHidden();
  await press(page, 'Filters');
  await expect(page.getByRole('heading', { name: 'START DATE' })).toBeVisible();
  await expect(page.getByText('GAMIFICATION')).toBeHidden();
  expect((await platform.requests()).filter(({ path }) => path === '/mw/objectives/getMyLevels')).toEqual([]);
});

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 320, height: 568 } });

  test('the goal that somebody comes for has its name in view, and the levels are whole or small', async ({ page }) => {
    await signInAndSkipTours(page);
    const levels = page.getByTestId('objectives-levels-points').locator('..');
    for (const [name, opacity] of [
      ['First responder', '1'],
      ['Thirty hours of learning', '0'],
    ] as const) {
      await page.getByTestId('home-objectives-list-item').filter({ hasText: name }).click();
      await expect(rule(page)).toBeAttached();
      // The list waits for the details before it moves.
      await page.waitForTimeout(2500);
      await expect(levels).toHaveCSS('opacity', opacity);
      const title = await page.getByRole('heading', { name }).boundingBox();
      const tabs = await page.getByRole('tablist').last().boundingBox();
      expect(title?.y).toBeGreaterThan((tabs?.y ?? 999) + (tabs?.height ?? 0));
      expect(title?.y).toBeLessThan(540);
      await page.goBack();
    }
  });
});

test.describe('on a tablet, in Arabic', () => {
  test.use({ viewport: { width: 820, height: 1180 } });

  test('the first level stands at the right, and its bar fills from there', async ({ page, platform }) => {
    const asked = { method: 'GET', path: '/mw/mobiles/getCurrentUserLocale' };
    await platform.addFault({ ...asked, status: 200, body: '"ar-SA"', times: 99 });
    await enterCompany(page);
    await sendForm(page, 'ambitious', 'ambitious-1');
    await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
    await page.goto('/objective/objectives');
    const levels = page.getByTestId('objectives-level');
    await expect(levels).toHaveCount(3);
    await expect.poll(() => getMiddle(levels.first())).toBe(410);
    expect(await getMiddle(levels.nth(1))).toBeLessThan(410);
    expect((await levels.first().boundingBox())?.width).toBe(127.5);
  });
});
