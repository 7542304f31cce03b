import { fillForm } from './signIn.mjs';

const SERVICES = /\/(?:flags|events\/\w+)$/;
const EVENTS = /\/events\//;

const find = (page, name) => page.getByTestId(name);

/** Milliseconds until somebody new can type the company's name. */
async function timeLoginPage(browser, address, answer) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  await page.route(SERVICES, answer);
  const start = Date.now();
  await page.goto(address, { waitUntil: 'commit' });
  await find(page, 'login-page-company-input').waitFor();
  const milliseconds = Date.now() - start;
  await context.close();
  return milliseconds;
}

/** The same with services that answer at once, and with some that never do: the fastest of five visits each. */
export async function timeLoginPages(browser, address) {
  const atOnce = [];
  const never = [];
  for (let visit = 0; visit < 5; visit += 1) {
    atOnce.push(await timeLoginPage(browser, address, (route) => route.fulfill({ json: {} })));
    never.push(await timeLoginPage(browser, address, () => undefined));
  }
  return { atOnce: Math.min(...atOnce), never: Math.min(...never) };
}

/** How many calls report a sign-in and a walk through ten screens. */
export async function countEventCalls(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  let calls = 0;
  page.on('request', (request) => {
    if (EVENTS.test(request.url())) calls += 1;
  });
  // The platform remembers who has seen the tour.
  await page.addLocatorHandler(find(page, 'tour-skip-button'), (button) => button.click());
  await fillForm(page, address);
  await find(page, 'login-page-classic-auth-validate-button').click();
  await page.getByRole('tab').first().click();

  const tabs = await page.getByRole('tab').all();
  for (const tab of [...tabs, ...tabs]) {
    await tab.click();
    await page.waitForTimeout(1000);
  }
  await page.goto('about:blank');
  await page.close();
  return calls;
}
