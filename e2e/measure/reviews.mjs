import { resetTo } from './courses.mjs';
import { countDuring, open } from './drawings.mjs';
import { STEP, scrollThrough } from './lists.mjs';
import { fillForm } from './signIn.mjs';

const REVIEW = '[data-testid=reviews-list] [data-testid=review]';
const SECOND_PAGE = /getReviewsByTraining\/18\?.*after=/;

/** Runs in the page. */
const markFormer = (reviews) => {
  for (const review of reviews) review.dataset.former = 'true';
};

/** How many reviews of a course are drawn again when the next page of them arrives. */
export async function countReviewsDrawnAgain(browser, address) {
  await resetTo(address, 'standard');
  const page = await open(browser, address);
  await fillForm(page, address);
  await page.getByTestId('login-page-classic-auth-validate-button').click();
  await page.getByTestId('tour-skip-button').click();
  await page.goto(`${address}/catalog/training/18`);
  await page.getByRole('tab', { name: 'Reviews' }).click();
  await page.getByTestId('reviews-tab-see-more').click();

  let answer = () => undefined;
  await page.route(SECOND_PAGE, (route) => {
    answer = () => route.continue();
  });
  const isAsked = page.waitForRequest(SECOND_PAGE);
  await page.getByTestId('reviews-list').evaluate(scrollThrough, STEP);
  await isAsked;
  await page.locator(REVIEW).evaluateAll(markFormer);
  const drawnAgain = await countDuring(page, '[data-former]', async () => {
    const arrives = page.waitForResponse(SECOND_PAGE);
    await answer();
    await arrives;
  });
  await page.close();
  return drawnAgain;
}
