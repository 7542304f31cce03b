import { STEP, scrollThrough } from './lists.mjs';
import { openStep } from './uploads.mjs';

const PAGES = 200;

async function printDocument(browser) {
  const page = await browser.newPage();
  const text = 'Wear shoes with steel caps from the gate on. '.repeat(40);
  const pages = Array.from({ length: PAGES }, (_, index) => `<h1>Chapter ${index + 1}</h1><p>${text}</p>`);
  await page.setContent(`<style>p { break-after: page }</style>${pages.join('')}`);
  const document = await page.pdf();
  await page.close();
  return document;
}

/** Runs in the page. */
function countCanvases() {
  const count = () => document.querySelectorAll('canvas').length;
  globalThis.mostCanvases = count();
  new MutationObserver(() => {
    globalThis.mostCanvases = Math.max(globalThis.mostCanvases, count());
  }).observe(document, { childList: true, subtree: true });
}

/** Runs in the page: the size of the reader, and of its worker. */
const sumScripts = () =>
  performance
    .getEntriesByType('resource')
    .filter((entry) => entry instanceof PerformanceResourceTiming)
    .filter(({ name }) => /\/pdf-[^/]*\.js$/.test(name))
    .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);

/** The size of what the first PDF loads. Then, while 200 pages pass: the longest task, and the most canvases at once. */
export async function measurePdf(browser, address) {
  const body = await printDocument(browser);
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  await context.route('**/demo/handbook.pdf', (route) =>
    route.fulfill({ body, contentType: 'application/pdf', headers: { 'Access-Control-Allow-Origin': '*' } }),
  );

  const page = await openStep(context, address, '/training/view/181/step/1812', 'Ways out');
  await page.locator('canvas').first().waitFor();
  await page.evaluate(countCanvases);
  const longestTask = await page.getByTestId('pdf-pages').evaluate(scrollThrough, STEP);
  await page
    .getByRole('group', { name: `${PAGES} / ${PAGES}` })
    .locator('canvas')
    .waitFor();
  const mostCanvases = await page.evaluate(() => globalThis.mostCanvases);
  const loaded = await page.evaluate(sumScripts);
  await context.close();
  return { loaded, longestTask, mostCanvases };
}
