import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { closeHints, openStep, reopenStep, send, showCard } from './answering';
import { expect, test } from './journey';
import { lookAtAnotherTab } from './lookAtAnotherTab';
import { signInForFirstTime } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const VALIDATION = '/mw/step_quiz/validateQuiz/1511';

const readSent = async (platform: ReturnType<typeof steer>, address: string) =>
  (await platform.requests()).filter(({ path }) => path === address).map(({ body }) => body);

async function answerBasics(page: Page): Promise<void> {
  await page.getByRole('button', { name: /let's go/i }).click();
  await page.getByRole('checkbox', { name: 'False' }).click();
  await showCard(page, 2);
  await page.getByRole('radio', { name: '112' }).click();
  await showCard(page, 3);
  const blanks = page.getByTestId('fillintheblanks_question_item');
  // A phone's keyboard adds the space.
  await blanks.first().fill('ten ');
  await blanks.last().fill('cool');
  await showCard(page, 4);
}

test('a quiz asks for what is required, is sent once, and shows how it went', async ({ page, platform }) => {
  await openStep(page, 'Basics');
  await expect(page.getByTestId('quiz-summary')).toContainText(/Questions\s*3.*Time\s*No limit.*60%.*attempts\s*3/s);
  await page.getByRole('button', { name: /let's go/i }).click();
  await expect(page.getByTestId('question-indicator-1')).toBeInViewport({ ratio: 1 });
  await showCard(page, 4);
  await send(page);
  await expect(page.getByText('You must answer all the required questions to continue.')).toBeVisible();
  await page.getByRole('button', { name: 'Ok', exact: true }).click();
  await expect(page.getByText('Ice cools a burn best.')).toBeInViewport();
  await expect(page.locator(':focus')).toContainText('Ice cools a burn best.');
  expect(await readSent(platform, VALIDATION)).toEqual([]);

  await page.goBack();
  await answerBasics(page);
  await send(page);
  const results = page.getByTestId('quiz-results');
  await expect(results).toContainText(/Congratulations, Lea!.*100%.*1\/3.*3\/3/s);
  const sent = await readSent(platform, VALIDATION);
  expect(sent).toEqual([
    expect.objectContaining({
      'questions[0][response]': 'no',
      'questions[1][choices][0][is_right]': 'true',
      'questions[2][answersArr][0]': 'ten',
    }),
  ]);

  await results.getByText('Question 2').click();
  await expect(page.locator('[aria-current=step]')).toHaveText('2');
  await expect(page.getByText('Which number calls an ambulance in Europe?')).toBeInViewport();
  await expect(page.getByTestId('question-validation-send-button')).toHaveCount(0);
});

test('whoever looks at another tab finds the same question again', async ({ page }) => {
  await openStep(page, 'Basics');
  await page.getByRole('button', { name: /let's go/i }).click();
  await showCard(page, 3);
  await page.getByTestId('fillintheblanks_question_item').first().click();
  const current = page.locator('[aria-current=step]');
  for (const card of ['2', '1']) {
    await page.mouse.wheel(-300, 0);
    await expect(current).toHaveText(card);
  }
  await lookAtAnotherTab(page);
  await expect(current).toHaveText('1');
});

test('whoever opens the comments at once is shown around in the results later', async ({ page }) => {
  await signInForFirstTime(page);
  await closeHints(page);
  await reopenStep(page, 'Basics');
  await answerBasics(page);
  await page.removeLocatorHandler(page.getByRole('button', { name: 'Skip' }));
  await send(page);
  await page.getByRole('button', { name: 'Comments' }).click();
  const tip = page.getByRole('dialog', { name: 'Overall results' });
  // The tip would be there by then.
  await page.waitForTimeout(2000);
  await expect(tip).toHaveCount(0);
  await page.getByTestId('dialog-close-button').click();
  await expect(tip).toBeVisible();
});

test('answers that arrived count, though nobody said so', async ({ page, platform }) => {
  await openStep(page, 'Basics');
  await answerBasics(page);
  await platform.addFault({ method: 'POST', path: VALIDATION, drop: 'after' });
  await send(page);
  // Browsers may repeat a call by themselves when a connection ends that they have used before.
  await expect(page.getByTestId('quiz-results')).toContainText(/[12]\/3/);
  await expect(page.getByText('Something went wrong')).toBeHidden();
});

test('whoever goes back while the answers are on their way waits for the result', async ({ page, platform }) => {
  await openStep(page, 'Basics');
  await answerBasics(page);
  await platform.addFault({ method: 'POST', path: VALIDATION, delay: 3000 });
  await send(page);
  await page.goBack();
  await expect(page.getByTestId('step-navigation')).toBeVisible();
  expect(await page.getByText('Your answers have not been submitted yet').count()).toBe(0);
  await expect(page.getByTestId('quiz-results')).toContainText('1/3');
});

test('a platform that cannot tell the result at once lets nobody answer once more', async ({ page, platform }) => {
  await openStep(page, 'Basics');
  await answerBasics(page);
  await platform.addFault({ method: 'GET', path: '/mw/step_quiz/1511', status: 503, times: 3 });
  await send(page);
  for (const open of [() => page.waitForTimeout(1000), () => reopenStep(page, 'Basics')]) {
    await open();
    await expect(page.getByTestId('step-navigation')).toBeVisible();
    expect(await page.getByTestId('quiz-summary').count()).toBe(0);
  }
  await expect(page.getByTestId('quiz-results')).toContainText('1/3');
});

test('without a network a quiz is corrected at once, and sent later', async ({ page, context, platform }) => {
  await openStep(page, 'Basics');
  await answerBasics(page);
  await context.setOffline(true);
  await send(page);
  const results = page.getByTestId('quiz-results');
  await expect(results).toContainText(/Your answers are saved.*100%/s);

  await context.setOffline(false);
  await expect(results).not.toContainText('Your answers are saved');
  await expect(results).toContainText('1/3');
  expect(await readSent(platform, VALIDATION)).toEqual([expect.objectContaining({ 'questions[0][response]': 'no' })]);
});

test('a survey that was answered without a network waits for it', async ({ page, context }) => {
  await openStep(page, 'Your view');
  await page.getByTestId('survey-launch').click();
  await page.getByRole('radio', { name: 'By doing' }).click();
  await showCard(page, 2);
  await page.getByRole('radio', { name: /^2\b/ }).click();
  await showCard(page, 3);
  await context.setOffline(true);
  await send(page);
  await expect(page.getByText('Your answers have not been submitted yet')).toBeVisible();

  await context.setOffline(false);
  await expect(page.getByText('Thanks, Lea!')).toBeVisible();
  await page.getByRole('button', { name: 'See results (32)' }).click();
  await expect(page.getByText('By doing')).toBeVisible();
});

test('a row of questions that is pushed past its beginning does not lead out of the quiz', async ({ page }) => {
  await openStep(page, 'Thirty');
  await page.getByRole('button', { name: /let's go/i }).click();
  const first = page.getByTestId('question-indicator-1');
  await expect(first).toBeInViewport({ ratio: 1 });
  const y = ((await first.boundingBox())?.y ?? 0) + 10;

  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', { x: 40, y });
  for (let x = 60; x < 380; x += 20) await touch('touchMove', { x, y });
  await touch('touchEnd');
  // The browser would go back after a moment.
  await page.waitForTimeout(1000);
  await expect(first).toBeInViewport({ ratio: 1 });
});
