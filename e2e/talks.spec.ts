import type { Locator, Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { signInAndSkipTours, signInOther } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const button = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true });
const message = (page: Page, text: string) =>
  page.getByTestId(/^community-message-/).filter({ has: page.getByText(text, { exact: true }) });

async function openTalk(page: Page, talkId: number): Promise<void> {
  await page.goto(`/community/talk/${talkId}`);
  await expect(page.getByTestId(/^community-message-/).first()).toBeVisible();
}

async function write(page: Page, text: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Reply' }).fill(text);
  await button(page, 'Send').click();
}

test('the community opens in its first talk, also after a start that failed', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await platform.addFault({ method: 'GET', path: '/mw/communities/getLeftSideBar', status: 500 });
  await page.getByRole('tab', { name: 'Community' }).click();
  await button(page, 'Retry').click();
  await expect(page.getByText('The canteen is closed on Monday.')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Reply' })).toBeHidden();
  const asked = (await platform.requests()).filter(({ path }) => path.includes('getTalkMessages'));
  expect(asked.map(({ path }) => path)).toEqual([
    '/mw/communities/getTalkMessages?talkId=20&limit=20&getTrainingMessage=1&threadView=1&withPinCount=1',
  ]);
});

test('what one writes, changes and takes back, the other sees at once', async ({
  page,
  browser,
  address,
  platform,
}) => {
  await signInAndSkipTours(page);
  const other = await signInOther(browser, address);
  await openTalk(page, 32);
  await openTalk(other, 32);

  await write(page, 'a <b>\nb');
  await expect(message(other, 'a <b>\nb')).toBeVisible();
  await page.getByRole('textbox', { name: 'Reply' }).fill('Changed');
  await button(message(page, 'a <b>\nb').last(), 'Edit').click();
  await expect(message(other, 'Changed')).toContainText('Edited');
  await button(message(other, 'Changed'), '👍').click();
  await expect(message(page, 'Changed')).toContainText('👍 1');
  await button(message(page, 'Changed'), 'Delete').click();
  await expect(message(other, 'Changed')).toBeHidden();

  // Nobody says it twice because an answer got lost.
  await platform.addFault({ method: 'POST', path: '/mw/communities/postMessage', drop: 'after' });
  await write(page, 'Once');
  await expect(message(other, 'Once')).toHaveCount(1);
  await expect(page.getByRole('textbox', { name: 'Reply' })).toHaveValue('');
  await expect(message(page, 'Once')).toHaveCount(1);
  await other.context().close();
});

test('a message that was answered stays for its answers', async ({ page, browser, address }) => {
  await signInAndSkipTours(page);
  const other = await signInOther(browser, address);
  await openTalk(page, 32);
  await openTalk(other, 32);
  const asked = 'Two seats are free on Friday, at seven from the main gate.';
  await button(message(page, asked), 'Reply').click();
  await write(page, 'One for me');
  await expect(message(other, asked)).toContainText('1 reply');
  await button(message(other, asked), 'Delete').click();
  await page.goBack();
  await expect(page.getByText('This message was deleted')).toBeVisible();
  await other.context().close();
});

test('the menu keeps keyboard and Back to itself, and marks where the learner is', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 32);
  const menu = button(page, 'Community').first();
  await menu.click();
  const current = page.locator('[aria-current="true"]');
  await expect(current).toHaveText('Sales2');
  for (let presses = 0; presses < 5; presses++) await page.keyboard.press('Tab');
  await expect(page.getByTestId(/^community-board-/).and(page.locator(':focus'))).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(current).not.toBeInViewport();
  await expect(message(page, 'I take one.')).toBeVisible();
  await menu.click();
  await expect(current).toBeInViewport();
  await page.goBack();
  await expect(current).not.toBeInViewport();
  await expect(message(page, 'I take one.')).toBeVisible();
  const { events } = await platform.reports();
  expect(events.map(({ name }) => name)).not.toContain('NavigatetoDM');
});

test('what was read and written is there without a network, in every tab', async ({ page, context }) => {
  await signInAndSkipTours(page);
  const second = await context.newPage();
  await second.goto('/');
  await openTalk(page, 32);
  await write(page, 'Kept');
  await expect(message(page, 'Kept')).toHaveCount(1);
  await cutNetwork(second);
  await second.reload();
  await second.getByRole('tab', { name: 'Community' }).click();
  await expect(message(second, 'Kept')).toHaveCount(1);
});
