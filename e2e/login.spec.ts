import type { Page } from '@playwright/test';
import { startPlatform } from '../server/startPlatform';
import { steer } from '../server/steer';
import { expect, test } from './journey';
import { enterCompany, fillInCompany, sendForm } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

/** Beside that of the toasts, which is always there. */
const expectAlert = (page: Page, text: string) =>
  expect(page.getByRole('alert').filter({ hasText: /./ })).toHaveText(text);

const tabs = (page: Page) => page.getByRole('tab');

test('a company that nobody knows is asked for again, a known one shows its own page and opens its tabs', async ({
  page,
}) => {
  await enterCompany(page, 'nowhere');
  await expectAlert(page, "We couldn't find your company. Try again!");
  const company = page.getByPlaceholder('What is your platform URL?');
  await expect(company).toHaveValue('nowhere');

  await company.fill('https://acme/');
  await company.press('Enter');
  await expect(page.getByRole('heading', { name: 'Welcome to the Acme academy' })).toHaveCSS(
    'color',
    'rgb(11, 61, 46)',
  );
  const pictures = page.getByTestId(/^login-page-view-background-color/).locator('img');
  await expect(pictures.first()).toHaveAttribute('src', /login\.png$/);
  await expect(pictures.nth(1)).toHaveAttribute('src', /logo\.png$/);

  await sendForm(page);
  await expect(tabs(page)).toHaveText(['Home', 'Community', 'My Learning', 'Catalogue', 'Profile']);
});

test('nothing is asked for before the login page stands', async ({ page, platform }) => {
  await page.addInitScript(() => {
    const { fetch } = window;
    const early: unknown[] = [];
    window.fetch = (...call) => {
      if (document.getElementById('splash')) early.push(call[0]);
      return fetch(...call);
    };
    new MutationObserver((_, observer) => {
      if (document.getElementById('splash') || !document.querySelector('input')) return;
      observer.disconnect();
      early.push(...Array.from(document.querySelectorAll('link[rel=prefetch]'), (link) => link.outerHTML));
    }).observe(document, { childList: true, subtree: true });
    Object.assign(window, { early });
  });
  await page.goto('/');
  await expect(page.locator('link[rel=prefetch]')).not.toHaveCount(0);
  await expect.poll(async () => (await platform.requests()).map(({ path }) => path)).toContain('/flags');
  expect(await page.evaluate(() => Reflect.get(window, 'early'))).toEqual([]);
});

test('whoever is faster than the code behind the first page waits for it, even when it fails to come at first', async ({
  page,
}) => {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  let hasFailed = false;
  await page.route('**/LateServices-*.js', async (route) => {
    if (!hasFailed) {
      hasFailed = true;
      await route.abort();
      return;
    }
    await released;
    await route.continue();
  });
  await enterCompany(page);
  await expect(page.getByTestId('login-page-waiting')).toBeVisible();
  release();
  await expect(page.getByRole('heading', { name: 'Welcome to the Acme academy' })).toBeVisible();
});

test('only letters that few texts have bring a whole font', async ({ page }) => {
  const wholeFonts: string[] = [];
  page.on('request', (request) => {
    if (/\.ttf$/.test(request.url())) wholeFonts.push(request.url());
  });
  await page.goto('/');
  const company = page.getByPlaceholder('What is your platform URL?');
  await company.fill('Société “42”');
  await page.evaluate(() => document.fonts.ready);
  const isAsked = page.waitForRequest(/archivo-regular\.\w+\.latin\.woff2$/);
  await company.fill('Łódź');
  await isAsked;
  await page.evaluate(() => document.fonts.ready);
  expect(wholeFonts).toEqual([]);

  await company.fill('Gəncə');
  await expect.poll(() => wholeFonts).toEqual([expect.stringContaining('archivo-regular')]);
});

test('the company of the last time stands in the field', async ({ page }) => {
  await enterCompany(page, 'nordic');
  await page.getByRole('button', { name: 'Back' }).click();
  const company = page.getByPlaceholder('What is your platform URL?');
  await expect(company).toHaveValue('nordic');
  await page.reload();
  await expect(company).toHaveValue('nordic');
});

test('whoever goes back and enters another company is offered its own ways to sign in', async ({ page }) => {
  const signOns = page.getByTestId('login-page-sso-button');
  const signUp = page.getByRole('link', { name: 'Sign up' });
  await enterCompany(page, 'meadow');
  await expect(signOns).toHaveCount(2);
  await expect(signUp).toBeVisible();

  await page.getByRole('button', { name: 'Back' }).click();
  await fillInCompany(page, 'learn.palvex.example');
  await expect(signOns).toHaveCount(1);

  await page.getByRole('button', { name: 'Back' }).click();
  await fillInCompany(page, 'nordic');
  await expect(page.getByPlaceholder('2FA Code')).toBeVisible();
  await expect(signUp).toBeHidden();
});

test('the notice that there is no network stands below the page', async ({ page, context }) => {
  await page.goto('/');
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
  await context.setOffline(true);
  await expect.poll(async () => (await page.getByTestId('offline-notice').boundingBox())?.y).toBeGreaterThan(750);
});

