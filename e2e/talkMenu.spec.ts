import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours, signInOther } from './signIn';

test.use({ viewport: { width: 390, height: 844 }, permissions: ['notifications'], hasTouch: true });

const row = (page: Page, kind: 'section' | 'board' | 'talk', id: number) => page.getByTestId(`community-${kind}-${id}`);
const field = (page: Page) => page.getByTestId('community-menu-search');
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openMenu(page: Page): Promise<void> {
  await page.goto('/community/talk/32');
  await expect(page.getByTestId(/^community-message-/).first()).toBeVisible();
  // A finger meets what lies beside it, too: the number of unread messages.
  await button(page, 'Menu').tap();
  await expect(field(page)).toBeInViewport();
}

const hold = (page: Page, ...place: [kind: 'section' | 'board' | 'talk', id: number]) =>
  row(page, ...place).click({ delay: 700 });

test('what is muted shows it, and so does what lies in it', async ({ page }) => {
  await signInAndSkipTours(page);
  await openMenu(page);
  const muted = (...place: [kind: 'board' | 'talk', id: number]) => row(page, ...place).getByRole('img');
  await row(page, 'board', 202).click();
  await expect(row(page, 'talk', 32)).toBeVisible();
  await expect(muted('board', 202)).toBeHidden();

  await hold(page, 'board', 202);
  // The press that closes the sheet leaves the menu open.
  await page.keyboard.press('Escape');
  await expect(button(page, 'Mute notifications in this board')).toBeHidden();
  await expect(field(page)).toBeInViewport();

  await hold(page, 'board', 202);
  await button(page, 'Mute notifications in this board').click();
  await expect(muted('board', 202)).toBeVisible();
  await expect(muted('talk', 32)).toBeVisible();
  await hold(page, 'talk', 32);
  await button(page, 'Unmute notifications in this talk').click();
  await expect(muted('talk', 32)).toBeHidden();
  await expect(muted('board', 202)).toBeHidden();

  // Nothing is heard while the browser allows no notifications.
  await page.context().clearPermissions();
  await expect(muted('talk', 32)).toBeVisible();
  await page.context().grantPermissions(['notifications']);
  await expect(muted('talk', 32)).toBeHidden();
});

test('the community has news until somebody looks at them', async ({ page, browser, address }) => {
  const message = (reader: Page, text: string) => reader.getByTestId(/^community-message-/).filter({ hasText: text });
  await signInAndSkipTours(page);
  for (const talkId of [12, 15]) {
    await page.goto(`/community/talk/${talkId}`);
    await expect(page.getByTestId(/^community-message-/).first()).toBeVisible();
  }
  const community = page.getByRole('tab', { name: 'Community' });
  await expect(community).toHaveAccessibleName('Community');
  await page.getByRole('tab', { name: 'Home' }).click();

  const other = await signInOther(browser, address);
  await other.goto('/community/talk/15');
  await other.getByRole('textbox', { name: 'Write your message...' }).fill('News');
  await button(other, 'Send').click();
  await expect(community).toHaveAccessibleName('Community, New');
  await community.click();
  await expect(message(page, 'News')).toBeVisible();
  await expect(community).toHaveAccessibleName('Community');
  await other.context().close();
});

test('a search leaves what was folded as it was, and ends with the page', async ({ page }) => {
  await signInAndSkipTours(page);
  await openMenu(page);
  await row(page, 'section', 2).click();
  await expect(row(page, 'board', 203)).toBeHidden();

  await field(page).fill('work');
  await expect(row(page, 'board', 203)).toBeVisible();
  await expect(row(page, 'board', 201)).toBeHidden();
  await field(page).fill('nowhere');
  await expect(page.getByText('No board or discussion were found')).toBeVisible();

  await page.reload();
  await page.getByRole('tab', { name: 'Community' }).click();
  await button(page, 'Menu').click();
  await expect(field(page)).toHaveValue('');
  await expect(row(page, 'board', 201)).toBeVisible();
  await expect(row(page, 'board', 203)).toBeHidden();

  await row(page, 'board', 201).click();
  await row(page, 'talk', 31).click();
  await expect(page.getByRole('heading', { name: 'Cooking at noon' })).toBeVisible();
  await expect(field(page)).not.toBeInViewport();
});

test('a talk opens without its menu, which can be asked for again and then names it', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await platform.addFault({ method: 'GET', path: '/mw/communities/getLeftSideBar', status: 500 });
  await page.goto('/community/talk/32');
  await expect(page.getByTestId(/^community-message-/).first()).toBeVisible();
  await button(page, 'Menu').click();
  await button(page, 'Retry').click();
  await expect(row(page, 'board', 202)).toBeVisible();
  await page.getByTestId('community-menu-close').click();
  await expect(page.getByRole('heading', { name: 'Car pool' })).toBeVisible();
  await button(page, 'Actions').click();
  await expect(button(page, 'See board members')).toBeVisible();
  await page.keyboard.press('Escape');
  await page
    .getByTestId(/^community-message-/)
    .first()
    .click({ delay: 700 });
  await expect(button(page, 'Message the User')).toBeVisible();
});
