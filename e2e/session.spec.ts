import type { Page } from '@playwright/test';
import { expect, test } from './journey';

async function signIn(page: Page, company = 'acme', password = 'learner-1') {
  await page.goto('/');
  await page.getByLabel('Company').fill(company);
  await page.getByLabel('User name').fill('learner');
  await page.getByLabel('Password').fill(password);
  await page.getByRole('button', { name: 'Sign in' }).click();
}

const GRANT = 'POST /mw/oauth/token';

test('a session outlives a reload without a new sign-in', async ({ page, platform }) => {
  await signIn(page);
  await expect(page.getByTestId('company-name')).toHaveText('Acme');
  await expect(page.getByText('23 languages')).toBeVisible();

  await page.reload();
  await expect(page.getByTestId('company-name')).toHaveText('Acme');
  await expect(page.getByText('23 languages')).toBeVisible();
  expect((await calls(platform)).filter((call) => call === GRANT)).toHaveLength(1);
});

const REFUSALS = [
  ['nowhere', 'learner-1', 'Subdomain not found nowhere'],
  ['acme', 'wrong', 'Failed to get Access Token'],
];

for (const [company, password, text] of REFUSALS) {
  test(`signing in at "${company}" with "${password}" tells what is wrong`, async ({ page }) => {
    await signIn(page, company, password);
    await expect(page.getByRole('alert')).toHaveText(text ?? '');
  });
}

test('expired tokens are renewed once, and the call is made again', async ({ page, platform }) => {
  await signIn(page);
  await expect(page.getByTestId('answer')).toContainText('en-US');
  const before = (await calls(platform)).length;
  await platform.expireTokens();
  await page.getByRole('button', { name: 'Middleware' }).click();

  const locale = 'GET /mw/mobiles/getCurrentUserLocale';
  await expect
    .poll(async () => (await calls(platform)).slice(before))
    .toEqual([locale, GRANT, expect.stringContaining('/companyplans/canConnect/'), locale]);
  await expect(page.getByTestId('answer')).toContainText('en-US');
});

test('the mobile API is entered with the middleware tokens, renewed where they have run out', async ({
  page,
  platform,
}) => {
  await signIn(page);
  await expect(page.getByTestId('answer')).toContainText('en-US');
  await platform.expireTokens();
  const before = (await calls(platform)).length;
  await page.getByRole('button', { name: 'Mobile API' }).click();

  await expect(page.getByTestId('answer')).toContainText('"company"');
  const made = (await calls(platform)).slice(before);
  expect(made.filter((call) => call === GRANT)).toHaveLength(1);
  expect(made.filter((call) => call === 'POST /api-mobile/login')).toHaveLength(2);
  const last = (await platform.requests()).at(-1);
  expect(last?.headers['x-subdomain']).toBe('eyJuYW1lIjoiYWNtZSIsImN1c3RvbSI6MH0=');
});

test('a session that cannot be renewed ends', async ({ page, platform }) => {
  await signIn(page);
  await expect(page.getByTestId('answer')).toContainText('en-US');
  await platform.expireTokens();
  const refusal = { status: 400, body: { error: 'invalid_grant' }, times: 3 };
  await platform.addFault({ method: 'POST', path: '/mw/oauth/token', ...refusal });
  const before = (await calls(platform)).length;
  await page.getByRole('button', { name: 'Middleware' }).click();

  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  expect((await calls(platform)).slice(before).filter((call) => call === GRANT)).toHaveLength(3);
});

test('tokens that arrive after the sign-out sign nobody in', async ({ page, platform }) => {
  await signIn(page);
  await expect(page.getByTestId('answer')).toContainText('en-US');
  await platform.expireTokens();
  await platform.addFault({ method: 'POST', path: '/mw/oauth/token', delay: 1000 });
  await page.getByRole('button', { name: 'Middleware' }).click();
  await page.getByRole('button', { name: 'Sign out' }).click();

  await page.waitForTimeout(2000);
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: 'Sign in' })).toBeVisible();
});

/** The calls of the platform's two interfaces, in order, without browsers' questions for permission. */
async function calls(platform: { requests: () => Promise<{ method: string; path: string }[]> }) {
  const requests = await platform.requests();
  return requests
    .filter(({ method, path }) => method !== 'OPTIONS' && /^\/(?:mw|api-mobile)/.test(path))
    .map(({ method, path }) => `${method} ${path}`);
}
