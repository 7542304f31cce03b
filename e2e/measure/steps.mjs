import { setTimeout as pause } from 'node:timers/promises';
import { countDuring, open } from './drawings.mjs';
import { fillForm } from './signIn.mjs';

const TEXT = '[data-testid=read_step_screen_webview]';

/** As somebody who skips all tours. */
export async function signIn(page, address, username) {
  // The platform remembers who has seen them.
  for (const name of ['tour-skip-button', 'tour-main-button']) {
    // One can also go by itself, with its page.
    const press = (button) => button.click({ timeout: 2000 }).catch(() => undefined);
    await page.addLocatorHandler(page.getByTestId(name), press);
  }
  await fillForm(page, address, username);
  await page.getByTestId('login-page-classic-auth-validate-button').click();
  await page.getByTestId('navbar_menu_item_MyLearningNavigator').waitFor();
}

/** Up to the steps of one of the learner's courses. */
export async function openCourse(page, address, course) {
  const press = (name) => page.getByTestId(name).click();
  await signIn(page, address);
  await press('navbar_menu_item_MyLearningNavigator');
  await press('my_learning_card_trainings');
  await page.getByRole('button', { name: course, exact: true }).click();
  await page.getByRole('tab', { name: 'Steps' }).click();
}

async function openStep(page, address, course, step) {
  await openCourse(page, address, course);
  const calls = [];
  page.on('request', (request) => calls.push(request.url()));
  await page.getByTestId('training_step_touchable').filter({ hasText: step }).click();
  return calls;
}

/** Runs in the page. */
async function timeUntilNext(button, text) {
  const former = document.querySelector(text);
  const start = performance.now();
  button.click();
  while ([null, former].includes(document.querySelector(text))) await new Promise(requestAnimationFrame);
  return performance.now() - start;
}

/** Runs in the page: milliseconds until the storage holds what the press has left for the platform. */
const timeUntilKept = (button) =>
  new Promise((resolve) => {
    const { put } = IDBObjectStore.prototype;
    const start = performance.now();
    IDBObjectStore.prototype.put = function (value, key) {
      const isWork = String(key).startsWith('root:outbox/');
      if (isWork) this.transaction.addEventListener('complete', () => resolve(performance.now() - start));
      return put.call(this, value, key);
    };
    button.click();
  });

/**
 * What a text step costs: its calls, the way from the press to the stored record and, with slow calls, to the next step,
 * and drawings while the time runs.
 */
export async function measureSteps(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  const calls = await openStep(page, address, 'Posture', 'Chair');
  await pause(3000);
  // The first report of time comes after ten seconds, and the tip about texts is counted as well.
  const opening = calls.filter((url) => /\/mw\/(?!actionhistory)/.test(url)).length;
  const button = page.getByTestId('step-navigation-next');
  const kept = await button.evaluate(timeUntilKept);
  await pause(1000);
  await page.route(/\/(?:mw|api-mobile)\//, async (route) => {
    await pause(300);
    await route.continue();
  });
  const next = await button.evaluate(timeUntilNext, TEXT);
  await page.close();

  const timed = await open(browser, address);
  await openStep(timed, address, 'Ladders', 'Check');
  await timed.locator(TEXT).waitFor();
  const drawings = await countDuring(timed, TEXT, () => pause(5000));
  await timed.close();
  return { opening, kept, next, drawings };
}
