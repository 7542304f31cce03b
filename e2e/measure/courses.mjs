import { open } from './drawings.mjs';
import { countDrawnForPage, goThroughPages } from './pages.mjs';
import { signInAndSkipTour } from './signIn.mjs';

const CARD = '[data-testid=training_card_item]';

export const resetTo = (address, scenario) =>
  fetch(`${address}/control/reset`, { method: 'POST', body: JSON.stringify({ scenario }) });

async function openCourses(page, address) {
  // Also so that the learner's first tour comes again.
  await resetTo(address, 'large');
  await signInAndSkipTour(page, address);
  await page.getByTestId('navbar_menu_item_MyLearningNavigator').click();
  await page.getByTestId('my_learning_card_trainings').click();
  await page.locator(CARD).first().waitFor();
  return page.getByTestId('my_courses_flatlist');
}

/** How many cards are drawn again when the second page arrives. */
async function countDrawnAgain(browser, address) {
  const page = await open(browser, address);
  const list = await openCourses(page, address);
  const count = await countDrawnForPage(page, list, CARD, /my-trainings\?page=2/);
  await page.close();
  return count;
}

async function goThroughAll(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const longest = await goThroughPages(page, await openCourses(page, address));
  await page.close();
  return longest;
}

/** While a learner goes through 2,000 courses: the longest task, and the cards drawn again when a page arrives. */
export async function measureCourses(browser, address) {
  const drawnAgain = await countDrawnAgain(browser, address);
  const longestTask = await goThroughAll(browser, address);
  await resetTo(address, 'standard');
  return { longestTask, drawnAgain };
}
