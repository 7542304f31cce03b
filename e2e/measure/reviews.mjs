/*
 * Opens the review list of a course on a freshly reset platform and leaves the counting to
 * countDrawnForPage, which holds back the next page until the rows already there are marked.
 */
import { resetTo } from './courses.mjs';
import { open } from './drawings.mjs';
import { countDrawnForPage } from './pages.mjs';
import { signInAndSkipTour } from './signIn.mjs';

const REVIEW = '[data-testid=reviews-list] [data-testid=review]';
/**
 * Only a request with "after=" matches, so the first page loads unhindered.
 */
const SECOND_PAGE = /getReviewsByTraining\/18\?.*after=/;

/** How many reviews of a course are drawn again when the next page of them arrives. */
export async function countReviewsDrawnAgain(browser, address) {
  await resetTo(address, 'standard');
  const page = await open(browser, address);
  await signInAndSkipTour(page, address);
  await page.goto(`${address}/catalog/training/18`);
  await page.getByRole('tab', { name: 'Reviews' }).click();
  await page.getByTestId('reviews-tab-see-more').click();

  const drawnAgain = await countDrawnForPage(page, page.getByTestId('reviews-list'), REVIEW, SECOND_PAGE);
  await page.close();
  return drawnAgain;
}
