import type { Page } from '@playwright/test';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const messages = (page: Page) => page.getByTestId(/^community-message-/);

/** Long enough for a page to open that nobody has asked for. */
const LONGEST_SURPRISE = 1500;

async function openTalk(page: Page): Promise<void> {
  await signInAndSkipTours(page);
  await page.goto('/community/talk/32');
  await expect(messages(page).first()).toBeVisible();
}

test('whoever does not wait for the community stays where they are, and finds it there later', async ({ page }) => {
  await signInAndSkipTours(page);
  const send = await holdCalls(page, /getLeftSideBar/);
  await tab(page, 'Community').click();
  await expect(page.getByRole('progressbar').first()).toBeVisible();
  await tab(page, 'Profile').click();
  await Promise.all([page.waitForResponse(/getLeftSideBar/), send()]);
  await page.waitForTimeout(LONGEST_SURPRISE);
  await expect(tab(page, 'Profile')).toHaveAttribute('aria-selected', 'true');
  await tab(page, 'Community').click();
  await expect(page.getByText('The canteen is closed on Monday.')).toBeVisible();
});

test('a talk that takes long to begin opens over no other page', async ({ page }) => {
  await openTalk(page);
  await button(page, 'Actions').click();
  await button(page, 'See board members').click();
  const send = await holdCalls(page, /createDirectMessageTalk/);
  const isAsked = page.waitForRequest(/createDirectMessageTalk/);
  await page
    .getByTestId(/^member-/)
    .filter({ hasText: 'Theo Hahn' })
    .click();
  await isAsked;
  await page.goBack();
  await tab(page, 'Profile').click();
  await Promise.all([page.waitForResponse(/getLeftSideBar/), send()]);
  await page.waitForTimeout(LONGEST_SURPRISE);
  await expect(tab(page, 'Profile')).toHaveAttribute('aria-selected', 'true');
});

test('a change that could not be saved waits in its editor, also for whoever has gone back', async ({
  page,
  platform,
}) => {
  await openTalk(page);
  await page.getByRole('textbox', { name: 'Write your message...' }).fill('Short');
  await button(page, 'Send').click();
  const sent = messages(page).getByText('Short', { exact: true });
  const edit = async () => {
    await sent.click({ delay: 700 });
    await page.getByRole('dialog').getByText('Edit', { exact: true }).click();
  };
  const editor = page.frameLocator('iframe').getByRole('textbox');
  await edit();
  await editor.pressSequentially('Not so ');
  await platform.addFault({ method: 'POST', path: '/mw/communities/editMessage', status: 500, delay: 1000 });
  await button(page, 'Save').click();
  await page.goBack();
  await expect(page.getByRole('alert').getByText('Something went wrong')).toBeVisible();
  await edit();
  await expect(editor).toHaveText('Not so Short');
  await button(page, 'Save').click();
  await expect(messages(page).getByText('Not so Short', { exact: true })).toBeVisible();
});

test('a change that is saved late closes its own editor alone', async ({ page }) => {
  await openTalk(page);
  const texts = ['First', 'Second'];
  for (const text of texts) {
    await page.getByRole('textbox', { name: 'Write your message...' }).fill(text);
    await button(page, 'Send').click();
    await expect(messages(page).filter({ hasText: text })).toHaveCount(1);
  }
  const edit = async (text: string) => {
    await messages(page).getByText(text, { exact: true }).click({ delay: 700 });
    await page.getByRole('dialog').getByText('Edit', { exact: true }).click();
  };
  await edit('First');
  await page.frameLocator('iframe').getByRole('textbox').pressSequentially('Very ');
  const send = await holdCalls(page, /editMessage/);
  await button(page, 'Save').click();
  await page.goBack();
  await edit('Second');
  await expect(button(page, 'Save')).toBeVisible();
  send();
  await expect(page.getByText('The message has been edited.')).toBeVisible();
  await page.waitForTimeout(LONGEST_SURPRISE);
  await expect(button(page, 'Save')).toBeVisible();
});
