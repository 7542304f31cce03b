import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { expect, test } from './journey';
import { chooseLanguage, logOut, pressLanguage } from './settings';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const GRANT = 'POST /mw/oauth/token';
const SAVING_LANGUAGE = { method: 'PUT', path: '/mw/mobiles/updateCurrentUserLocale' };
const SAVE_LANGUAGE = `${SAVING_LANGUAGE.method} ${SAVING_LANGUAGE.path}`;

const home = (page: Page) => page.getByRole('tab', { name: 'Home' });

/** The app's sign-ins and renewals, and what the user has asked for, in order. */
async function calls(platform: ReturnType<typeof steer>) {
  const made = (await platform.requests()).map(({ method, path }) => `${method} ${path}`);
  // With the first sign-in the tours are learned, without the app.
  return made.filter((call) => call === GRANT || call === SAVE_LANGUAGE).slice(1);
}

// One call alone finds its token expired: the app has others under way, and the first of them would renew it.

test('a session outlives a reload, and is renewed where its tokens have run out', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await page.reload();
  await expect(home(page)).toBeVisible();
  expect(await calls(platform)).toEqual([GRANT]);

  await platform.addFault({ method: 'GET', path: '/mw/mobiles/getDashboardImageOrVideo', status: 401 });
  await page.reload();
  await expect(home(page)).toBeVisible();
  // The tabs may open before the platform has answered.
  await expect.poll(() => calls(platform)).toEqual([GRANT, GRANT]);
});

test('tokens that run out meanwhile are renewed once, and the call is made again', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await platform.addFault({ ...SAVING_LANGUAGE, status: 401 });
  await chooseLanguage(page, 'Français');
  await expect(page.getByRole('tab', { name: 'Accueil' })).toBeVisible();
  expect(await calls(platform)).toEqual([GRANT, SAVE_LANGUAGE, GRANT, SAVE_LANGUAGE]);
});

test('two tabs renew their tokens once, and a logout in one of them ends the session for good', async ({
  page,
  context,
  platform,
}) => {
  await signInAndSkipTours(page);
  const other = await context.newPage();
  const tabs = [page, other];
  await other.goto('/');
  await expect(home(other)).toBeVisible();
  await platform.expireTokens();
  await Promise.all(tabs.map((tab) => tab.getByRole('tab', { name: 'My Learning' }).click()));
  await Promise.all(tabs.map((tab) => tab.getByRole('button', { name: /^Courses/ }).click()));
  for (const tab of tabs) await expect(tab.getByText('41 courses')).toBeVisible();
  for (const tab of tabs) {
    await tab.reload();
    await expect(home(tab)).toBeVisible();
  }
  expect(await calls(platform)).toEqual([GRANT, GRANT]);

  await logOut(page);
  const expectLogin = () =>
    Promise.all(tabs.map((tab) => expect(tab.getByPlaceholder('What is your platform URL?')).toBeVisible()));
  await expectLogin();
  await Promise.all(tabs.map((tab) => tab.reload()));
  await expectLogin();
});

test('what the company changes reaches every tab with the next start of one', async ({ page, context, platform }) => {
  await signInAndSkipTours(page);
  const name = home(page).getByText('Home', { exact: true });
  await expect(name).toHaveCSS('color', 'rgb(0, 170, 85)');
  const change = { company: 'acme', section: 'customization' };
  await platform.changeSetting({ ...change, key: 'primary_color', value: '#aa0000' });
  await platform.changeSetting({ ...change, key: 'font', value: 'lato' });
  await platform.changeSetting({ company: 'acme', section: 'catalog', key: 'activated', value: false });
  await (await context.newPage()).goto('/');
  await expect(name).toHaveCSS('color', 'rgb(170, 0, 0)');
  await expect(name).toHaveCSS('font-family', /^lato-/);
  await expect(page.getByRole('tab', { name: 'Catalogue' })).toBeHidden();
});

test('a session that cannot be renewed ends at the login page', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await platform.addFault({ ...SAVING_LANGUAGE, status: 401 });
  const refusal = { status: 400, body: { error: 'invalid_grant' }, times: 3 };
  await platform.addFault({ method: 'POST', path: '/mw/oauth/token', ...refusal });
  await pressLanguage(page, 'Français');
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();

  await page.reload();
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
  expect(await calls(platform)).toEqual([GRANT, SAVE_LANGUAGE, GRANT, GRANT, GRANT]);
});
