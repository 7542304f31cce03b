import { countDuring } from './drawings.mjs';
import { STEP, scrollThrough } from './lists.mjs';

/** Runs in the page. The rows of the next page change as well, once they have their pictures. */
const markFormer = (rows) => {
  for (const row of rows) row.dataset.former = 'true';
};

/** How many rows of a list are drawn again when its next page arrives, which the list asks for by this request. */
export async function countDrawnForPage(page, list, rows, request) {
  let answer = () => undefined;
  await page.route(request, (route) => {
    answer = () => route.continue();
  });
  await page.locator(rows).first().waitFor();
  const isAsked = page.waitForRequest(request);
  await list.evaluate(scrollThrough, STEP);
  await isAsked;
  await page.locator(rows).evaluateAll(markFormer);
  return countDuring(page, '[data-former]', async () => {
    const arrives = page.waitForResponse(request);
    await answer();
    await arrives;
  });
}

/** The longest task while somebody goes through all pages of a list. */
export async function goThroughPages(page, list, lastText = 'End of results') {
  const end = page.getByText(lastText);
  let longest = 0;
  while (!(await end.isVisible())) longest = Math.max(longest, await list.evaluate(scrollThrough, STEP));
  return longest;
}
