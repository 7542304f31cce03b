import type { Page } from '@playwright/test';
import { cutNetwork } from './cutNetwork';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';
import { chooseLanguage } from './settings';
import { enterCompany, sendForm, signInAndSkipTours, signInOther } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const MIDDLEWARE = '/mw/notifications';
const FAILURE = 'Something went wrong, please try again later';

const bell = (page: Page) => page.getByRole('button', { name: /^Notifications/ });
const cards = (page: Page) => page.getByTestId('notif_card');
const card = (page: Page, text: string) => cards(page).filter({ hasText: text });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });

async function signInManager(page: Page) {
  await enterCompany(page);
  await sendForm(page, 'manager', 'manager-1');
  await bell(page).click();
}

test('what is new is counted until somebody has looked, in every tab', async ({ page, context, platform }) => {
  await signInAndSkipTours(page);
  const second = await context.newPage();
  await second.goto('/');
  for (const each of [page, second]) await expect(bell(each)).toHaveAccessibleName('Notifications, 3');

  await bell(page).click();
  await expect(cards(page)).toHaveCount(4);
  await expect(cards(page).first()).toContainText('Yesterday, 14:07');
  await expect(page.getByRole('img', { name: 'New', exact: true })).toHaveCount(3);
  await expect(page.getByRole('tablist')).toHaveCount(0);
  const read = async () =>
    (await platform.requests()).flatMap(({ method, path }) => (/otif/.test(path) ? `${method} ${path}` : []));
  await expect
    .poll(read)
    .toEqual([
      `GET ${MIDDLEWARE}/getAllUserNotificationsForMobile?size=30&type=info`,
      'PUT /mw/mobiles/updateLastDateNotificationSeen',
    ]);

  await page.getByRole('button', { name: 'Back' }).click();
  for (const each of [page, second]) await expect(bell(each)).toHaveAccessibleName('Notifications');
  await page.reload();
  await expect(bell(page)).toHaveAccessibleName('Notifications');
});

test('a press opens what the notification is about, and marks it as read', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await bell(page).click();
  const back = async () => {
    await page.goBack();
    await expect(cards(page)).toHaveCount(4);
  };

  // A reminder of several courses shows them all.
  await card(page, 'Two courses').click();
  await expect(page.getByTestId('my_courses_flatlist').getByText('2 courses')).toBeVisible();
  await back();
  await card(page, 'There is more').click();
  await expect(page).toHaveTitle('Travel rules');
  await back();
  // Of several links the last one is that of the card.
  await card(page, 'Whoever').click({ position: { x: 5, y: 5 } });
  await expect(page).toHaveTitle('Language lab');
  await back();
  await card(page, 'Whoever').getByRole('link', { name: 'First aid' }).click();
  await expect(page).toHaveTitle('First aid');
  await back();
  const read = async () =>
    (await platform.requests()).flatMap(({ path }) =>
      path.includes('markRead') ? path.slice(path.lastIndexOf('/')) : [],
    );
  expect(await read()).toEqual(['/902', '/903']);

  await platform.addFault({ method: 'GET', path: `${MIDDLEWARE}/markReadCurrentUser/901`, status: 500 });
  const unread = card(page, 'You are enrolled');
  const look = await unread.evaluate((element) => getComputedStyle(element).backgroundColor);
  await unread.click();
  await expect(page).toHaveTitle('Pensions');
  await expect(page.getByText(FAILURE)).toBeVisible();
  await back();
  await expect(unread).toHaveCSS('background-color', look);
  await expect(card(page, 'Two courses')).not.toHaveCSS('background-color', look);
});

test('Back leads from whatever a notification names to the others', async ({ page, platform, address }) => {
  const front = address.replace('//', '//acme.');
  const places = {
    'The talk': ['/community/talk/22', page.getByText('The new price list is in the library.')],
    'The folder': ['/catalog/resources/folder/1', page.getByText('Ear protection')],
    'The course': ['/catalog/training/2', page.getByTestId('registration-button')],
  } as const;
  const data = Object.entries(places).map(([name, [path]], index) => ({
    notificationId: 5000 + index,
    notificationCreated: '2026-03-02 10:00:00',
    notificationData: `<p>Look: <a href="${front}${path}">${name}</a></p>`,
    notificationdefinitionId: 31,
  }));
  const path = `${MIDDLEWARE}/getAllUserNotificationsForMobile`;
  const body = { data, nbPage: 1, currentPage: 1 };
  await platform.addFault({ method: 'GET', path, status: 200, body, times: 9 });

  await signInAndSkipTours(page);
  await bell(page).click();
  for (const [name, [, content]] of Object.entries(places)) {
    await page.getByRole('link', { name }).click();
    await expect(content).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('link', { name })).toBeVisible();
  }
  await page.goBack();
  await expect(tab(page, 'Home')).toBeVisible();
});

