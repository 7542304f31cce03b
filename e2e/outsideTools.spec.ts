import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const NOTICE = 'This step contains interactive content. Follow the instructions on the screen.';

const tool = (page: Page) => page.frameLocator('iframe');
const openStep = (page: Page, name: string) =>
  page.getByTestId('training_step_touchable').filter({ hasText: name }).click();

test.beforeEach(async ({ page }) => {
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByText('Courses', { exact: true }).click();
  await page.getByRole('tab', { name: 'Not started' }).click();
  await page.getByRole('button', { name: 'Crane signals', exact: true }).click();
  await page.getByRole('tab', { name: 'Steps' }).click();
});

test('tools know whom the platform sends, and know their visitors again', async ({ page, context }) => {
  await openStep(page, 'Load chart');
  await tool(page).getByText('6 t').click();
  await expect(tool(page).getByRole('status')).toHaveText('Too heavy. At 20 m the crane carries up to 5 t.');
  await expect(tool(page).getByText('The signature is right. Visits: 1')).toBeVisible();
  await page.getByTestId('alert_message').getByRole('button').click();
  await expect(page.getByText(NOTICE)).toBeHidden();

  // One press leads back to the course, and the next launch is signed anew.
  await page.goBack();
  await openStep(page, 'Load chart');
  await expect(page.getByText(NOTICE)).toBeVisible();
  await expect(tool(page).getByText('The signature is right. Visits: 2')).toBeVisible();

  await context.setOffline(true);
  await expect(page.locator('iframe')).toHaveCount(0);
  await context.setOffline(false);
  await expect(tool(page).getByText('The signature is right. Visits: 3')).toBeVisible();

  await page.goBack();
  await openStep(page, 'Weather desk');
  await expect(tool(page).getByText('Hello Lea!')).toBeVisible();
  await expect(tool(page).getByText('The signature is right. Visits: 1')).toBeVisible();
  await expect(page.getByText(NOTICE)).toBeHidden();
});

test('a phone is kept upright in a tool, also when it opens at once, and is free again behind it', async ({ page }) => {
  const readTurn = () => page.evaluate(() => document.documentElement.dataset.turn);
  await page.evaluate(() => {
    const note = (turn: string) => {
      document.documentElement.dataset.turn = turn;
    };
    screen.orientation.lock = async (turn) => note(turn);
    screen.orientation.unlock = () => note('free');
  });
  for (const visits of [1, 2]) {
    await openStep(page, 'Load chart');
    await expect(tool(page).getByText(`Visits: ${visits}`)).toBeVisible();
    expect(await readTurn()).toBe('portrait');
    await page.goBack();
    await expect.poll(readTurn).toBe('free');
  }
});

test('an outside tool is announced, and opens in a tab', async ({ page, context, platform }) => {
  const opened = context.waitForEvent('page');
  await openStep(page, 'Shift planner');
  const announcement = page.getByText(/^The Shift planner step will open in a new tab in \d seconds?\.$/);
  for (const time of ['3 seconds.', '2 seconds.', '1 second.']) {
    // Each stands for a second, which is how long one look after the other would take.
    await expect.poll(() => announcement.textContent(), { intervals: [50] }).toContain(time);
  }
  const tab = await opened;
  await expect(tab.getByText('Hello Lea!')).toBeVisible();
  await expect(page.getByText('will open in')).toBeHidden();

  // The page has been open for long.
  await platform.expireTokens();
  const openedAgain = context.waitForEvent('page');
  await page.getByRole('button', { name: 'Open step content' }).click();
  await expect((await openedAgain).getByText('The signature is right. Visits: 2')).toBeVisible();
});

test('another one opens in the step, and takes all of it', async ({ page }) => {
  await openStep(page, 'Checklists');
  await expect(page.getByText(/^The Checklists step will open in this page in \d seconds?\.$/)).toBeVisible();
  await tool(page).getByText('The hook has its latch').click();
  await expect(tool(page).getByRole('status')).toHaveText('1 of 5 checked');
  await expect(page.getByTestId('step-opening')).toHaveCount(0);
});
