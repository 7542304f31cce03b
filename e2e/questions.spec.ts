import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test.beforeEach(({ page }) => page.goto('/specimens/questions'));

test('an answer is kept until the questions are begun anew', async ({ page }) => {
  const isFalse = page.getByRole('checkbox', { name: 'False' });
  const record = page.getByTestId('question-record');
  await isFalse.click();
  await expect(record).toHaveText('{"id":1,"type":"yesno","questionreopened":0,"questionCorrected":0,"response":"no"}');
  await expect(page.getByTestId('question-answered')).toHaveText('Answered');

  await page.reload();
  await expect(isFalse).toBeChecked();
  await page.getByRole('button', { name: 'Start anew' }).click();
  await expect(isFalse).not.toBeChecked();
  await expect(page.getByTestId('question-answered')).toHaveText('Not answered');
});

/** Opens the 40 questions. */
async function openRun(page: Page) {
  await page.getByRole('radio', { name: 'Run' }).click();
  const circles = page.getByTestId('questions-step-indicator');
  const devTools = await page.context().newCDPSession(page);
  return {
    current: circles.locator('[aria-current=step]'),
    /** The row shows few circles at a time, and stays where somebody has moved it. */
    goToEnd: async (number: 1 | 41) => {
      await circles.hover();
      await page.mouse.wheel(number === 1 ? -3000 : 3000, 0);
      const circle = page.getByTestId(`question-indicator-${number}`);
      await expect(circle).toBeInViewport({ ratio: 1 });
      await circle.click();
    },
    /** As fast as the machine can. */
    swipe: async (way: number) => {
      const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', share?: number) =>
        devTools.send('Input.dispatchTouchEvent', {
          type,
          touchPoints: share === undefined ? [] : [{ x: 195 + (share - 0.5) * way, y: 600 }],
        });
      await touch('touchStart', 0);
      const swipe = await page.getByTestId('questions-pager').evaluateHandle((pager) => ({
        end: new Promise<void>((resolve) => {
          pager.addEventListener('scrollend', () => resolve(), { capture: true, once: true });
        }),
      }));
      // A browser may leave out the last step before the finger lifts, so it is a small one, as with a real finger.
      await Promise.all([touch('touchMove', 0.9), touch('touchMove', 1), touch('touchEnd')]);
      await swipe.evaluate(({ end }) => end);
    },
  };
}

test('a run leads to the sending of its answers, which asks for the required one', async ({ page }) => {
  const { current, goToEnd } = await openRun(page);
  const send = page.getByTestId('question-validation-send-button');
  await goToEnd(41);
  await expect(page.getByText('You’ve answered 0 questions out of 40.')).toBeInViewport({ ratio: 1 });
  await expect(current).toHaveText('41');
  await send.click();
  const sent = page.getByTestId('sent-answers');
  await expect(sent).toContainText('place 0');

  await goToEnd(1);
  await page.getByRole('checkbox', { name: 'False' }).first().click();
  await goToEnd(41);
  await expect(page.getByText('You’ve answered 1 questions out of 40.')).toBeInViewport({ ratio: 1 });
  await send.click();
  await expect(sent).toContainText('"id":40');
  expect(JSON.parse((await sent.textContent()) ?? '')).toHaveLength(40);
});

for (const [language, direction] of [
  ['English', -1],
  ['العربية', 1],
] as const) {
  test(`${language}: each swipe moves one card, and a turned phone stays on it`, async ({ page }) => {
    if (language !== 'English') await switchToArabic(page);
    const { current, swipe } = await openRun(page);
    await expect(current).toHaveText('1');
    for (const number of ['2', '3', '4']) {
      await swipe(direction * 300);
      await expect(current).toHaveText(number);
    }
    await swipe(-direction * 300);
    await expect(current).toHaveText('3');

    await page.setViewportSize({ width: 844, height: 840 });
    const card = page.getByText('What belongs into a first-aid kit?');
    await expect(card).toBeInViewport({ ratio: 1 });
    await expect(current).toHaveText('3');
  });
}

test('in a boost the view stays for the next question, which begins without an answer', async ({ page }) => {
  await page.getByRole('radio', { name: 'Boost' }).click();
  const card = page.getByTestId('question-card');
  const next = page.getByRole('button', { name: 'Next question' });

  await page.getByRole('radio', { name: 'Question 4' }).click();
  await card.getByRole('button', { name: 'Burn' }).click();
  await card.getByRole('button', { name: 'Plaster' }).click();
  await expect(page.getByTestId('boost-answer')).toContainText('"right_list":[{"img":"","text":"Plaster"},null,null]');
  await next.click();
  await expect(card.getByRole('button', { name: 'Burn', exact: true })).toBeVisible();

  await page.getByRole('radio', { name: 'Question 6' }).click();
  const field = card.getByRole('textbox').first();
  await field.fill('ten');
  await expect(page.getByTestId('boost-answer')).toHaveText('{"0":"ten","1":""}');
  await next.click();
  await expect(field).toHaveValue('');
});
