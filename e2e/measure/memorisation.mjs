import { findLongestTaskOfHome } from './home.mjs';
import { fillForm } from './signIn.mjs';

/** Until the next reset. */
async function switchOff(address) {
  const setting = { company: 'acme', section: 'flags', key: 'mobTrainingMemorisation', value: null };
  await fetch(`${address}/control/settings`, { method: 'POST', body: JSON.stringify(setting) });
}

/** The size of the scripts that come between Home and the first question. */
async function sumScripts(browser, address) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  const find = (name) => page.getByTestId(name);
  await fillForm(page, address, 'mindful');
  await find('login-page-classic-auth-validate-button').click();
  await find('home-list-domoscio-row').waitFor();
  await page.waitForLoadState('networkidle');

  const scripts = [];
  page.on('response', (response) => {
    if (response.request().resourceType() === 'script') scripts.push(response.request().sizes());
  });
  await find('home-list-domoscio-row').click();
  await find('domoscio-start').click();
  await find('domoscio-choice-0').waitFor();
  const sizes = await Promise.all(scripts);
  await page.close();
  return sizes.reduce((sum, { responseBodySize }) => sum + responseBodySize, 0);
}

/** What the memorisation loads, and the longest task of Home without it and with it. 0 when no task takes 50 ms. */
export async function measureMemorisation(browser, address) {
  const scripts = await sumScripts(browser, address);
  const without = await findLongestTaskOfHome(browser, address, () => switchOff(address));
  return { scripts, without, with: await findLongestTaskOfHome(browser, address) };
}
