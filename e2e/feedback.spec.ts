import type { Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

test.beforeEach(({ page }) => page.goto('/specimens/feedback'));

async function open(page: Page, name: string) {
  await page.getByRole('button', { name, exact: true }).click();
  const sheet = page.getByRole('dialog', { name: 'Give your opinion' });
  return { sheet, press: (text: string) => sheet.getByRole('button', { name: text, exact: true }).click() };
}

const readReports = async (page: Page) =>
  (await page.getByTestId('report').allTextContents()).map((report) => JSON.parse(report));

const thanks = (page: Page) => page.getByRole('dialog', { name: 'Thank you' });

test('reasons go with their rating, and the answers without a name', async ({ page }) => {
  const { sheet, press } = await open(page, 'Global');
  const reason = (name: string) => sheet.getByRole('checkbox', { name });
  const rate = (rating: number) => sheet.getByRole('radio', { name: String(rating), exact: true }).click();
  await expect(sheet.getByText('Your answers are anonymous')).toBeVisible();
  await expect(sheet.getByRole('button', { name: 'Next' })).toBeDisabled();
  await rate(9);
  await press('Next');
  await reason("It's easy to use").click();
  await reason('I love the look').click();

  await press('Previous');
  await rate(6);
  await press('Next');
  await expect(sheet.getByRole('checkbox', { checked: true })).toHaveCount(2);
  await press('Previous');
  await rate(4);
  await press('Next');
  await expect(reason("It's just ok")).toBeVisible();
  await expect(sheet.getByRole('checkbox', { checked: true })).toHaveCount(0);
  await press('Previous');
  await rate(9);
  await press('Next');
  await reason("It's easy to use").click();
  await reason('I love the look').click();

  await sheet.getByRole('button', { name: 'Submit' }).dblclick();
  await expect(thanks(page)).toBeVisible();
  await thanks(page).getByTestId('feedback-end').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await readReports(page)).toEqual([
    {
      name: 'FeedbackQuestionsGlobal',
      properties: {
        how_likely_you_recommend_app_peers: 9,
        what_makes_you_feel_this_way: ['its_easy_to_use', 'love_the_look'],
        what_could_improve: '',
        beta_testing: false,
      },
      isAnonymous: true,
    },
  ]);
});

test('whoever leaves says what becomes of the answers', async ({ page }) => {
  const community = await open(page, 'Community');
  await community.press('Close');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  const boost = await open(page, 'Boost');
  await boost.sheet.getByRole('radio', { name: 'Helpful', exact: true }).click();
  await boost.press('Close');
  await page.getByRole('button', { name: "Don't submit" }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  const { sheet, press } = await open(page, 'Training');
  for (const name of ['Very easy', 'Easy']) {
    await sheet.getByRole('radio', { name, exact: true }).click();
    await press('Next');
  }
  await sheet.getByRole('radio', { name: 'Readable', exact: true }).click();
  await sheet.getByTestId('feedback-comment').fill('Larger letters');
  await sheet.getByTestId('feedback-tester').click();
  await press('Close');
  await page.getByTestId('feedback-leave-submit').click();
  await expect(thanks(page)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Training: a new tester')).toBeVisible();

  const reports = await readReports(page);
  expect(reports.map(({ name, properties, isAnonymous }) => [name, properties, isAnonymous])).toEqual([
    ['FeedbackQuestionsCommunity', { closing_without_answering: true }, true],
    ['FeedbackQuestionsBoost', { dont_submit: true }, true],
    [
      'FeedbackQuestionsTraining',
      {
        how_easy_navigate_course: 'very_easy',
        how_easy_understand_results_course: 'easy',
        was_display_comfortable_course: 'readable',
        what_could_improve: 'Larger letters',
        beta_testing: true,
      },
      true,
    ],
  ]);
});
