import { resetTo } from './courses.mjs';
import { countDuring, open } from './drawings.mjs';
import { countDrawnForPage, goThroughPages } from './pages.mjs';
import { signInAndSkipTour } from './signIn.mjs';
import { findLongestTask } from './tasks.mjs';

const CARD = '[data-testid=catalog_trainings_tab_training_card]';
/** The lists above. Their cards have the same name. */
const SHORT_LIST = '[data-testid^=component_catalog_training_list_horizontal]';

export async function openCatalog(page, address) {
  await resetTo(address, 'large');
  await signInAndSkipTour(page, address);
  await page.getByTestId('navbar_menu_item_CatalogStack').click();
  const skipButton = page.getByTestId('tour-skip-button');
  await skipButton.click();
  await skipButton.waitFor({ state: 'detached' });
  return page.getByTestId('catalog_courses_list');
}

/** How many cards are drawn again when the second page arrives, and while a word is typed. */
async function countDrawnAgain(browser, address) {
  const page = await open(browser, address);
  const list = await openCatalog(page, address);
  const forPage = await countDrawnForPage(page, list, CARD, /catalog\/trainings\?page=2/);

  await list.evaluate((element) => element.scrollTo(0, 0));
  await page.waitForTimeout(500);
  const forWord = await countDuring(page, `${CARD}, ${SHORT_LIST} ${SHORT_LIST}`, () =>
    page.getByTestId('catalog_trainings_search_input').pressSequentially('zz'),
  );
  await page.close();
  return { forPage, forWord };
}

/** Scrolls through all courses, and marks the last one. */
async function goThroughAll(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const list = await openCatalog(page, address);
  const scrolling = await goThroughPages(page, list);

  await page.locator(CARD).last().click({ delay: 900 });
  const button = page.getByTestId('sheet-action-0');
  await button.waitFor();
  const longestTask = page.evaluate(findLongestTask, 3000);
  await button.evaluate((element) => element.click());
  const marking = await longestTask;
  await page.close();
  return { scrolling, marking };
}

/** While a learner goes through a catalogue of 2,000 courses. Times are those of the longest tasks. */
export async function measureCatalog(browser, address) {
  const drawnAgain = await countDrawnAgain(browser, address);
  const longest = await goThroughAll(browser, address);
  return { drawnAgain, longest };
}
