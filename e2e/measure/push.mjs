import { fillForm } from './signIn.mjs';

/** Runs in the page before everything else, in the place of the browser's own push service. */
function replaceService(isSilent) {
  /** @type {any} */
  const subscription = { toJSON: () => ({ endpoint: 'https://push.example/1', keys: { p256dh: '', auth: '' } }) };
  PushManager.prototype.subscribe = () => (isSilent ? new Promise(() => undefined) : Promise.resolve(subscription));
}

async function timeSignIn(browser, address, isSilent) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    permissions: ['notifications'],
  });
  await context.addInitScript(replaceService, isSilent);
  const page = await context.newPage();
  await fillForm(page, address);
  // Whoever types gives the browser time to keep the whole app.
  await page.waitForFunction(() => caches.match('/').then(Boolean), undefined, { timeout: 120_000 });
  const start = Date.now();
  await page.getByTestId('login-page-classic-auth-validate-button').click();
  await page.getByRole('tab').first().waitFor();
  const milliseconds = Date.now() - start;
  await context.close();
  return milliseconds;
}

/** Milliseconds from the press that sends the form to the tabs: the fastest of three, for each kind of push service. */
export async function timeSignIns(browser, address) {
  const atOnce = [];
  const never = [];
  for (let visit = 0; visit < 3; visit += 1) {
    atOnce.push(await timeSignIn(browser, address, false));
    never.push(await timeSignIn(browser, address, true));
  }
  return { atOnce: Math.min(...atOnce), never: Math.min(...never) };
}
