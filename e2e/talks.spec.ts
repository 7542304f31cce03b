import type { Browser, Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { signIn, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const messages = (page: Page) => page.getByTestId(/^community-message-/);
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openTalk(page: Page, talkId: number) {
  await page.goto(`/community/talk/${talkId}`);
  await expect(messages(page).first()).toBeVisible();
}

async function write(page: Page, text: string) {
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
