import { resetTo } from './courses.mjs';
import { STEP, scrollThrough } from './lists.mjs';
import { saveEntries } from './savedEntries.mjs';
import { fillForm } from './signIn.mjs';

const KNOWN = 2000;
const DOWNLOADED = 200;

const toMap = (records) => Object.fromEntries(records.map((record) => [record.id, record]));

/** As the platform has them, with the first step of every tenth on the device. */
function createSavedCourses() {
  const ids = Array.from({ length: KNOWN }, (_, index) => 1001 + index);
  const findSteps = (id) => [1, 2, 3].map((place) => id * 10 + place);
  const trainings = ids.map((id) => {
    const title = `Course ${id - 1000}`;
    return { id, title, trainingTitle: title, type: 'elearning', modules: [id * 10 + 1] };
  });
  const modules = ids.map((id) => ({ id: id * 10 + 1, title: 'Steps', type: 'online', stepsList: findSteps(id) }));
  const steps = ids.flatMap((trainingId, index) =>
    findSteps(trainingId).map((id, place) => {
      const isDownloaded = place === 0 && index % (KNOWN / DOWNLOADED) === 0;
      const downloadState = isDownloaded ? 'terminated' : undefined;
      return { id, title: `Step ${id}`, type: 'text', trainingId, isAccessible: true, downloadState };
    }),
  );
  return {
    trainings: { all: trainings },
    modules: { items: {} },
    'modules/0': toMap(modules),
    steps: { items: {} },
    'steps/0': toMap(steps),
  };
}

const openLearning = (page) => page.getByTestId('navbar_menu_item_MyLearningNavigator').click();

/** Runs in the page. The browser notes tasks from 50 ms on. */
function recordTasks() {
  globalThis.tasks = [];
  new PerformanceObserver((record) => {
    globalThis.tasks.push(...record.getEntries().map(({ duration }) => duration));
  }).observe({ type: 'longtask' });
}

/** The longest task while somebody who has many downloads opens their list, and goes through it. */
export async function measureDownloadsList(browser, address) {
  await resetTo(address, 'large');
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await fillForm(page, address);
  await page.getByTestId('login-page-classic-auth-validate-button').click();
  await page.getByTestId('tour-skip-button').click();
  await openLearning(page);
  // By then the page has written all that it saves of this visit.
  await page.waitForTimeout(2000);
  await saveEntries(page, createSavedCourses());

  await page.reload();
  await openLearning(page);
  // What a start leaves for later is no part of it.
  await page.waitForTimeout(5000);
  await page.evaluate(recordTasks);
  await page.getByTestId('my_learning_card_downloads_title').click();
  const list = page.getByTestId('downloads_courses_screen_container');
  await list.getByText(`${DOWNLOADED} downloads`).waitFor();
  const scroller = await list.evaluateHandle((tab) =>
    [...tab.querySelectorAll('*')].find(({ scrollHeight, clientHeight }) => scrollHeight > 2 * clientHeight),
  );
  await scroller.evaluate(scrollThrough, STEP);
  const longestTask = await page.evaluate(() => Math.max(0, ...globalThis.tasks));
  await context.close();
  await resetTo(address, 'standard');
  return longestTask;
}
