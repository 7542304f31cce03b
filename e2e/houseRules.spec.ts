import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

async function openStep(page: Page, title: string): Promise<void> {
  await signInAndSkipTours(page);
  await page.goto('/training/view/181');
  await page.getByRole('tab', { name: 'Steps' }).click();
  await page.getByTestId('training_step_touchable').filter({ hasText: title }).click();
}

const next = (page: Page) => page.getByTestId('step-navigation-next').click();
const framed = (page: Page) => page.frameLocator('iframe');

test("a document of the company's own shows its pages, and can be downloaded", async ({ page }) => {
  await openStep(page, 'Handbook');
  await expect(framed(page).getByRole('img')).toHaveCount(3);
  await page.getByTestId('step-options-button').click();
  await expect(page.getByText('Download the document')).toBeVisible();
});

test('what lies elsewhere is shown as its site offers it', async ({ page }) => {
  await openStep(page, 'Ways out');
  await expect(page.getByRole('group', { name: '1 / 3' })).toContainText('House rules');
  await expect(page.getByRole('group', { name: '3 / 3' })).toBeAttached();
  await next(page);
  await expect(framed(page).locator('video')).toBeVisible();
  await next(page);
  await expect(framed(page).frameLocator('iframe').getByRole('heading', { name: 'What colleagues say' })).toBeVisible();
});

test('a document that is gone says so, without the end of its address', async ({ page, platform }) => {
  await platform.addFault({ method: 'GET', path: '/demo/handbook.pdf', status: 404 });
  await openStep(page, 'Ways out');
  await expect(page.getByTestId('pdf-failed')).toHaveText(
    /^Unexpected server response \(404\) while retrieving PDF "http:.*\/demo\/handbook\.pdf"/,
  );
});

test('a page is loaded once, and where one viewer shows nothing, the other one does', async ({ page, platform }) => {
  await openStep(page, 'Canteen');
  await expect(framed(page).getByRole('heading', { name: 'Canteen' })).toBeVisible();
  await next(page);
  await expect(framed(page).getByText('Give your badge back when you leave.')).toBeVisible();

  const calls = (await platform.requests()).map(({ method, path }) => `${method} ${path}`);
  const viewers = calls.filter((call) => /^GET .*embedded=true/.test(call));
  expect(viewers).toEqual([
    expect.stringMatching(/^GET \/gview\?embedded=true&url=http%3A%2F%2Facme.*%2Fdemo%2Fleaflet\.pdf$/),
    expect.stringMatching(/^GET \/viewerng\/viewer\?embedded=true&url=http%3A%2F%2Facme.*%2Fdemo%2Fleaflet\.pdf$/),
  ]);
  expect(calls.filter((call) => call === 'GET /site/canteen')).toHaveLength(1);
});
