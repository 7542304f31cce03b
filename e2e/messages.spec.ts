import type { Locator, Page } from '@playwright/test';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const message = (page: Page, id: number) => page.getByTestId(`community-message-${id}`);

async function openTalk(page: Page, talkId: number): Promise<void> {
  await page.goto(`/community/talk/${talkId}`);
  await expect(page.getByTestId(/^community-message-/).first()).toBeVisible();
}

/** Until it has opened what it should: the introduction to the community may come in between. */
const hold = (target: Locator, opened: Locator) =>
  expect(async () => {
    await target.click({ delay: 800 });
    await expect(opened).toBeVisible({ timeout: 2000 });
  }).toPass();

/** Opens the menu of a message, and chooses from it. */
async function choose(page: Page, text: string, action: string): Promise<void> {
  await hold(page.getByText(text, { exact: true }), button(page, action));
  await button(page, action).click();
}

test('what somebody sends along is seen at once, and one by one at full size', async ({ page }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 33);
  const first = message(page, 33001);
  await expect(first.getByTestId('message-picture')).toHaveCount(2);
  await first.getByTestId('message-picture').first().click();

  const position = page.getByText(/^\d \/ 5$/);
  await expect(position).toHaveText('1 / 5');
  await expect(page).toHaveTitle(/Dina Petrov/);
  // The last wish counts, however quickly it comes after the one before.
  const overlay = page.getByTestId('file-fullscreen-overlay');
  const picture = page.getByTestId('file-fullscreen-picture').first();
  await picture.tap();
  await expect(overlay).toHaveCSS('opacity', '0');
  for (let taps = 0; taps < 3; taps++) await picture.tap();
  await expect(overlay).toHaveCSS('opacity', '1');

  await expect(button(page, 'Previous')).toBeHidden();
  await button(page, 'Next').click();
  await expect(position).toHaveText('2 / 5');
  await button(page, 'Next').click();
  await expect(position).toHaveText('3 / 5');
  // The thumb often begins on the arrow.
  const devTools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...xs: number[]) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints: xs.map((x) => ({ x, y: 422 })) });
  await touch('touchStart', 346);
  await touch('touchMove', 60);
  await touch('touchEnd');
  await expect(position).toHaveText('4 / 5');
  await overlay.getByRole('button', { name: 'Back' }).click();
  await expect(first).toBeVisible();
});

test('a reaction is taken back by a press, and tells by a long one who has made it', async ({ page }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 33);
  const reactions = message(page, 33004).getByTestId('message-reaction');
  await expect(reactions).toHaveCount(2);
  await expect(reactions.first()).toHaveAttribute('aria-pressed', 'true');
  await reactions.first().click();
  await expect(reactions).toHaveText(['😂2']);
  const tab = page.getByRole('tab', { name: '😂' });
  await hold(reactions.first(), tab);
  await expect(tab).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByTestId('reaction-user')).toHaveText([/Lea Moreau/, /Noah Lindqvist/]);
});

test('only the page in front tells who has reacted', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 12);
  await page.getByText('2 replies').click();
  const reply = page.getByText('Good, I bring the long cable.');
  await hold(reply, button(page, '👏'));
  await button(page, '👏').click();
  const tab = page.getByRole('tab', { name: '👏' });
  await hold(message(page, 1205).getByTestId('message-reaction'), tab);
  const countOpenings = async () =>
    (await platform.reports()).events.filter(({ name }) => name === 'DisplayReactionsList').length;
  await expect.poll(countOpenings).toBe(1);
});

test('the menu opens by finger and key, and offers what the company and the platform allow', async ({
  page,
  platform,
}) => {
  await signInAndSkipTours(page);
  await openTalk(page, 12);
  const text = 'Shall we meet at eight?';
  const rows = page.getByTestId(/^sheet-action-/);
  await hold(page.getByText(text), rows.first());
  await expect(rows).toHaveText(['👍😂👏', 'Message the User', 'Reply', 'Pin', 'Delete']);
  await page.keyboard.press('Escape');
  await expect(rows).toHaveCount(0);

  await page.getByText(text).locator('xpath=ancestor::*[@tabindex="0"][1]').focus();
  await page.keyboard.press('Enter');
  await expect(rows).toHaveText(['👍😂👏', 'Message the User', 'Reply', 'Pin', 'Delete']);

  await platform.changeSetting({
    company: 'acme',
    section: 'communication',
    key: 'communitydirectmessagesaccess',
    value: false,
  });
  await openTalk(page, 12);
  await hold(page.getByText(text), rows.first());
  await expect(rows).toHaveText(['👍😂👏', 'Reply', 'Pin', 'Delete']);
});

test('a message is changed in nothing but what was written', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 12);
  await choose(page, 'I do. It is on the van already.', 'Edit');
  const save = button(page, 'Save');
  await expect(save).toBeDisabled();
  const field = page.frameLocator('iframe').getByRole('textbox');
  await field.click();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.type('!');
  const sendEdit = await holdCalls(page, '**/editMessage');
  await save.click();
  // The page closes once it is saved, with all that was written since.
  for (const key of Array(8).fill(['Tab', '?']).flat()) await page.keyboard.press(key);
  await expect(field).toHaveText(/already\.!$/);
  sendEdit();
  await expect(message(page, 1202)).toContainText('Edited');
  const [edit] = (await platform.requests()).filter(({ path }) => path.includes('editMessage'));
  expect(edit?.body).toMatchObject({ messageContent: '<p>I do. It is on the van already.!</p>' });

  await choose(page, 'I do. It is on the van already.!', 'Edit');
  await field.fill('');
  await expect(save).toBeDisabled();
});

test('whoever pins a message is asked whether to tell the others', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 12);
  await choose(page, 'Shall we meet at eight?', 'Pin');
  await expect(page.getByText('The message has been pinned')).toBeVisible();
  await button(page, 'Send').last().click();
  await expect(page.getByText('All members of the board will receive a notification.')).toBeVisible();
  const told = (await platform.requests()).filter(({ path }) => path.includes('pinMessageNofitication'));
  expect(told.map(({ body }) => body)).toEqual([{ message: '1211' }]);
});

test('what was pinned stands on a page of its own, until it is unpinned', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openTalk(page, 12);
  const entry = page.getByText('See 1 pinned message');
  await expect(async () => {
    await page.getByTestId('community-actions-button').click();
    await expect(entry).toBeVisible({ timeout: 2000 });
  }).toPass();
  await entry.click();

  const list = page.getByTestId('pinned-messages');
  await expect(page.getByText('PINNED MESSAGES (1)')).toBeVisible();
  const text = list.getByText('We open at nine, not at ten.');
  // The list that is asked for at once may still hold it.
  await platform.addFault({ method: 'POST', path: '/mw/communities/pinMessage', delay: 1000 });
  await hold(text, button(page, 'Unpin'));
  await button(page, 'Unpin').click();
  await expect(text).toBeHidden();
  await expect(list.getByText('End of messages')).toBeVisible();
  await expect(page.getByText('Send notification')).toBeHidden();
});
