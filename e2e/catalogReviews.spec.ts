import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

const openCourse = (page: Page, trainingId: number) => page.goto(`/catalog/training/${trainingId}`);

const openReviews = async (page: Page, trainingId: number) => {
  await openCourse(page, trainingId);
  await page.getByRole('tab', { name: 'Reviews' }).click();
};

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

const seeMore = (page: Page) => page.getByTestId('reviews-tab-see-more');

/** Of the whole track, in percent. */
const readBars = (page: Page) =>
  page.getByTestId(/^reviews-bar-/).evaluateAll((bars) =>
    bars.map((bar) => {
      const track = bar.lastElementChild?.firstElementChild;
      const share = (track?.firstElementChild?.clientWidth ?? 0) / (track?.clientWidth ?? 1);
      return `${bar.textContent}: ${Math.round(100 * share)}`;
    }),
  );

/** The last words of each: stars and portraits come later. */
const readReviews = (list: Locator) =>
  list
    .getByTestId('review')
    .evaluateAll((reviews) => reviews.map(({ lastElementChild }) => lastElementChild?.textContent));

const REVIEW = { method: 'POST', path: '/mw/reviews/Marlune/post_review/107' };

async function writeReview(page: Page): Promise<void> {
  await openCourse(page, 107);
  await press(page, 'Write a review');
  await page.getByPlaceholder('Title').fill('Soap');
  await page.getByPlaceholder('Your review').fill('First words');
}

test.beforeEach(({ page }) => signInAndSkipTours(page));

test('the tab shows how a course was rated and its latest reviews, the page behind it all of them', async ({
  page,
  platform,
}) => {
  await openReviews(page, 3);
  await expect(page.getByTestId('review')).toHaveCount(5);
  await expect(seeMore(page)).toHaveCount(0);

  await openReviews(page, 20);
  await expect(page.getByTestId('reviews-average')).toHaveText('3.910 Total');
  expect(await readBars(page)).toEqual(['5: 40', '4: 30', '3: 20', '2: 0', '1: 10']);
  await expect(page.getByTestId('review')).toHaveCount(5);
  await expect(seeMore(page)).toHaveText('SEE MORE');

  await openReviews(page, 18);
  await seeMore(page).click();
  const list = page.getByTestId('reviews-list');
  await expect(list).toBeVisible();
  const seen = new Set<unknown>();
  await expect(async () => {
    for (const review of await readReviews(list)) seen.add(review);
    await list.hover();
    await page.mouse.wheel(0, 500);
    await expect(page.getByText('End of reviews')).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [100] });
  for (const review of await readReviews(list)) seen.add(review);
  expect(seen.size).toBe(25);
  const asked = (await platform.requests()).filter(({ path }) => path.includes('getReviewsByTraining'));
  expect(asked.at(-1)?.path).toMatch(/\/18\?size=20&order=desc&after=Pj4%2BMjA%3D$/);

  await page.goBack();
  await expect(seeMore(page)).toBeInViewport();
});

test('a review that could not be sent stays in its form, and goes with the next press', async ({ page, platform }) => {
  await openCourse(page, 107);
  await page.getByTestId('review-invitation').getByRole('radio', { name: '3 out of 5' }).click();
  await expect(page.getByTestId('review-rating').getByRole('radio', { checked: true })).toHaveAccessibleName(
    '3 out of 5',
  );
  const send = page.getByRole('button', { name: 'Send' });
  await page.getByPlaceholder('Title').fill('Soap');
  await page.getByPlaceholder('Your review').fill('   ');
  await expect(send).toBeDisabled();
  await page.getByPlaceholder('Your review').fill('Clean.');
  await expect(page.getByText('6/256')).toBeVisible();

  await platform.addFault({ ...REVIEW, status: 500 });
  await send.click();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await expect(page.getByPlaceholder('Your review')).toHaveValue('Clean.');
  await page.goBack();
  await page.getByRole('button', { name: 'Write a review' }).click();
  await expect(page.getByPlaceholder('Your review')).toHaveValue('Clean.');
  await send.click();

  await expect(page.getByText('Your review has been sent')).toBeVisible();
  const own = page.getByTestId('own-review');
  await expect(own).toContainText(/My review.*Soap.*Clean\./);
  await expect(own.getByRole('img', { name: '3 out of 5' })).toBeVisible();
});

test('whoever registers is asked once how easy the course was to find, and answers without a name', async ({
  page,
  platform,
}) => {
  const sheet = page.getByRole('dialog', { name: 'Give your opinion' });
  await openCourse(page, 2);
  await press(page, 'Register');
  await expect(sheet.getByText('Your answers are anonymous')).toBeVisible();
  await expect(sheet.getByRole('button', { name: 'Submit' })).toBeDisabled();
  await sheet.getByRole('radio', { name: 'Easy', exact: true }).click();

  const question = page.getByRole('dialog', { name: 'Are you leaving?' });
  await page.keyboard.press('Escape');
  await expect(question).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  await sheet.getByRole('button', { name: 'Close' }).click();
  await question.getByRole('button', { name: 'Submit', exact: true }).click();
  await expect(page.getByText('Thank you for sharing your feedback!')).toBeVisible();

  const findAnswers = async () =>
    (await platform.reports()).events.filter(({ name }) => name === 'FeedbackQuestionsCatalog');
  const properties = { how_easy_was_to_find_course: 'easy', what_could_improve: '' };
  await expect.poll(findAnswers).toEqual([{ service: 'product', name: 'FeedbackQuestionsCatalog', properties }]);

  // Leaves the thanks without closing them.
  await openCourse(page, 20);
  await press(page, 'Register');
  await expect(page.getByText('You have been registered')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a review whose answer is lost in a tunnel closes its form behind it', async ({ page, context, platform }) => {
  await writeReview(page);
  await platform.addFault({ ...REVIEW, delay: 1000, drop: 'after' });
  const isAsked = page.waitForRequest(/post_review/);
  const send = page.getByRole('button', { name: 'Send' });
  await send.click();
  await isAsked;
  await context.setOffline(true);
  await page.waitForTimeout(2000);
  await expect(send).toHaveAttribute('aria-busy', 'true');
  await context.setOffline(false);
  await expect(page.getByText('Your review has been sent')).toBeVisible();
  await expect(page.getByTestId('own-review')).toContainText('First words');
});

test('whoever has changed a review that had arrived reads both, and keeps the better words', async ({
  page,
  platform,
}) => {
  await writeReview(page);
  await platform.addFault({ ...REVIEW, drop: 'after' });
  const detail = '/mw/trainings/Marlune/getMarluneTrainingDetails/107';
  await platform.addFault({ method: 'GET', path: detail, status: 400 });
  const send = page.getByRole('button', { name: 'Send' });
  await send.click();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  const words = page.getByPlaceholder('Your review');
  await words.fill('Better words');
  await send.click();
  const own = page.getByTestId('own-review');
  await expect(own.filter({ visible: true })).toContainText('First words');
  await page.goBack();
  await own.getByRole('button', { name: /Your later changes were not accepted/ }).click();
  await expect(words).toHaveValue('Better words');
});
