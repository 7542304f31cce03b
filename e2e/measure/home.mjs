import { resetTo } from './courses.mjs';
import { countDuring, open } from './drawings.mjs';
import { signInAndSkipTour } from './signIn.mjs';
import { readLongestTask, recordTasks } from './tasks.mjs';

/** What the sections of the home screen ask for. */
const CALLS = /getUserUpcomingSessions|list-my-trainings|getMyPathtrainings|getMyObjectives|getNews/;

const CARDS = '[data-testid^=home-][data-testid$=list-item]';
const LAST_CARD = '[data-testid=home-objectives-list-item]';

async function openHome(page, address) {
  await resetTo(address, 'standard');
  await signInAndSkipTour(page, address);
  await page.locator(LAST_CARD).first().waitFor();
}

/** Runs in the page before everything else. Notes when each element is there, frame by frame. */
function noteArrivals(selectors) {
  globalThis.arrivals = {};
  const look = () => {
    for (const selector of selectors) {
      if (document.querySelector(selector)) globalThis.arrivals[selector] ??= performance.now();
    }
    requestAnimationFrame(look);
  };
  look();
}

/**
 * Milliseconds from the tabs to the first card of the last section, for somebody who has been here before. `answer` gets
 * the route of each call that the sections make.
 */
export async function timeLastSection(browser, address, answer) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openHome(page, address);
  await page.waitForTimeout(1000);
  await page.route(CALLS, answer);
  await page.addInitScript(noteArrivals, ['[role=tab]', LAST_CARD]);
  await page.reload({ waitUntil: 'commit' });
  await page.locator(LAST_CARD).first().waitFor();
  const { '[role=tab]': tabs, [LAST_CARD]: card } = await page.evaluate(() => globalThis.arrivals);
  await page.close();
  return card - tabs;
}

/** How many cards are drawn again when a refresh brings the same data, while the home screen shows and while it does not. */
export async function countCardsDrawnAgain(browser, address) {
  const page = await open(browser, address);
  await openHome(page, address);
  const openTab = (name) => page.getByTestId(`navbar_menu_item_${name}`).click();
  const arrive = () => page.waitForResponse(/getMyObjectives/);

  await openTab('ProfileTabs');
  const shown = await countDuring(page, CARDS, () => Promise.all([arrive(), openTab('Home')]));

  await openTab('ProfileTabs');
  /** @type {(value?: unknown) => void} */
  let release = () => undefined;
  const isHeld = new Promise((resolve) => {
    release = resolve;
  });
  await page.route(CALLS, (route) => isHeld.then(() => route.continue()));
  await openTab('Home');
  await openTab('ProfileTabs');
  const hidden = await countDuring(page, CARDS, () => Promise.all([arrive(), release()]));
  await page.close();
  return { shown, hidden };
}

/**
 * From the start of the app to the last section, for somebody who has been here before. 0 when no task takes 50 ms.
 * `change` may change the company's settings.
 */
export async function findLongestTaskOfHome(browser, address, change = async () => {}) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openHome(page, address);
  await change();
  await page.waitForTimeout(1000);
  // On a second visit the browser keeps what it has compiled, in a long task of its own.
  await page.reload();
  await page.locator(LAST_CARD).first().waitFor();
  await page.waitForTimeout(1000);
  await page.addInitScript(recordTasks);
  await page.reload({ waitUntil: 'commit' });
  await page.locator(LAST_CARD).first().waitFor();
  await page.waitForTimeout(500);
  const longest = await readLongestTask(page);
  await page.close();
  return longest;
}
