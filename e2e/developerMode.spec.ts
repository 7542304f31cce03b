import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const getLogo = (page: Page) => page.getByTestId('login-page-header-logo');
const openEnvironments = (page: Page) => getLogo(page).click({ delay: 700 });
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** Ten quick taps on the logo open what a long press shows from then on. */
async function enterCode(page: Page, code: string): Promise<void> {
  await page.goto('/');
  // Within the page: on a busy machine single presses are too far apart.
  await getLogo(page).evaluate((logo: HTMLElement) => {
    for (let taps = 0; taps < 10; taps++) logo.click();
  });
  await expect(page.getByText('You are now in developer mode')).toBeVisible();
  await openEnvironments(page);
  await page.getByLabel('password').fill(code);
  await press(page, 'Send');
}

test('a customer may choose between two environments, and a wrong code opens nothing', async ({ page }) => {
  await enterCode(page, '#Customer');
  await expect(page.getByText('The password is not correct')).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'Sign in' })).toBeHidden();

  await openEnvironments(page);
  await page.getByLabel('password').fill('#customer');
  await press(page, 'Send');
  await expect(page.getByRole('radio')).toHaveText(['Production', 'Preproduction-Customer']);
  await expect(page.getByRole('checkbox')).toBeHidden();
});

test('an administrator leads the app to other servers', async ({ page }) => {
  await enterCode(page, '#admin');
  await expect(page.getByRole('radio')).toHaveCount(7);
  await page.getByRole('radio', { name: 'Dockwell' }).click();
  await page.getByPlaceholder('Dockwell number').fill('0');
  await press(page, 'Send');
  await expect(page.getByText('Invalid number')).toBeVisible();
  await page.getByRole('radio', { name: 'Support-AWS' }).click();
  await press(page, 'Send');
  await expect(page.getByText('The environment has been updated to support-aws')).toBeVisible();
  await expect(page.getByText('support-aws env requires VPN')).toBeVisible();
});

test('a button over every screen tells an administrator where the app is', async ({ page }) => {
  await enterCode(page, '#admin');
  await page.getByRole('checkbox', { name: 'Display environment information' }).click();
  await press(page, 'Send');
  await signInAndSkipTours(page);
  await press(page, 'Environment information');
  const rows = page.getByRole('dialog', { name: 'ENVIRONMENT INFORMATION' });
  for (const value of ['PRODUCTION', 'acme', 'aws', 'Home', 'master']) {
    await expect(rows.getByText(value, { exact: true })).toBeVisible();
  }
  await press(page, 'Log Out');
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
});
