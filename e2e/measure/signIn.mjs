/** All calls of a session, but neither the page's own nor those that begin the session. */
const CALLS = /\/(?:mw|api-mobile)\/(?!oauth\/token|companyplans\/)/;

const find = (page, name) => page.getByTestId(name);
const waitForTabs = (page) => page.getByRole('tab').first().waitFor({ timeout: 120_000 });

export async function fillForm(page, address, username = 'learner') {
  await page.goto(address);
  await find(page, 'login-page-company-input').fill('acme');
  await find(page, 'login-page-company-validate-button').click();
  await find(page, 'login-page-classic-auth-user-input').fill(username);
  await find(page, 'login-page-classic-auth-password-input').fill(`${username}-1`);
}

/** As somebody who skips the introduction of a first visit. */
export async function signInAndSkipTour(page, address, username) {
  await fillForm(page, address, username);
  await find(page, 'login-page-classic-auth-validate-button').click();
  await find(page, 'tour-skip-button').click();
}

async function timeUntilTabs(page, step) {
  const start = Date.now();
  await step();
  await waitForTabs(page);
  return Date.now() - start;
}

/**
 * Milliseconds from the press that sends the form to the tabs, and from opening the app with that session to the tabs.
 * `answer` gets the route of each call that the session makes.
 */
export async function timeSessions(browser, address, answer) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await fillForm(page, address);
  // Whoever types gives the browser time to keep the whole app.
  await page.waitForFunction(() => caches.match('/').then(Boolean), undefined, { timeout: 120_000 });
  await page.route(CALLS, answer);
  const signIn = await timeUntilTabs(page, () => find(page, 'login-page-classic-auth-validate-button').click());
  const start = await timeUntilTabs(page, () => page.reload({ waitUntil: 'commit' }));
  await page.close();
  return { signIn, start };
}

/** Runs in the page. How often the element changes while the user's name does so 20 times. */
async function countDrawings(element) {
  const name = Object.keys(element).find((key) => key.startsWith('__reactFiber$'));
  if (!name) throw new Error('React did not draw this element');
  let fiber = element[name];
  while (!fiber.memoizedProps?.store) fiber = fiber.return;
  const { store } = fiber.memoizedProps;

  let drawings = 0;
  const observer = new MutationObserver(() => {
    drawings += 1;
  });
  observer.observe(element, { subtree: true, childList: true, characterData: true });
  for (let change = 0; change < 20; change += 1) {
    const user = { ...store.getState().profile, displayName: `Learner ${change}` };
    store.dispatch({ type: '@tarvion/profile/store', payload: user });
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  observer.disconnect();
  return drawings;
}

/** How often the first tab is drawn during 20 changes of the store, while it shows and while another one does. */
export async function countTabDrawings(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await signInAndSkipTour(page, address);
  const home = find(page, 'home-screen-container');
  const shown = await home.evaluate(countDrawings);
  await find(page, 'navbar_menu_item_ProfileTabs').click();
  await home.waitFor({ state: 'hidden' });
  const hidden = await home.evaluate(countDrawings);
  await page.close();
  return { shown, hidden };
}
