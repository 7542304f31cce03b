import { resetTo } from './courses.mjs';
import { countDuring, open } from './drawings.mjs';
import { countDrawnForPage, goThroughPages } from './pages.mjs';
import { signInAndSkipTour } from './signIn.mjs';

const LIST = '[data-testid=objectives-ongoing]';
const CARD = `${LIST} [data-testid=objective-card]`;
const LEVELS = '[data-testid=objectives-levels-block]';

async function openGoals(browser, address) {
  await resetTo(address, 'large');
  const page = await open(browser, address);
  await signInAndSkipTour(page, address);
  // Whoever comes by a link is not shown around.
  await page.goto(`${address}/objective/objectives`);
  await page.locator(CARD).first().waitFor();
  await page.locator(LEVELS).waitFor();
  await page.waitForTimeout(1000);
  return { page, list: page.locator(LIST) };
}

/** Runs in the page: as far down as makes the levels small, and up again. */
async function scrollToAndFro(list) {
  for (const offset of [30, 60, 90, 119, 60, 0]) {
    list.scrollTop = offset;
    await new Promise(requestAnimationFrame);
  }
}

/** Runs in the page. */
const markOthers = ([, ...cards]) => {
  for (const card of cards) card.dataset.other = 'true';
};

/**
 * While somebody goes through 2,000 goals: the longest task, and what is drawn again as the levels above them get smaller,
 * when a goal opens its details, and when a page arrives.
 */
export async function measureObjectives(browser, address) {
  const { page, list } = await openGoals(browser, address);
  const drawnAgain = {
    cards: await countDuring(page, CARD, () => list.evaluate(scrollToAndFro)),
    levels: await countDuring(page, LEVELS, () => list.evaluate(scrollToAndFro)),
  };
  await page.locator(CARD).evaluateAll(markOthers);
  const forDetails = await countDuring(page, '[data-other]', () =>
    page.getByTestId('objective-card-details').first().click(),
  );
  const forPage = await countDrawnForPage(page, list, CARD, /getMyObjectives\?.*after=/);
  await page.close();

  const second = await openGoals(browser, address);
  const longestTask = await goThroughPages(second.page, second.list, 'End of goals');
  await second.page.close();
  await resetTo(address, 'standard');
  return { ...drawnAgain, forDetails, forPage, longestTask };
}