test('a manager answers a request by keyboard alone', async ({ page, browser, address, platform }) => {
  await signInManager(page);
  await expect(tab(page, 'Actions')).toHaveAttribute('aria-selected', 'true');
  await expect(tab(page, 'Informations 12')).toContainText('9+');
  const request = card(page, 'Dina Petrov');
  await request.getByRole('button', { name: 'Accept' }).focus();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(request.getByRole('button')).toHaveText(['ACCEPTED']);
  await request.getByRole('button').click({ force: true });
  await expect(page).toHaveTitle('Notifications');

  const read = async () =>
    (await platform.requests()).flatMap(({ method, path }) => (/57|911/.test(path) ? `${method} ${path}` : []));
  await expect
    .poll(read)
    .toEqual([
      'GET /mw/trainings/TrainingAdministration/trainingsubscriptionStateAction/57/validated',
      `GET ${MIDDLEWARE}/markReadCurrentUser/911`,
    ]);
  await page.reload();
  await bell(page).click();
  await expect(request.getByRole('button')).toHaveText(['VALIDATED']);

  const applicant = await signInOther(browser, address);
  await tab(applicant, 'My Learning').click();
  await applicant.getByRole('button', { name: /^Courses/ }).click();
  await expect(applicant.getByTestId('training_card_item-title')).toHaveText('Passwords that nobody guesses');
});

test('an answer whose reply gets lost is found again, and nobody answers twice', async ({
  page,
  browser,
  address,
  platform,
}) => {
  await signInManager(page);
  const path = '/mw/trainings/TrainingAdministration/trainingsubscriptionStateAction/57/validated';
  await platform.addFault({ method: 'GET', path, drop: 'after', times: 2 });
  const buttons = card(page, 'Dina Petrov').getByRole('button');
  await buttons.first().click();
  await expect(buttons).toHaveText([/^(ACCEPTED|VALIDATED)$/]);
  await expect(page.getByText(FAILURE)).toBeHidden();

  const other = await browser.newContext({ baseURL: address, viewport: { width: 390, height: 844 } });
  const second = await other.newPage();
  await signInManager(second);
  const account = (each: Page) => card(each, 'Theo Hahn').getByRole('button');
  await expect(account(second)).toHaveCount(2);
  await account(page).last().click();
  await expect(account(page)).toHaveText(['DECLINED']);
  await account(second).first().click();
  await expect(account(second)).toHaveText(['RESOLVED']);
  await expect(second.getByText(FAILURE)).toBeVisible();

  const applicant = await (await browser.newContext({ baseURL: address })).newPage();
  await enterCompany(applicant);
  await sendForm(applicant, 'applicant', 'applicant-1');
  await expect(applicant.getByRole('alert').first()).toBeVisible();
  await expect(tab(applicant, 'Home')).toHaveCount(0);
});

test('informations count as seen once they are in view', async ({ page, platform }) => {
  // The session is counted by the same call.
  await Promise.all([page.waitForResponse('**/actionhistory'), signInManager(page)]);
  const read = async () =>
    (await platform.requests()).filter(({ body }) => JSON.stringify(body)?.includes('notifications_tab_informations'));
  await expect(card(page, 'Dina Petrov')).toBeVisible();
  expect(await read()).toHaveLength(0);

  await platform.addFault({ method: 'POST', path: '/mw/actionhistory', status: 500, delay: 500 });
  await tab(page, 'Informations 12').click();
  await expect(tab(page, 'Informations')).toHaveAccessibleName('Informations');
  await expect(tab(page, 'Informations')).toHaveAccessibleName('Informations 12');
  await tab(page, 'Actions').click();
  await tab(page, 'Informations').click();
  await expect(tab(page, 'Informations')).toHaveAccessibleName('Informations');
  await expect.poll(read).toHaveLength(2);
});

test('notifications that were never fetched are not called missing', async ({ page, context }) => {
  await signInAndSkipTours(page);
  await expect(bell(page)).toHaveAccessibleName('Notifications, 3');
  await cutNetwork(page);
  await bell(page).click();
  await expect(page.getByText(FAILURE)).toBeVisible();
  await expect(page.getByText('No notification')).toBeHidden();
  await context.setOffline(false);
  await expect(cards(page)).toHaveCount(4);

  // Those that are held are there without a network.
  await cutNetwork(page);
  await page.goBack();
  await bell(page).click();
  await expect(cards(page)).toHaveCount(4);
});

test('notifications that are held show as soon as it is known that nothing arrives', async ({ page }) => {
  await signInAndSkipTours(page);
  await bell(page).click();
  await expect(cards(page)).toHaveCount(4);
  await page.goBack();
  await holdCalls(page.context(), '**');
  await bell(page).click();
  await expect(cards(page)).toHaveCount(4);
});

test('in Arabic everything begins at the right', async ({ page }) => {
  await signInAndSkipTours(page);
  await chooseLanguage(page, 'العربية');
  await page.getByTestId('home-screen-header_notifications-badge').click();
  const frame = await cards(page).first().boundingBox();
  const picture = await cards(page).first().locator('img').boundingBox();
  expect(390 - (frame?.x ?? 0) - (frame?.width ?? 0)).toBeGreaterThan(20);
  expect(picture?.x).toBeGreaterThan(250);
});
