import type { Page } from '@playwright/test';
import { reopenStep, send, showCard } from './answering';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

/** What some platforms have nothing to tell of, and write as null. A star stands for all records. */
const EMPTY_FIELDS: [answer: RegExp, fields: string[]][] = [
  [/getUserProfile/, ['analytics']],
  [/filter-options/, ['keywords', 'skills', 'locations', 'languages', 'availableCategories.*.subCategories']],
  [/catalog\/recommended/, ['']],
  [
    /step_quiz\/1511/,
    ['correction', 'questions.*.questionTips', 'questions.*.answersArr', 'questions.*.questionBits.*'],
  ],
  [/getBoostData/, ['learningPaths', 'trainings.*.title', 'trainings.*.questionsToReviewIds']],
  [/training\/my-trainings\?/, ['data']],
  [/getLeftSideBar/, ['communityEntities.*.name']],
  [/getTalkMessages/, ['talkMessages.*.usersReactions.*.reactionsUsers']],
  [/getTrainingSubscriptionResults/, ['ranking.ranking']],
];

function empty(record: unknown, [name = '', ...rest]: string[]): unknown {
  if (!name) return null;
  if (typeof record !== 'object' || record === null) return record;
  if (name === '*') return Object.values(record).map((value) => empty(value, rest));
  return { ...record, [name]: rest.length > 0 ? empty(Reflect.get(record, name), rest) : null };
}

async function emptyAnswers(page: Page): Promise<void> {
  for (const [address, fields] of EMPTY_FIELDS) {
    await page.route(address, async (route) => {
      // Only browsers know that companies' addresses lead to this machine.
      const { host, href } = new URL(route.request().url());
      const url = href.replace(host, host.replace(/^\w+\.localhost/, 'localhost'));
      const response = await route.fetch({ url, headers: { ...route.request().headers(), host } });
      const answer: unknown = await response.json();
      const json = fields.reduce((record, field) => empty(record, field.split('.')), answer);
      await route.fulfill({ response, json });
    });
  }
}

test('pages show what there is, although the platform writes null for the rest', async ({ page }) => {
  await emptyAnswers(page);
  await signInAndSkipTours(page);

  await page.getByRole('tab', { name: 'Catalogue' }).click();
  await expect(page.getByText('ALL COURSES')).toBeVisible();
  await page.getByTestId('catalog_screen_filter_button').click();
  await expect(page.getByRole('button', { name: 'Apply' })).toBeVisible();

  await reopenStep(page, 'Basics');
  await page.getByRole('button', { name: /let's go/i }).click();
  await showCard(page, 4);
  await send(page);
  await expect(page.getByText('You must answer all the required questions to continue.')).toBeVisible();

  await page.goto('/training/view/107');
  await page.getByRole('tab', { name: 'Results' }).click();
  await page.getByRole('radio', { name: 'Group ranking' }).click();
  await expect(page.getByText('There is no one in this ranking yet')).toBeVisible();

  await page.goto('/community/talk/33');
  await expect(page.getByTestId('message-reaction').first()).toBeVisible();

  await page.goto('/');
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await page.getByRole('button', { name: /^Courses/ }).click();
  await expect(page.getByText('You have no course in this tab')).toBeVisible();
  await page.goBack();
  await page.getByTestId('my_learning_card_boost').click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(page.getByTestId('boost_training_item').first()).toBeVisible();
});
