import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { enterCompany, sendForm, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const chosenTab = (page: Page) => page.getByRole('tab', { selected: true });
const title = (page: Page, name: string) => page.getByText(name, { exact: true }).first();

test('a link opens its page in the app, and Back leads home', async ({ page }) => {
  await signInAndSkipTours(page);

  await page.goto('/Training/View/101');
  await expect(title(page, 'First aid')).toBeVisible();
  await page.getByRole('button', { name: 'Skip' }).click();
  await page.goBack();
  await expect(chosenTab(page)).toHaveText('Home');

  await page.goto('/training/view/108/step/1082');
  await expect(title(page, 'Ladders')).toBeVisible();
  await expect(chosenTab(page)).toHaveText('Steps');

  await page.goto('/training/trainings?deadline[late]=1');
  await expect(page.getByTestId('training_card_item')).toHaveText([/^Travel rules/]);

  await page.goto('/training/view/101/extra');
  await expect(chosenTab(page)).toHaveText('Home');
});

test('a link waits for the sign-in, and is followed once', async ({ page }) => {
  await enterCompany(page, 'acme', '/training/view/101');
  await sendForm(page);
  await expect(title(page, 'First aid')).toBeVisible();
  await page.reload();
  await expect(chosenTab(page)).toHaveText('Home');
});

test('a company without a feature has no page for its links', async ({ page }) => {
  await enterCompany(page, 'nordic');
  await page.getByPlaceholder('2FA Code').fill('123456');
  await sendForm(page);
  await page.getByRole('button', { name: 'Skip' }).click();

  await page.goto('/community/talk/12');
  await expect(title(page, "Community isn't active")).toBeVisible();
  await page.goto('/catalog');
  await expect(title(page, "Catalogue isn't active")).toBeVisible();
  await page.getByRole('button', { name: 'HOME' }).click();
  await expect(chosenTab(page)).toHaveText('Home');
});

test('without a network a link says so', async ({ page, context }) => {
  await signInAndSkipTours(page);
  test.setTimeout(60_000);
  await page.waitForTimeout(10_000);
  await context.setOffline(true);
  await page.goto('/training/view/101');
  await expect(title(page, 'That content cannot be accessed')).toBeVisible();
  await expect(page.getByText('(No internet connection)')).toBeVisible();
});
