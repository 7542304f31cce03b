import type { Page } from '@playwright/test';

/** As the learner of "acme", up to the tabs. */
export async function signIn(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByPlaceholder('What is your platform URL?').fill('acme');
  await page.keyboard.press('Enter');
  await page.getByPlaceholder('Login').fill('learner');
  await page.getByPlaceholder('Password').fill('learner-1');
  await page.keyboard.press('Enter');
}

/** The same, past the introduction of a first visit. */
export async function signInAndSkipTours(page: Page): Promise<void> {
  await signIn(page);
  await page.getByRole('button', { name: 'Skip' }).click();
}
