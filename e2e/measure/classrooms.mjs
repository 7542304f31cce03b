import { setTimeout as pause } from 'node:timers/promises';
import { timeUntilShown } from './course.mjs';
import { resetTo } from './courses.mjs';
import { STEP, scrollThrough } from './lists.mjs';
import { openCourse, signIn } from './steps.mjs';

const SESSIONS = '[data-testid=sessions-screen-flat] [data-testid^=session-item-]';

const isOfSessions = (response) => response.url().includes('/getAllSessionsForTrainingView/');

/** Milliseconds from the press on a classroom to its sessions, with slow calls. The step before can have fetched them. */
async function timeClassroom(browser, address, isPrefetched) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  await openCourse(page, address, 'Fire safety');
  const find = (title) => page.getByTestId('training_step_touchable').filter({ hasText: title });
  if (isPrefetched) {
    const fetched = page.waitForResponse(isOfSessions);
    await find('Ways out').click();
    await fetched;
    await page.goBack();
  }
  await page.route(/\/(?:mw|api-mobile)\//, async (route) => {
    await pause(300);
    await route.continue();
  });
  const milliseconds = await find('Show classroom sessions').evaluate(timeUntilShown, SESSIONS);
  await page.close();
  return milliseconds;
}

/** The longest task while a learner goes through the 500 sessions of one classroom. */
async function scrollThroughSessions(browser, address) {
  await resetTo(address, 'large');
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await signIn(page, address);
  await page.goto(`${address}/training/view/5001`);
  await page.getByRole('tab', { name: 'Steps' }).click();
  await page.getByTestId('training_step_touchable').click();
  await page.locator(SESSIONS).first().waitFor();
  await page.waitForTimeout(1000);
  const longestTask = await page.getByTestId('sessions-screen-flat').evaluate(scrollThrough, STEP);
  await page.close();
  return longestTask;
}

export const measureClassroom = async (browser, address) => ({
  first: await timeClassroom(browser, address, false),
  prefetched: await timeClassroom(browser, address, true),
  longestTask: await scrollThroughSessions(browser, address),
});
