import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const GREEN = 'rgb(0, 200, 81)';

/** Gives the name of the file that the browser saves. */
async function downloadOriginal(page: Page): Promise<string> {
  await page.getByTestId('step-options-button').click();
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download the document' }).click();
  const name = (await download).suggestedFilename();
  // The sheet goes by itself.
  await expect(page.getByTestId('step-options-download')).toBeHidden();
  return name;
}

test('the learner gets the Word file, and the step still shows its pages without a network', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/160');
  await page.getByRole('tab', { name: 'Steps' }).click();
  const cloud = page.getByRole('button', { name: 'Download: Timetable' });
  await cloud.click();
  await expect(cloud.locator('path')).toHaveCSS('fill', GREEN);

  await page.getByTestId('training_step_touchable').filter({ hasText: 'Timetable' }).click();
  expect(await downloadOriginal(page)).toMatch(/\.docx$/);

  await cutNetwork(page);
  await expect(page.getByRole('group', { name: '1 / 2' })).toContainText('Harbour');
  expect(await downloadOriginal(page)).toMatch(/\.docx$/);
});

test('a document that is open stays without a network, though the device has no copy', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.goto('/training/view/160');
  await page.getByRole('tab', { name: 'Steps' }).click();
  for (const name of ['Timetable', 'Ticket']) {
    await page.getByTestId('training_step_touchable').filter({ hasText: name }).click();
    const document = page.getByTestId('iframe_step_screen').locator('iframe').contentFrame();
    await expect(document.getByRole('heading', { name })).toBeVisible();
    // With its pictures.
    await expect.poll(() => document.locator(':root').evaluate(() => window.document.readyState)).toBe('complete');
    await cutNetwork(page);
    await expect(page.getByTestId('offline-notice')).toBeVisible();
    await expect(document.getByRole('heading', { name })).toBeVisible();
    await page.context().setOffline(false);
    await expect(page.getByTestId('offline-notice')).toBeHidden();
    await expect(document.getByRole('heading', { name })).toBeVisible();
    await page.getByRole('button', { name: 'Back', exact: true }).click();
  }
});
