import { setTimeout as pause } from 'node:timers/promises';
import { timeUntilShown } from './course.mjs';
import { openCourse } from './steps.mjs';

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

export const measureClassroom = async (browser, address) => ({
  first: await timeClassroom(browser, address, false),
  prefetched: await timeClassroom(browser, address, true),
});
