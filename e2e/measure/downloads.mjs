import { once } from 'node:events';
import { createServer } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';
import { countDuring, open } from './drawings.mjs';
import { signIn } from './steps.mjs';
import { readLongestTask, recordTasks } from './tasks.mjs';

const PART = Buffer.alloc(1_000_000);
const PARTS = 40;

/** A film that comes within some seconds. */
async function serveFilm() {
  const server = createServer(async (_, response) => {
    response.writeHead(200, { 'Content-Length': PART.length * PARTS, 'Access-Control-Allow-Origin': '*' });
    for (let count = 0; count < PARTS; count += 1) {
      response.write(PART);
      await pause(50);
    }
    response.end();
  });
  await once(server.listen(0), 'listening');
  return { close: () => server.close(), url: `http://localhost:${Object(server.address()).port}/` };
}

/** Runs in the page. */
async function findLargestFile() {
  const root = await navigator.storage.getDirectory();
  const folder = await (await root.getDirectoryHandle('videos')).getDirectoryHandle('step');
  let largest = 0;
  for await (const file of folder.values()) {
    if (file instanceof FileSystemFileHandle) largest = Math.max(largest, (await file.getFile()).size);
  }
  return largest;
}

/** While a film of 40 MB comes onto the device: the longest task, and in how many rows of other steps something is drawn. */
export async function measureDownload(browser, address) {
  const film = await serveFilm();
  const page = await open(browser, address);
  await signIn(page, address);
  await page.route('**/demo/small/film.mp4', (route) => route.continue({ url: film.url }));
  await page.goto(`${address}/training/view/160`);
  await page.getByRole('tab', { name: 'Steps' }).click();

  const others = 'div:has(> [data-testid=training_step_touchable]):not(:has([aria-label^="Download: Ride"]))';
  const waitUntilBusy = (isBusy) => page.locator(`[aria-label^="Download: Ride"][aria-busy=${isBusy}]`).waitFor();
  await waitUntilBusy(false);
  await page.evaluate(recordTasks);
  const drawnRows = await countDuring(page, others, async () => {
    await page.getByRole('button', { name: 'Download: Ride' }).click();
    await waitUntilBusy(true);
    await waitUntilBusy(false);
  });
  if ((await page.evaluate(findLargestFile)) !== PART.length * PARTS) throw new Error('The film is not on the device');
  const longestTask = await readLongestTask(page);
  await page.close();
  film.close();
  return { longestTask, drawnRows };
}
