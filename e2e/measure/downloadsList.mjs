import { resetTo } from './courses.mjs';
import { STEP, scrollThrough } from './lists.mjs';
import { recordWrites, saveEntries } from './savedEntries.mjs';
import { signInAndSkipTour } from './signIn.mjs';
import { readLongestTask, recordTasks } from './tasks.mjs';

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

/** Of 50 KB. */
const RULES = `<p>${'A rule that everybody has to know. '.repeat(1500)}</p>`;

/** The same number of texts of the library. */
function createKeptResources() {
  const texts = Array.from({ length: DOWNLOADED }, (_, index) => {
    const id = index + 1;
    const text = { id, title: `Notice ${id}`, type: 'text', creationDate: '01/02/2026, 12h00', canDownload: true };
    return { ...text, isAccessible: true, content: { id, resourceType: 'text', content: RULES } };
  });
  const map = { items: {}, list: [] };
  return {
    resources: { recentlyViewed: map, folders: map, files: map, tree: {}, offlineItems: {}, currentResource: {} },
    'resources/0': toMap(texts),
  };
}

/** Opens the list of somebody who has many downloads, and finds the longest task while it is gone through. */
async function goThroughList(page, address, entries, text) {
  await resetTo(address, 'large');
  await signInAndSkipTour(page, address);
  await openLearning(page);
  // By then the page has written all that it saves of this visit.
  await page.waitForTimeout(2000);
  await saveEntries(page, entries);

  await page.reload();
  await openLearning(page);
  // What a start leaves for later is no part of it.
  await page.waitForTimeout(5000);
  await page.evaluate(recordTasks);
  await page.getByTestId('my_learning_card_downloads_title').click();
  await page.getByText(text).waitFor();
  const scroller = await page.evaluateHandle(findScroller, text);
  await scroller.evaluate(scrollThrough, STEP);
  return readLongestTask(page);
}

/** Runs in the page. */
function findScroller(text) {
  const isLong = ({ scrollHeight, clientHeight }) => clientHeight > 0 && scrollHeight > 2 * clientHeight;
  return [...document.querySelectorAll('*')].findLast((part) => isLong(part) && part.textContent.includes(text));
}

/** How many parts of the kept resources are written when one of them is opened. */
async function countWrittenParts(page) {
  // A text that has changed would be kept anew.
  await page.route('**/resources/content/*', (route) =>
    route.fulfill({
      json: { id: Number(route.request().url().split('/').at(-1)), type: 'text', content: { content: RULES } },
    }),
  );
  const written = await recordWrites(page, async () => {
    await page.getByTestId('catalog_screen_text_resource_item').last().click();
    await page.getByTestId('step_fullscreen').waitFor();
  });
  if (!written.some(({ key }) => key === 'root:resources')) throw new Error('The opened resource was not noted');
  return written.filter(({ key }) => key.startsWith('root:resources/')).length;
}

/** Longest tasks, and what the opening of a kept resource writes. */
export async function measureDownloadsList(browser, address) {
  const open = async () => (await browser.newContext({ viewport: { width: 390, height: 844 } })).newPage();
  const [first, second] = [await open(), await open()];
  const courses = await goThroughList(first, address, createSavedCourses(), `${DOWNLOADED} downloads`);
  await first.context().close();
  const resources = await goThroughList(second, address, createKeptResources(), `RESOURCES (${DOWNLOADED})`);
  const writtenParts = await countWrittenParts(second);
  await second.context().close();
  return { courses, resources, writtenParts };
}
