import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

async function open(page: Page, question: number, state = 'Answering') {
  await page.getByRole('radio', { name: `Question ${question}`, exact: true }).click();
  await page.getByRole('radio', { name: state, exact: true }).click();
}

const record = (page: Page) => page.getByTestId('question-record');

const readNames = (page: Page) =>
  page
    .getByTestId('multiplechoice_question_item')
    .evaluateAll((rows) => rows.map((row) => row.getAttribute('aria-label')));

test.beforeEach(({ page }) => page.goto('/specimens/questions'));

test('the only choice can be taken back, and the order stays', async ({ page }) => {
  await open(page, 2);
  const choice = page.getByRole('radio', { name: '112' });
  await choice.tap();
  await expect(choice).toBeChecked();
  await expect(record(page)).toContainText('{"id":"21","is_right":"true"}');
  const names = await readNames(page);

  await open(page, 3);
  await open(page, 2);
  await expect(choice).toBeChecked();
  expect(await readNames(page)).toEqual(names);
  await choice.press('Space');
  await expect(record(page)).not.toContainText('"true"');
  await expect(page.getByTestId('question-answered')).toHaveText('Not answered');
});

test('several choices are kept, and the correction tells of each', async ({ page }) => {
  await open(page, 3);
  await page.getByRole('checkbox', { name: 'Plasters' }).tap();
  await page.getByRole('checkbox', { name: 'Sugar' }).press('Enter');
  await expect(record(page)).toContainText(
    '[{"id":"31","is_right":"true"},{"id":"32","is_right":"false"},{"id":"33","is_right":"true"}]',
  );
  await open(page, 3, 'Wrong');
  await expect(page.getByRole('checkbox', { name: 'Sugar, Wrong answer', checked: true })).toBeDisabled();
  expect(await readNames(page)).toEqual(['Plasters, Good answer', 'Gloves, Correction', 'Sugar, Wrong answer']);
});

test('in high contrast one sees what is chosen, and then what is right', async ({ page }) => {
  await page.emulateMedia({ forcedColors: 'active' });
  await open(page, 3);
  const gloves = page.getByRole('checkbox', { name: 'Gloves' });
  const ground = await gloves.evaluate((row) => getComputedStyle(row).backgroundColor);
  await gloves.tap();
  await expect(gloves).not.toHaveCSS('background-color', ground);

  await open(page, 3, 'Wrong');
  const labels = page.getByTestId('multiplechoice_question_item').locator('> :last-child');
  const line = /^rgb\(.* solid/;
  for (const right of [0, 1]) await expect(labels.nth(right)).toHaveCSS('outline', line);
  await expect(labels.nth(2)).not.toHaveCSS('outline', line);

  await open(page, 1, 'Wrong');
  await expect(page.getByText('False', { exact: true })).toHaveCSS('outline', line);
  await expect(page.getByText('True', { exact: true })).not.toHaveCSS('outline', line);
});

test('a poll and a rating keep what is chosen, then show what all have said', async ({ page }) => {
  await open(page, 8);
  await page.getByText('By doing').tap();
  await expect(record(page)).toContainText('"choice":82');
  await open(page, 8, 'Sent');
  await expect(page.getByTestId('poll-question-results')).toHaveText('By reading(6)By doing(3)By talking(1)');

  await open(page, 9);
  await page.getByRole('radio', { name: '7 out of 10' }).tap();
  await expect(page.getByTestId('question-card')).toContainText('7 out of 10');
  await expect(record(page)).toContainText('"choice":7');
  await open(page, 9, 'Sent');
  await expect(page.getByTestId('rating-question-results')).toContainText('1.520 Total');
});

test('in Arabic the first star stands at the right', async ({ page }) => {
  await switchToArabic(page);
  await open(page, 9);
  await page.getByTestId('star-rating').tap({ position: { x: 245, y: 10 } });
  await expect(record(page)).toContainText('"choice":1}');
});
