import { resetTo } from './courses.mjs';
import { countDuring, open } from './drawings.mjs';
import { goThroughPages } from './pages.mjs';
import { signInAndSkipTour } from './signIn.mjs';

const ENTRY = '[data-testid=notif_card]';

async function openBell(browser, address) {
  await resetTo(address, 'large');
  const page = await open(browser, address);
  await signInAndSkipTour(page, address);
  await page.getByTestId('home-screen-header_notifications-badge').click();
  await page.locator(ENTRY).first().waitFor();
  await page.waitForTimeout(1000);
  return page;
}

/** While somebody goes through 2,000 notifications: the longest task, and the entries drawn again when one is read. */
export async function measureList(browser, address) {
  const page = await openBell(browser, address);
  // One that leads nowhere: the list stays in view.
  const drawnAgain = await countDuring(page, ENTRY, () =>
    page.locator(ENTRY, { hasText: 'The list of' }).first().click(),
  );
  const longestTask = await goThroughPages(page, page.getByTestId('notifications-info'), 'End of notifications');
  await page.close();
  await resetTo(address, 'standard');
  return { drawnAgain, longestTask };
}
