import type { Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

const choose = async (page: Page, group: string, variant: string) => {
  await page.getByRole('tab', { name: 'Stories' }).click();
  await page.getByRole('radiogroup', { name: group, exact: true }).getByRole('radio', { name: variant }).click();
};

test('every variant shows without an error, and the last one is there again after a reload', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));

  await page.goto('/');
  await expect(page.getByRole('radiogroup').first()).toHaveAccessibleName('ActionToolBar');
  // The stories have choices of their own.
  const variants = page.locator('[role=radio]:not([role=main] *)');
  for (const variant of await variants.all()) {
    await variant.click();
    await expect(variant).toBeChecked();
  }
  expect(errors).toEqual([]);

  await page.reload();
  await expect(variants.last()).toBeChecked();
});

test('knobs change the variant, and notes are its own', async ({ page }) => {
  await page.goto('/');
  await choose(page, 'Button', 'with text');
  const button = page.getByRole('main').getByRole('button');
  await expect(button).toHaveText('PRESS');

  await page.getByRole('tab', { name: 'Knobs' }).click();
  await page.getByLabel('Title').fill('Go');
  await expect(button).toHaveText('GO');
  const box = button.getByText('GO').locator('..');
  await expect(box).toHaveCSS('background-color', 'rgb(230, 15, 125)');
  await page.getByRole('radio', { name: 'Wire' }).click();
  await expect(box).toHaveCSS('background-color', 'rgba(0, 0, 0, 0)');
  await expect(box).toHaveCSS('border-top-width', '1px');

  await page.getByRole('tab', { name: 'Notes' }).click();
  await expect(page.getByRole('tabpanel')).toHaveText('<Button text="My button" />');
  await choose(page, 'Button', 'is disabled');
  await page.getByRole('tab', { name: 'Notes' }).click();
  await expect(page.getByRole('tabpanel')).toBeEmpty();
});
