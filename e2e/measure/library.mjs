import { openCatalog } from './catalog.mjs';
import { open } from './drawings.mjs';
import { countDrawnForPage, goThroughPages } from './pages.mjs';

const ROW = '[data-testid=catalog_resource_item_container]';

async function openLibrary(page, address) {
  await openCatalog(page, address);
  await page.getByTestId('catalog_resources_tab_button').click();
  await page.locator(ROW).first().waitFor();
  return page.getByTestId('catalog_screen_resources_list');
}

/** How many files are drawn again when the second page arrives, as cards or as rows. */
async function countDrawnAgain(browser, address, areRows) {
  const page = await open(browser, address);
  const list = await openLibrary(page, address);
  if (areRows) await page.getByTestId('resources_display_mode_button').click();
  const count = await countDrawnForPage(page, list, ROW, /resources\/0\?page=2/);
  await page.close();
  return count;
}

/** While a learner goes through a library of 2,000 texts: the longest task, and what is drawn again for a page. */
export async function measureLibrary(browser, address) {
  const cards = await countDrawnAgain(browser, address, false);
  const rows = await countDrawnAgain(browser, address, true);
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const longestTask = await goThroughPages(page, await openLibrary(page, address));
  await page.close();
  return { cards, rows, longestTask };
}
