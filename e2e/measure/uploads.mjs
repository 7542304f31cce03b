/*
 * Measures what files cost in the browser: how smooth the page stays while a large film goes up,
 * and how much is loaded to read a first HEIC picture. The upload is watched in a step of a
 * course, the picture in the playground, which needs no sign-in. Both hand over files through the
 * browser's file chooser.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { countDuring, open } from './drawings.mjs';
import { signIn } from './steps.mjs';
import { readLongestTask, recordTasks } from './tasks.mjs';

const FILM_SIZE = 40_000_000;
/**
 * Matches only while the button is not busy, so waiting for it means waiting until the uploads are
 * over.
 */
const SEND_BUTTON = '[data-testid=step-files-send][aria-busy=false]';

/** By the path of its course, and its title. */
export async function openStep(browser, address, course, title) {
  const page = await open(browser, address);
  await signIn(page, address);
  // The path is appended as it is and has to begin with a slash.
  await page.goto(address + course);
  await page.getByTestId('training_step_touchable').filter({ hasText: title }).click();
  return page;
}

/** The source is the position of its row. */
async function pick(page, source, files) {
  // The wait begins before the presses, because a chooser that opened earlier would go unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('import-file-button').click();
  await page.getByTestId(`sheet-action-${source}`).click();
  await (await chooser).setFiles(files);
}

/** While a film of 40 MB goes up: the longest task, and in how many rows of other files something is drawn again. */
export async function measureUpload(browser, address) {
  const folder = mkdtempSync(path.join(tmpdir(), 'film-'));
  const film = path.join(folder, 'film.mp4');
  writeFileSync(film, Buffer.alloc(FILM_SIZE));
  const page = await openStep(browser, address, '/training/view/115/step/1152', 'Your parcel');
  const documents = ['a.pdf', 'b.pdf', 'c.pdf'];
  // These three are up before the film starts. They are the other rows, in which nothing should
  // have to change.
  await pick(
    page,
    0,
    documents.map((name) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF') })),
  );
  await page.locator(SEND_BUTTON).waitFor();

  await pick(page, 1, film);
  const ring = page.getByTestId('uploaded-file').filter({ hasText: 'film.mp4' }).locator('svg circle');
  await ring.first().waitFor();
  // Recording starts once the film's ring shows, which leaves out the tasks of signing in and of
  // the documents. The ring's removal then ends the count of drawings.
  await page.evaluate(recordTasks);
  const drawnRows = await countDuring(page, '[data-testid=uploaded-file]:not(:has([aria-label="film.mp4"]))', () =>
    ring.first().waitFor({ state: 'detached' }),
  );
  await page.locator(SEND_BUTTON).waitFor();
  const longestTask = await readLongestTask(page);
  await page.close();
  rmSync(folder, { recursive: true });
  return { longestTask, drawnRows };
}

/** The size of what is loaded for the first HEIC picture. */
export async function measureHeic(browser, playgroundAddress) {
  const page = await browser.newPage({ serviceWorkers: 'block' });
  await page.goto(`${playgroundAddress}/specimens/pickers`);
  const code = page.waitForResponse(/\/heic-to-/);
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Library' }).click();
  await (await chooser).setFiles(path.join(import.meta.dirname, '../files/photo.heic'));
  // The size of the body as it came over the network, so still compressed if the server compresses
  // it.
  const { responseBodySize } = await (await code).request().sizes();
  await page.close();
  return responseBodySize;
}