test('a refused sign-in says why and keeps what is typed, and the next press opens the tabs', async ({
  page,
  platform,
}) => {
  await enterCompany(page);
  await sendForm(page, 'suspended', 'suspended-1');
  await expectAlert(page, 'Access denied: User is suspended. Please contact your administrator.');

  const body = { error: 'access_denied', reason: 'failed_login_attempt_left', attemptsRemaining: 2 };
  await platform.addFault({ method: 'POST', path: '/mw/oauth/token', status: 400, body });
  await sendForm(page);
  await expectAlert(
    page,
    'Login or password are not correct. After 2 more unsuccessful login attempts your account will be suspended.',
  );
  await expect(page.getByPlaceholder('Login')).toHaveValue('learner');
  await expect(page.getByPlaceholder('Password')).toHaveValue('learner-1');
  await page.getByRole('button', { name: 'Connection' }).click();
  await expect(tabs(page).first()).toBeVisible();
});

test('where a second factor is asked for, only the right code opens the tabs', async ({ page }) => {
  await enterCompany(page, 'nordic');
  const code = page.getByPlaceholder('2FA Code');
  await code.fill('654321');
  await sendForm(page);
  await expectAlert(page, 'The two-factor authentication code you entered was incorrect.');

  // As mails write it.
  await code.fill('123 456');
  await code.press('Enter');
  await expect(tabs(page)).toHaveText(['Home', 'My Learning', /Profile$/]);
});

test('a form that a password manager sends itself signs in without a reload', async ({ page }) => {
  await enterCompany(page);
  await page.locator('input[autocomplete="username"]').fill('learner');
  const password = page.locator('input[autocomplete="current-password"]');
  await password.fill('learner-1');
  await page.evaluate(() => Object.assign(window, { isSamePage: true }));
  await password.evaluate((field: HTMLInputElement) => field.form?.requestSubmit());
  await expect(tabs(page).first()).toBeVisible();
  expect(await page.evaluate(() => 'isSamePage' in window)).toBe(true);
});

test("the company's help covers the form, and the browser's Back only closes it", async ({ page }) => {
  await enterCompany(page);
  await page.getByPlaceholder('Login').fill('learner');
  await page.getByRole('button', { name: 'Need help?' }).click();
  const help = page.getByRole('dialog', { name: 'Information' });
  await expect(help).toContainText('Ask your manager for an account');
  await page.goBack();
  await expect(help).toBeHidden();
  await expect(page.getByPlaceholder('Login')).toHaveValue('learner');
});

test('ten quick taps on the logo switch the developer mode on, nine do not', async ({ page }) => {
  await page.goto('/');
  const logo = page.getByTestId('login-page-header-logo');
  const message = page.getByText('You are now in developer mode');
  // Within the page: on a busy machine single presses are too far apart.
  const tap = (times: number) =>
    logo.evaluate((element: HTMLElement, count) => {
      for (let taps = 0; taps < count; taps++) element.click();
    }, times);
  await tap(9);
  await page.waitForTimeout(600);
  await tap(1);
  await expect(message).toBeHidden();
  await tap(10);
  await expect(message).toBeVisible();
});

test.describe('on a turned phone', () => {
  test.use({ viewport: { width: 844, height: 390 } });

  test('field and button stay above an open keyboard, wherever the browser has moved the page', async ({ page }) => {
    await enterCompany(page);
    // Like a finger, this waits until the card has come to rest.
    await page.getByPlaceholder('Password').click();
    const [height, offsetTop] = [190, 120];
    await page.evaluate(
      (seen) => {
        for (const [name, value] of Object.entries(seen)) Object.defineProperty(visualViewport, name, { value });
        for (const name of ['resize', 'scroll']) visualViewport?.dispatchEvent(new Event(name));
      },
      { height, offsetTop },
    );

    for (const part of [page.getByPlaceholder('Password'), page.getByRole('button', { name: 'Connection' })]) {
      await expect
        .poll(async () => {
          const box = await part.boundingBox();
          return box && box.y >= offsetTop && box.y + box.height <= offsetTop + height;
        })
        .toBe(true);
    }
  });
});

test('the edition of one company starts with the ways in, and asks again for those that it could not get', async ({
  page,
}) => {
  const { url, close } = await startPlatform();
  const path = '/mw/mobiles/getCompanyAuthInfos/learn.palvex.example';
  await steer({ url }).addFault({ method: 'GET', path, drop: 'before', times: 2 });
  await page.goto(url);
  await expectAlert(page, 'An internet connection is required to log in.');
  await page.getByRole('button', { name: 'Retry' }).click();

  await expect(page.getByText('Connect with')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Sign up' })).toBeVisible();
  await page.getByRole('button', { name: 'Login and password' }).click();
  await sendForm(page);
  await expect(tabs(page).first()).toBeVisible();

  // Its users find the pages of their work on the home screen.
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.getByRole('button', { name: 'Mes services' }).click();
  await expect(page.getByTestId('home-quick-links-item')).toHaveText([
    'Pay slips',
    'Holidays',
    'Webmail',
    'Complaints',
  ]);
  await close();
});
