import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(({ page }) => page.goto('/specimens/questions'));

async function choose(page: Page, question: string) {
  await page.getByRole('radio', { name: question }).click();
  return page.getByTestId('question-card');
}

test('words are put into a text and taken back by presses and keys', async ({ page }) => {
  const card = await choose(page, 'Question 5');
  const pool = card.getByTestId('dragthewords_question_item');
  const blanks = card.getByTestId('dragthewords_question_blank');
  await card.getByRole('button', { name: 'Paris' }).click();
  await card.getByRole('button', { name: 'Oslo' }).press('Enter');
  await expect(blanks).toHaveText(['Paris', 'Oslo', '']);
  await expect(pool).toHaveText(['Rome']);

  await card.getByRole('button', { name: 'Paris, The capital of France is … that of Norway' }).click();
  await expect(pool).toHaveText(['Rome', 'Paris']);
  await expect(blanks).toHaveText(['', 'Oslo', '']);
  await expect(page.getByTestId('question-record')).toContainText('"answersArr":["","Oslo",""]');
});

test('a tip leaves the typed texts as they are, and so does another question', async ({ page }) => {
  const card = await choose(page, 'Question 6');
  const minutes = card.getByRole('textbox', { name: 'Cool a burn for … minutes under' });
  const answered = page.getByTestId('question-answered');
  await minutes.pressSequentially('ten');
  await card.getByRole('button', { name: 'Information' }).click();
  await expect(page.getByRole('dialog')).toContainText('Longer than you think.');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(minutes).toHaveValue('ten');
  await expect(answered).toHaveText('Not answered');

  await choose(page, 'Question 5');
  await choose(page, 'Question 6');
  await card.getByRole('textbox', { name: 'minutes under … water.' }).pressSequentially('cool');
  await expect(page.getByTestId('question-record')).toContainText('"answersArr":["ten","cool"]');
  await expect(answered).toHaveText('Answered');
});

test('long texts stay within their card, and English ones read from the left in Arabic', async ({ page }) => {
  await switchToArabic(page);
  const card = await choose(page, 'Question 5');
  const text = await card.getByText('The', { exact: true }).boundingBox();
  const blank = await card.getByTestId('dragthewords_question_blank').first().boundingBox();
  expect(text?.x).toBeLessThan(blank?.x ?? 0);

  await page.getByRole('radio', { name: 'Long texts' }).click();
  for (const question of ['Question 5', 'Question 6']) {
    await choose(page, question);
    await expect(card.getByText('looks around').last()).toBeAttached();
    expect(await card.evaluate(findOutside)).toEqual([]);
  }
});

/** Runs in the page. */
function findOutside(card: Element): (string | null)[] {
  const { left, right } = card.getBoundingClientRect();
  const isOutside = (element: Element) => {
    const box = element.getBoundingClientRect();
    return box.width > 0 && (box.left < left || box.right > right);
  };
  return [...card.querySelectorAll('*')].filter(isOutside).map(({ textContent }) => textContent);
}
