import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { openProfile } from './settings';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** What the list was asked for last. */
async function findQuery(platform: ReturnType<typeof steer>): Promise<string | undefined> {
  const paths = (await platform.requests()).map(({ path }) => path);
  return paths.findLast((path) => path.includes('getAllMyDocuments'))?.split('?')[1];
}

async function openDocuments(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await openProfile(page);
  await page.getByTestId('profile-my_legal_documents').click();
}

test('learners go through all their documents, and open the file of one', async ({ page, context, platform }) => {
  await openDocuments(page);
  const card = (id: number) => page.getByTestId(`legal-document-${id}`);
  await expect(card(365)).toContainText('Course: R&D plan');
  expect(await findQuery(platform)).toBe('size=30&sort=createddate&order=desc');

  const opened = page.waitForEvent('popup');
  await card(365).getByRole('button').click();
  await expect(page.getByTestId('legal-documents-list')).toBeVisible();
  await (await opened).close();

  await page.getByTestId('legal-documents-list').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 20_000);
    await expect(page.getByText('End of documents')).toBeInViewport({ timeout: 500 });
  }).toPass();
  // Never sent, and about nothing.
  await expect(card(301)).toHaveText('Course agreementDOWNLOAD');

  await context.setOffline(true);
  await card(301).getByRole('button').click();
  await expect(page.getByRole('alert')).toHaveText('No internet connection');
});

test('documents that could not be loaded come with the network', async ({ page, context }) => {
  await signInAndSkipTours(page);
  await openProfile(page);
  const counter = page.getByTestId('profile-my_legal_documents');
  await counter.waitFor();
  await cutNetwork(page);
  await counter.click();
  await expect(page.getByTestId('legal-documents-error')).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByTestId('legal-document-365')).toBeVisible();
});

test('documents are found by what they are about, their kind and their day', async ({ page, platform }) => {
  await openDocuments(page);
  const openFilters = () => press(page, 'Filters');
  const reset = page.getByRole('button', { name: 'RESET FILTERS' });
  const results = page.getByTestId('legal-documents-results');
  const chooseDay = async (end: 'from' | 'to', day: string) => {
    await page.getByTestId(`date_range_filter_${end}_date_picker`).click();
    await page.getByTestId('date_dialog_input').fill(day);
    await page.getByTestId('date_dialog_ok').click();
  };

  await openFilters();
  await expect(reset).toBeHidden();
  await page.getByText('SORT BY').click();
  await page.getByRole('radio', { name: 'Earliest Documents' }).click();
  await press(page, 'Apply');
  await expect(page.getByTestId('legal-document-302')).toBeVisible();
  await expect(results).toBeHidden();

  await openFilters();
  await expect(reset).toBeVisible();
  await page.getByPlaceholder('Search').fill('R&D plan');
  await page.getByTestId('legal-documents-filters-type').getByRole('combobox').selectOption('Course program');
  await chooseDay('from', '2024-03-01');
  await chooseDay('to', '2024-03-05');
  await press(page, 'Apply');
  await expect(results).toHaveText('The results of your search for "R&D plan"1 result');
  expect(await findQuery(platform)).toBe(
    'size=30&sort=createddate&order=asc&search=R%26D%20plan&type=7&createddate=2024-03-01_2024-03-05',
  );

  await openFilters();
  await reset.click();
  await press(page, 'Close');
  await openFilters();
  await expect(page.getByPlaceholder('Search')).toHaveValue('R&D plan');
});
