import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

async function openSkills(page: Page, trainingId: number): Promise<void> {
  await signInAndSkipTours(page);
  await page.goto(`/training/view/${trainingId}`);
  await page.getByRole('tab', { name: 'Results' }).click();
  await page.getByRole('button', { name: /My assessments/ }).click();
}

test('a learner reads what trainers say of a skill', async ({ page }) => {
  await openSkills(page, 107);
  await expect(page.getByRole('heading', { name: 'My assessments' })).toBeVisible();
  const links = page.getByTestId('skill-see-all');
  await expect(links).toHaveText(['SEE ALL (4)']);
  await links.click();
  await expect(page.getByRole('heading', { name: 'Washing hands' })).toBeVisible();
  await expect(page.getByText('Now and then the soap is left out when somebody calls.')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Tidying up')).toBeVisible();
});

test('a list that was opened without a network loads as soon as there is one', async ({ page, context }) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/107');
  await page.getByRole('tab', { name: 'Results' }).click();
  const link = page.getByRole('button', { name: /My assessments/ });
  await expect(link).toBeVisible();
  await context.setOffline(true);
  await link.click();
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByTestId('skill-see-all')).toBeVisible();
});
