import { signIn } from './steps.mjs';

/** The package's first page, in whichever player. */
const getLesson = (page, player, depth) => {
  let frame = page.getByTestId(player);
  for (let level = 0; level < depth; level += 1) frame = frame.frameLocator('iframe');
  return frame.getByRole('heading').first();
};

/** Presses the step, and adds up what is loaded until the lesson stands: by the app, and by the pages in it. */
async function openPackage(page, address, lesson) {
  const step = page.getByTestId('training_step_touchable').filter({ hasText: 'Hand signals' });
  // Once the page has come to rest.
  await step.click({ trial: true });
  const responses = [];
  const keep = (response) => responses.push(response);
  page.on('response', keep);
  const start = performance.now();
  await step.click();
  await lesson.waitFor();
  const milliseconds = performance.now() - start;
  page.off('response', keep);

  const bytes = { app: 0, pages: 0 };
  for (const response of responses) {
    const { responseBodySize } = await response.request().sizes();
    bytes[response.url().startsWith(address) ? 'app' : 'pages'] += responseBodySize;
  }
  return { milliseconds, ...bytes };
}

/** What the first package costs in the platform's player, and then, downloaded, in the one on the device. */
export async function measurePackageOpening(browser, address) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  // What the browser keeps of the app would not be counted. A route would hold up each frame for a second.
  await context.addInitScript((app) => {
    if (location.origin === app) navigator.serviceWorker.register = () => Promise.reject(new Error('Not now'));
  }, address);
  const page = await context.newPage();
  await signIn(page, address);
  await page.goto(`${address}/training/view/171`);
  await page.getByRole('tab', { name: 'Steps' }).click();
  const online = await openPackage(page, address, getLesson(page, 'online_scorm_step_screen_webview', 4));
  await page.goBack();

  await page.getByRole('button', { name: 'Download: Hand signals' }).click();
  await page.getByText('Step successfully downloaded').waitFor();
  await page.evaluate(() => {
    Object.defineProperty(navigator, 'onLine', { value: false });
    dispatchEvent(new Event('offline'));
  });
  await page.getByText('No internet connection').waitFor();
  const offline = await openPackage(page, address, getLesson(page, 'offline_scorm_step_screen_webview', 3));
  await context.close();
  return { online, offline };
}
