import { resetTo } from './courses.mjs';
import { open } from './drawings.mjs';
import { countDrawnForPage, goThroughPages } from './pages.mjs';
import { openProfile } from './profile.mjs';

const CARD = '[data-testid^=legal-document-]';

async function openDocuments(browser, address) {
  await resetTo(address, 'large');
  const page = await open(browser, address);
  await openProfile(page, address);
  await page.getByTestId('profile-my_legal_documents').click();
  await page.locator(CARD).first().waitFor();
  return { page, list: page.getByTestId('legal-documents-list') };
}

/** While somebody goes through 2,000 documents: the longest task, and the cards drawn again when a page arrives. */
export async function measureLegalDocuments(browser, address) {
  const first = await openDocuments(browser, address);
  const drawnAgain = await countDrawnForPage(first.page, first.list, CARD, /getAllMyDocuments\?.*after=/);
  await first.page.close();

  const second = await openDocuments(browser, address);
  const longestTask = await goThroughPages(second.page, second.list, 'End of documents');
  await second.page.close();
  await resetTo(address, 'standard');
  return { drawnAgain, longestTask };
}
