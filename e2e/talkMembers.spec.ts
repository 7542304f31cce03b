import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { signInAndSkipTours, signInOther } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page) => page.getByTestId('community-users-search');
const users = (page: Page) => page.getByTestId(/^community-user-/);

async function openTalk(page: Page): Promise<void> {
  await page.goto('/community/talk/32');
  await expect(page.getByTestId(/^community-message-/).first()).toBeVisible();
}

async function searchUsers(page: Page): Promise<void> {
  await button(page, 'Menu').click();
  await button(page, 'Create a discussion').click();
}

test('a colleague is found, and the talk with them opens', async ({ page, platform }) => {
  await platform.reset('talks');
  await signInAndSkipTours(page);
  await openTalk(page);
  await searchUsers(page);
  await expect(users(page).first()).toBeInViewport();
  await expect(button(page, 'Actions')).toBeHidden();

  // What has failed is no answer to the search.
  const search = { method: 'GET', path: '/mw/communities/getUsersAvailableToOpenDirectMessage' };
  await platform.addFault({ ...search, status: 500 });
  await field(page).pressSequentially('marta', { delay: 50 });
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
  await expect(page.getByRole('progressbar')).toBeHidden();
  await field(page).press('Backspace');
  await expect(users(page)).toHaveText([/Márta Kiss/]);
  const asked = (await platform.requests()).filter(({ path }) => path.includes('search='));
  expect(asked.map(({ path }) => path.split('search=')[1])).toEqual(['marta', 'mart']);

  // Whoever comes back begins anew, and never finds the few from before under an empty field.
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.getByRole('tab', { name: 'Community' }).click();
  await expect(field(page)).toHaveValue('');
  await expect(users(page)).not.toHaveCount(1);
  await button(page, 'Back').click();
  await expect(page.getByRole('heading', { name: 'Car pool' })).toBeVisible();

  await searchUsers(page);
  await field(page).fill('kiss');
  await expect(users(page)).toHaveCount(1);
  await users(page).click();
  await expect(page.getByRole('heading', { name: 'Márta Kiss' })).toBeVisible();
});

test('colleagues who were never asked for are not called missing', async ({ page }) => {
  await signInAndSkipTours(page);
  await openTalk(page);
  await cutNetwork(page);
  await searchUsers(page);
  await expect(button(page, 'Retry')).toBeVisible();
  await expect(page.getByText('No user was found')).toBeHidden();
  await page.context().setOffline(false);
  await expect(users(page).first()).toBeVisible();
});

test('a member who opens the talk moves to those who are connected, and back', async ({ page, browser, address }) => {
  await signInAndSkipTours(page);
  await openTalk(page);
  await button(page, 'Actions').click();
  await button(page, 'See board members').click();
  await page.getByTestId('members-search').first().fill('petrov');
  const members = page.getByTestId(/^member-/).filter({ hasText: 'Dina Petrov' });
  const online = members.getByTestId('user-online');
  await expect(members).toHaveText([/Dina Petrov/, /Dina Petrov/]);
  await expect(online).toBeHidden();

  const other = await signInOther(browser, address);
  await openTalk(other);
  await expect(online).toHaveCount(1);
  await other.goto('/');
  await expect(online).toBeHidden();

  // Whom one writes to is still in the app, in whatever place.
  await members.first().click();
  await expect(page.getByRole('heading', { name: 'Dina Petrov' })).toBeVisible();
  await searchUsers(page);
  await expect(users(page).filter({ has: page.getByTestId('user-online') })).toHaveText([/Dina Petrov/]);
  await other.context().close();
  await expect(users(page).getByTestId('user-online')).toBeHidden();
});
