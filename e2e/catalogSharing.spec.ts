import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

/** Of the first course, from the sheet that opens when it is held. */
async function choose(page: Page, action: string): Promise<void> {
  const card = page.getByTestId('catalog_trainings_list_all_item').filter({ hasText: 'Welcome to Acme' });
  await card.scrollIntoViewIfNeeded();
  await card.click({ delay: 900 });
  await page.getByRole('button', { name: action }).click();
}

test.beforeEach(async ({ page }) => {
  await signInAndSkipTours(page);
  await page.getByTestId('navbar_menu_item_CatalogStack').click();
});

test('a course is shared in the community, unless the learner takes that back or leaves in time', async ({
  page,
  platform,
}) => {
  const rows = page.getByTestId(/^community_item_share_/);
  const button = (name: string) => rows.filter({ hasText: name }).getByRole('button');
  const search = page.getByPlaceholder('Search').last();
  const getLog = async (path: string) => (await platform.requests()).filter((request) => request.path.startsWith(path));

  await choose(page, 'Share in the community');
  const message = page.getByLabel('Message');
  await message.fill('Worth it');
  await page.goBack();
  await choose(page, 'Share in the community');
  await expect(message).toHaveValue('Worth it');
  await page.getByRole('button', { name: 'Next' }).click();
  await button('Sales').click();
  await page.getByTestId('back-button').last().click();
  await page.getByRole('button', { name: 'Next' }).click();

  await expect(rows.first()).toContainText('News');
  // The second press does not take it back. For a moment only the keyboard reaches the button.
  await button('News').dblclick();
  await expect(button('News')).toHaveAccessibleName('Cancel: News');
  await button('News').press('Enter');
  await expect(button('News')).toHaveText('SHARE');
  await button('News').press('Enter');
  // The share does not go with its row.
  const targets = '/api-mobile/community/boards-for-training-share/1';
  await platform.addFault({ method: 'GET', path: targets, status: 500 });
  await search.fill('dina');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(rows).toHaveText([/^Dina Petrov/, /^Dina Petrov/]);
  await page.getByTestId(/input_search_clear_text$/).click();
  await expect(rows.first()).toHaveText(/^NewsBoardSHARED/);
  expect((await getLog('/api-mobile/community/share_training')).map(({ body }) => body)).toEqual([
    { content: 'Worth it', talkId: 21, trainingId: 1 },
  ]);

  await rows.first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('End of results')).toBeInViewport({ timeout: 500 });
  }).toPass();
  expect((await getLog(targets)).map(({ path }) => path.slice(targets.length))).toEqual([
    '',
    '',
    '?search=dina',
    '?search=dina',
    '',
    '?page=2',
  ]);

  // Others may be told the same, until the page is closed.
  await page.getByTestId('back-button').last().click();
  await expect(message).toHaveValue('Worth it');
  await page.getByRole('button', { name: 'Next' }).click();
  await button('Sales').click();
  const getShares = async () => (await getLog('/api-mobile/community/share_training')).map(({ body }) => body);
  await expect.poll(getShares).toMatchObject([{ talkId: 21 }, { talkId: 22, content: 'Worth it' }]);
  await page.getByTestId('back-button').last().click();
  // A press that comes sooner counts as a second one.
  await expect(rows).toHaveCount(0);
  await page.getByTestId('back-button').last().click();
  await choose(page, 'Share in the community');
  await expect(message).toHaveValue('');
});

test('a mail about a course reaches the one of two namesakes who is meant', async ({ page, platform }) => {
  await choose(page, 'Share by email');
  await expect(page.getByLabel('Subject')).toHaveValue('Lea Moreau is sharing a course with you');
  const recipients = page.getByLabel('Recipients');
  const suggestions = page.getByTestId(/_suggestion_/);
  await recipients.pressSequentially('di');
  await expect(suggestions).toHaveCount(0);
  await recipients.pressSequentially('n');
  await expect(suggestions).toHaveText(['Dina Petrov', 'Dina Petrov']);
  await suggestions.first().click();

  // The field keeps the keyboard, which does the rest.
  await page.keyboard.type('DIN');
  await expect(suggestions).toHaveCount(1);
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(recipients).toBeFocused();
  await expect(page.getByRole('button', { name: 'Send (2)' })).toBeVisible();
  await page.getByRole('checkbox', { name: 'Dina Petrov' }).first().click();
  await page.getByRole('button', { name: 'Remove: Dina Petrov' }).click();

  const send = page.getByRole('button', { name: 'Send (1)' });
  const path = '/api-mobile/training/catalog/share-training-by-email';
  await platform.addFault({ method: 'POST', path, status: 500 });
  await send.click();
  await expect(page.getByText('Something went wrong, please try again later')).toBeVisible();
  await page.goBack();
  await choose(page, 'Share by email');
  await send.click();
  await expect(send).toBeHidden();
  await expect(page.getByTestId('navbar_menu_item_CatalogStack')).toBeVisible();
  const [mail, ...others] = await platform.mails();
  expect([mail?.to, others]).toEqual(['dina.petrov.2@post.example', []]);
  // The link lies at the company's host, and opens where somebody is signed in.
  await page.goto(mail?.link ?? '');
  await expect(page.getByTestId('catalog-training-heading-title')).toHaveText('Welcome to Acme');
});
