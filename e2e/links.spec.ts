import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { expect, test } from './journey';
import { enterCompany, sendForm, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

/** Home names courses as well, and a first course is covered by its tour. */
const expectCourse = (page: Page, name: string) =>
  expect(page.getByRole('heading', { name, exact: true, includeHidden: true })).toBeVisible();
const expectTitle = (page: Page, title: string) => expect(page.getByText(title, { exact: true }).first()).toBeVisible();
const expectTab = (page: Page, name: string) => expect(page.getByRole('tab', { selected: true })).toHaveText(name);

test('a link opens its page in the app, and Back leads home', async ({ page }) => {
  await signInAndSkipTours(page);

  await page.goto('/Training/View/101');
  await expectCourse(page, 'First aid');
  await page.goBack();
  await expectTab(page, 'Home');

  await page.goto('/training/view/108/step/1082');
  await expectCourse(page, 'Ladders');
  await expectTab(page, 'Steps');

  await page.goto('/training/trainings?deadline[late]=1');
  await expect(page.getByTestId('training_card_item')).toHaveText([/^Travel rules/]);

  await page.goto('/training/view/101/extra');
  await expectTab(page, 'Home');
});

test('Home stands where it stood after a link to the catalogue, however often that was pressed', async ({
  page,
  platform,
  address,
}) => {
  const front = address.replace('//', '//acme.');
  const body = [{ title: 'More to learn', description: 'Have a look', url: `${front}/catalog` }];
  await platform.addFault({ method: 'GET', path: '/mw/home/mobile/getNews', status: 200, body });
  await signInAndSkipTours(page);
  await expect(page.getByTestId('home-objectives-list-item')).toHaveCount(3);
  const card = page.getByRole('link', { name: /^More to learn/ });
  await card.scrollIntoViewIfNeeded();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 90);
  const findPlace = async () => (await card.boundingBox())?.y;
  await expect.poll(findPlace).toBeLessThan(0);
  const place = await findPlace();

  const catalogue = page.getByRole('tab', { name: 'Courses' });
  await expect(async () => {
    // The locator's own press would first bring the card into view as a whole. The news take turns.
    await page.mouse.dblclick(200, 120);
    await expect(catalogue).toBeVisible({ timeout: 1000 });
  }).toPass();
  await page.goBack();
  await expect(card).toBeVisible();
  expect(await findPlace()).toBe(place);
});

test('a certificate opens though nobody has pressed anything, and no browser allows another tab then', async ({
  page,
  context,
}) => {
  await signInAndSkipTours(page);
  const opened = await context.newPage();
  await opened.addInitScript(() => {
    window.open = () => null;
  });
  await opened.goto('/certificateadministration/view/12');
  // Whatever else looks into the page counts as a press.
  await opened.waitForURL(/viewMobile/);
  await expect(opened.getByText('Lea Moreau has finished this course.')).toBeVisible();
  await opened.goBack();
  await expectTab(opened, 'Home');
});

test('a link waits for the sign-in, and is followed once', async ({ page }) => {
  await enterCompany(page, 'acme', '/training/view/101');
  await sendForm(page);
  await expectCourse(page, 'First aid');
  await page.reload();
  await expectTab(page, 'Home');
});

test('a link waits for the sign-in in another tab, too', async ({ page, context }) => {
  await enterCompany(page, 'acme', '/training/view/101');
  await expect(page.getByPlaceholder('Login')).toBeVisible();
  const other = await context.newPage();
  await enterCompany(other);
  await sendForm(other);
  await expectCourse(page, 'First aid');
  await expectTab(other, 'Home');
});

test('a link that signs in opens its page, whoever is signed in, and though that session has ended', async ({
  page,
  platform,
  address,
}) => {
  const link = `/mobileauth?token=welcome1&appType=aws&originUrl=${encodeURIComponent(`${address}/training/view/101`)}`;
  await signInAndSkipTours(page);
  await page.goto(link);
  await expectCourse(page, 'First aid');

  await platform.expireTokens();
  await platform.addFault({ method: 'POST', path: '/mw/oauth/token', status: 400, body: { error: 'invalid_grant' } });
  await page.goto(link);
  await expectCourse(page, 'First aid');
});

test('a link to what the company does not have says so, and leads home', async ({ page }) => {
  await enterCompany(page, 'nordic');
  await page.getByPlaceholder('2FA Code').fill('123456');
  await sendForm(page);
  await page.getByRole('button', { name: 'Skip' }).click();

  await page.goto('/community/talk/12');
  await expectTitle(page, "Community isn't active");
  await page.goto('/catalog');
  await expectTitle(page, "Catalogue isn't active");
  await page.getByRole('button', { name: 'Home' }).click();
  await expectTab(page, 'Home');
});

test('without a network a link says so', async ({ page }) => {
  await signInAndSkipTours(page);
  await cutNetwork(page);
  await page.goto('/training/view/101');
  await expectTitle(page, 'That content cannot be accessed');
  await expectTitle(page, "The content you are trying to access isn't accessible (No internet connection)");
});
