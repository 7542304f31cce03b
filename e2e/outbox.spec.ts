import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { openStep, send, showCard } from './answering';
import { expect, test } from './journey';
import { learnTours } from './learnTours';
import { logOut } from './settings';
import { fillInCompany, sendForm, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

type Platform = ReturnType<typeof steer>;

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const step = (page: Page, name: string) => page.getByTestId('training_step_touchable').filter({ hasText: name });
const clock = (page: Page) => page.getByTestId('step-navigation-timer');

async function openSteps(page: Page, course: string): Promise<void> {
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByRole('button', { name: /^Courses/ }).click();
  await press(page, course);
  await page.getByRole('tab', { name: 'Steps' }).click();
}

async function signInAndOpenSteps(page: Page, course: string): Promise<void> {
  await signInAndSkipTours(page);
  await openSteps(page, course);
}

const count = async (platform: Platform, call: RegExp) =>
  (await platform.requests()).filter(({ method, path }) => call.test(`${method} ${path}`)).length;

const ABOUT_CHECK = /\/1082\b/;
/** A step that was open is done now. */
const END = /^PUT \/mw\/userstepstates\//;
const OPENING_OF_DESK = { method: 'POST', path: '/mw/userstepstates/UniqueUSS/1092' };

test('what was done without a network waits for the one who has done it', async ({
  page,
  context,
  address,
  platform,
}) => {
  await learnTours(address, 'discreet');
  await signInAndOpenSteps(page, 'Ladders');
  await step(page, 'Check').click();
  await expect(clock(page)).toContainText('00:0');
  await context.setOffline(true);
  await expect(clock(page)).toBeHidden();
  await page.goBack();
  await page.goBack();
  await page.getByRole('tab', { name: 'Home' }).click();
  await logOut(page);

  await context.setOffline(false);
  const before = await count(platform, ABOUT_CHECK);
  await fillInCompany(page);
  await sendForm(page, 'discreet', 'discreet-1');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await page.waitForTimeout(1000);
  expect(await count(platform, ABOUT_CHECK)).toBe(before);
  await logOut(page);

  await fillInCompany(page);
  await sendForm(page);
  await openSteps(page, 'Ladders');
  await expect(step(page, 'Check')).toHaveText('CheckCompleted');
  expect(await count(platform, END)).toBe(1);
});

test('what two tabs have left is sent once by a third', async ({ page, context, platform }) => {
  await signInAndOpenSteps(page, 'Posture');
  const other = await context.newPage();
  await other.goto('/');
  await openSteps(other, 'Ladders');
  await step(other, 'Check').click();
  await expect(clock(other)).toContainText('00:0');

  await platform.addFault({ ...OPENING_OF_DESK, drop: 'before', delay: 60_000 });
  await step(page, 'Desk').click();
  await expect.poll(() => count(platform, /^POST .*\/UniqueUSS\/1092/)).toBe(1);
  await context.setOffline(true);
  await expect(clock(other)).toBeHidden();
  await page.close();
  await other.close();

  await context.setOffline(false);
  const third = await context.newPage();
  await third.goto('/');
  await openSteps(third, 'Posture');
  await expect(step(third, 'Desk')).toHaveText('DeskCompleted');
  await press(third, 'Back');
  await press(third, 'Ladders');
  await expect(step(third, 'Check')).toHaveText('CheckCompleted');
  expect(await count(platform, END)).toBe(1);
});

test('what waits arrives after a start that had to renew the tokens, once', async ({ page, platform }) => {
  await signInAndOpenSteps(page, 'Posture');
  await platform.addFault({ ...OPENING_OF_DESK, status: 503, times: 2 });
  await step(page, 'Desk').click();
  await expect.poll(() => count(platform, /^POST .*\/UniqueUSS\/1092/)).toBe(1);

  const RENEWAL = /^POST \/mw\/oauth\/token/;
  const before = await count(platform, RENEWAL);
  await platform.addFault({ method: 'POST', path: '/mw/oauth/token', delay: 5000 });
  await platform.expireTokens();
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await openSteps(page, 'Posture');
  await expect(step(page, 'Desk')).toHaveText('DeskCompleted');
  expect(await count(platform, RENEWAL)).toBe(before + 1);
});

test('an exam that could not be sent is left to the learner by all tabs, until the page is gone', async ({
  page,
  context,
  platform,
}) => {
  const SENDING = /^POST .*\/validateQuiz\/1515/;
  await openStep(page, 'Written');
  await page.getByTestId('exam-launch').click();
  await page.getByTestId('open-question-answer').first().fill('I would call 112.');
  for (const circle of [2, 3]) await showCard(page, circle);
  await platform.addFault({ method: 'POST', path: '/mw/step_quiz/validateQuiz/1515', status: 500 });
  await send(page);
  await expect(page.getByText('Something went wrong')).toBeVisible();

  const other = await context.newPage();
  await other.goto('/');
  await expect(other.getByRole('tab', { name: 'Home' })).toBeVisible();
  await other.waitForTimeout(3000);
  expect(await count(platform, SENDING)).toBe(1);

  await page.reload();
  await expect.poll(() => count(platform, SENDING)).toBe(2);
  await page.goto('/training/view/151/step/1515');
  await expect(step(page, 'Written')).toHaveText('WrittenPending correction');
});
