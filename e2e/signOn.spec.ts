import type { BrowserContext, Page } from '@playwright/test';
import { test } from './filmedCode';
import { expect } from './journey';
import { enterCompany } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const expectTabs = (page: Page) => expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();

/** Presses one of the company's sign-on buttons. Gives the window that opens, filled in. */
async function openSignOn(page: Page, context: BrowserContext, index: number, username: string): Promise<Page> {
  const opened = context.waitForEvent('page');
  await page.getByTestId('login-page-sso-button').nth(index).click();
  const signOn = await opened;
  await signOn.getByLabel('Name').fill(username);
  await signOn.getByLabel('Password').fill(`${username}-1`);
  return signOn;
}

test("the company's own account signs in, in a window that closes by itself", async ({ page, context }) => {
  await enterCompany(page, 'meadow');
  const suspended = await openSignOn(page, context, 0, 'suspended');
  await Promise.all([suspended.waitForEvent('close'), suspended.getByRole('button').click()]);
  const refusal = 'Access denied: User is suspended. Please contact your administrator.';
  await expect(page.getByText(refusal)).toBeVisible();

  const learner = await openSignOn(page, context, 1, 'learner');
  await Promise.all([learner.waitForEvent('close'), learner.getByRole('button').click()]);
  await expectTabs(page);
});

test('where the page that has begun it is gone, the window becomes the app', async ({ page, context }) => {
  await enterCompany(page, 'meadow');
  const signOn = await openSignOn(page, context, 0, 'learner');
  await page.close();
  await signOn.getByRole('button').click();
  await expectTabs(signOn);
});

test('a code before the camera signs in, and opens the page that it came from', async ({
  page,
  context,
  platform,
  showCode,
  address,
}) => {
  showCode('hello');
  await page.goto('/');
  const scan = page.getByRole('button', { name: 'Scan a QR Code' });
  await scan.click();
  await expect(page.getByText('Access to the camera has been denied.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();

  await context.grantPermissions(['camera']);
  await scan.click();
  await expect(page.getByText('Invalid QR code')).toBeVisible();

  const origin = `${address.replace('localhost', 'acme.localhost')}/training/view/101`;
  const codes = await context.newPage();
  await codes.goto(`/demo/login-code?originUrl=${encodeURIComponent(origin)}`);
  showCode((await codes.getByRole('link').getAttribute('href')) ?? '');
  await codes.close();
  // A first course is covered by its tour.
  await expect(page.getByRole('heading', { name: 'First aid', exact: true, includeHidden: true })).toBeVisible();

  const exchanges = (await platform.requests()).filter(({ path }) => path.includes('getQrCodeUserInfos'));
  expect(exchanges).toHaveLength(1);
});
