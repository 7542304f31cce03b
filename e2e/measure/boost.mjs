import { setTimeout as pause } from 'node:timers/promises';
import { resetTo } from './courses.mjs';
import { countDuring, open } from './drawings.mjs';
import { goThroughPages } from './pages.mjs';
import { signIn } from './steps.mjs';
import { readLongestTask, recordTasks } from './tasks.mjs';

const VERDICT = '[role=dialog] [role=heading]';
const PLACE = '[data-testid=boost_question_place]';

async function slowDown(page, rate) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate });
}

async function openBoost(page) {
  await page.getByTestId('navbar_menu_item_MyLearningNavigator').click();
  await page.getByTestId('my_learning_card_boost').click();
  await page.getByTestId('sliding_page_button_skip').getByRole('button').click();
  await page.getByTestId('boost_training_item').first().waitFor();
}

/** Runs in the page: milliseconds from the press until something is there. */
async function timeUntilThere(button, selector) {
  const start = performance.now();
  button.click();
  while (!document.querySelector(selector)) await new Promise(requestAnimationFrame);
  return performance.now() - start;
}

/** Runs in the page: milliseconds between the last second of the countdown and the first question. */
async function timeAfterCountdown(selector) {
  const frame = () => new Promise(requestAnimationFrame);
  const readCount = () => document.querySelector('[data-testid=boost-countdown]')?.textContent;
  while (readCount() !== '1') await frame();
  while (readCount() === '1') await frame();
  const start = performance.now();
  while (!document.querySelector(selector)) await frame();
  return performance.now() - start;
}

/**
 * A run on a slow phone: from the end of the countdown to the first question, from "Submit" to the verdict, and what is
 * fetched meanwhile. Then twenty letters are typed into a blank.
 */
export async function measureRun(browser, address) {
  const page = await open(browser, address);
  await signIn(page, address);
  await openBoost(page);
  await page.getByTestId('boost_training_item').filter({ hasText: 'Hygiene' }).click();
  await page.getByRole('radio', { name: '≈ 5 min' }).click();
  await page.route(/\/(?:mw|api-mobile)\//, async (route) => {
    await pause(300);
    await route.continue();
  });
  await slowDown(page, 4);
  await page.getByTestId('boost_configuration_start_button').click();
  await page.getByText('Boost starts in').waitFor();
  await pause(2500);
  const requests = [];
  page.on('request', (request) => requests.push(request.url()));
  const begun = await page.evaluate(timeAfterCountdown, '[data-testid=right-and-wrong-question-no-button]');
  const fetched = requests.filter((url) => /\.(?:js|png|svg|woff2)\b/.test(url)).length;

  const submit = page.getByRole('button', { name: 'Submit answer' });
  await page.getByRole('checkbox', { name: 'False' }).click();
  await pause(500);
  requests.length = 0;
  const judged = await submit.evaluate(timeUntilThere, VERDICT);
  const calls = requests.filter((url) => url.includes('/mw/')).length;

  const next = page.getByRole('button', { name: 'Next' });
  await next.click();
  await page.getByRole('radio', { name: 'The apron' }).click();
  await submit.click();
  await next.click();
  await page.locator(PLACE).getByText('3 / 3').waitFor();
  const field = page.getByTestId('fillintheblanks_question_item');
  await field.focus();
  await pause(1000);
  await page.evaluate(recordTasks);
  const drawn = await countDuring(page, '[data-testid=boost_question_header], [data-testid=sheet-panel]', () =>
    field.pressSequentially('twenty or so, I feel', { delay: 50 }),
  );
  const longestTask = await readLongestTask(page);
  await page.close();
  return { begun, fetched, judged, calls, longestTask, drawn };
}

/** While somebody with 2,000 finished courses goes through ten pages of them, on a slow phone: the longest task. */
export async function measureVeteran(browser, address) {
  await resetTo(address, 'large');
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await signIn(page, address, 'veteran');
  await openBoost(page);
  await slowDown(page, 4);
  const list = page.getByTestId('boost_trainings_scrollview');
  const longestTask = await goThroughPages(page, list, 'Course 160');
  await page.close();
  await resetTo(address, 'standard');
  return longestTask;
}
