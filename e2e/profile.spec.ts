import type { Page } from '@playwright/test';
import { holdCalls } from './holdCalls';
import { test as base, expect } from './journey';
import { PHOTO } from './photo';
import { openInformation, openProfile, openSettings } from './settings';
import { signInAndSkipTours } from './signIn';

/** The browser as everybody has it: it blocks tabs that no press has asked for. */
const test = base.extend({
  launchOptions: [
    ({ launchOptions }, use) => use({ ...launchOptions, ignoreDefaultArgs: ['--disable-popup-blocking'] }),
    { scope: 'worker' },
  ],
});

test.use({ viewport: { width: 390, height: 844 } });

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function changePicture(page: Page) {
  const isOpen = page.waitForEvent('filechooser');
  await page.getByTestId('profile-heading-picture').click();
  await press(page, 'Upload image');
  await (await isOpen).setFiles(PHOTO);
}

test('learners see what they have reached, and give themselves another picture', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openProfile(page);
  const screen = page.getByTestId('profile-screen');
  await expect(screen).toContainText('Lea Moreau');
  // Who leaves while it still appears finds it whole.
  await page.getByRole('tab', { name: 'Home' }).click();
  await openProfile(page);
  await expect(page.getByTestId('profile-heading-picture').locator('..')).toHaveCSS('opacity', '1');
  for (const text of [
    'Lea Moreau',
    'MY GROUPS',
    'Sales',
    '5 courses completed',
    '1 learning path completed',
    'MY LEGAL DOCUMENTS',
    '65',
    'MY CERTIFICATES',
    'Hygiene',
    'Welcome',
  ]) {
    await expect(screen).toContainText(text);
  }
  await press(page, '1 learning path completed');
  await expect(page.getByRole('tab', { name: 'Finished', selected: true })).toBeVisible();
  await page.goBack();

  const picture = page.getByTestId('profile-heading-picture').filter({ visible: true }).locator('img');
  const former = await picture.getAttribute('src');
  const sendPhoto = await holdCalls(page, '**/files/filepond/chunks*');
  await changePicture(page);
  await expect(screen.getByText('25%')).toBeVisible();
  sendPhoto();
  await expect(picture).not.toHaveAttribute('src', String(former));
  const latest = String(await picture.getAttribute('src'));

  await platform.addFault({ method: 'POST', path: '/mw/mobiles/updateUserProfileImage', status: 500 });
  await changePicture(page);
  await expect(page.getByRole('alert')).toHaveText('Something went wrong, please try again later');
  await expect(picture).toHaveAttribute('src', latest);
  await page.reload();
  await openInformation(page);
  await expect(picture).toHaveAttribute('src', latest);
});

test('a certificate opens in a tab of its own, however late its address comes', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openProfile(page);
  const sendRequest = await holdCalls(page, '**/generate-embedded-view-access');
  const opened = page.waitForEvent('popup');
  await press(page, 'Hygiene');
  const tab = await opened;
  await expect(page.getByText('MY CERTIFICATES')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Hygiene' })).toBeHidden();
  sendRequest();
  await tab.waitForURL('**/api-mobile/certificates/view/12?bearer=*');
  await expect(tab.getByText('Lea Moreau')).toBeVisible();
  expect(await tab.evaluate(async () => (await fetch(location.pathname)).status)).toBe(401);
  await tab.close();

  await platform.changeSetting({ company: 'acme', section: 'flags', key: 'useMigratedCertificate', value: null });
  await page.reload();
  await openProfile(page);
  await expect(page.getByRole('button', { name: 'Hygiene' })).toBeVisible();
  // The profile has been open for long.
  await platform.expireTokens();
  const opening = page.waitForEvent('popup');
  await press(page, 'Hygiene');
  const older = await opening;
  await older.waitForURL('**/CertificateAdministration/viewMobile/12?token=*');
  await expect(older.getByText('Lea Moreau')).toBeVisible();
});

test('what learners answer in a form reaches the makers of the app', async ({ page, platform }) => {
  const getAnswers = async () =>
    (await platform.reports()).events
      .filter(({ service, name }) => service === 'product' && name.startsWith('SubmitForm'))
      .map(({ name, properties }) => [name, properties]);
  const form = page.frameLocator('iframe');
  const answer = async () => {
    for (const [index, text] of ['a', 'b', 'c'].entries()) await form.getByRole('textbox').nth(index).fill(text);
    await form.getByRole('button', { name: 'Send' }).click();
    await expect(form.getByText('Thank you!')).toBeVisible();
  };
  const answers = { answers: { question_1: 'a', question_2: 'b', question_3: 'c' } };
  const feedback = ['SubmitFormFeedback', answers];
  const candidate = ['SubmitFormBetaTester', answers];
  const countViews = async () =>
    (await platform.requests()).filter(({ body }) => JSON.stringify(body)?.includes('beta_tester')).length;

  await signInAndSkipTours(page);
  await openSettings(page);
  await page.getByRole('link', { name: 'Any feedback on the app?' }).click();
  await answer();
  expect(await countViews()).toBe(0);

  await page.goBack();
  await page.getByRole('link', { name: 'I want to be a beta-tester of the app' }).click();
  await answer();
  await expect.poll(countViews).toBe(1);
  await answer();
  // What waits leaves with the page.
  await page.goto('about:blank');
  await expect.poll(getAnswers).toEqual([feedback, candidate, candidate]);
  expect(await countViews()).toBe(1);
});

test('the terms of use are those of today', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openSettings(page);
  await page.getByRole('link', { name: 'Terms of use' }).click();
  const terms = page.getByTestId('terms-screen');
  await expect(terms.getByRole('img', { name: 'Acme' })).toBeVisible();
  await expect(terms).toContainText('be kind to one another');

  await platform.changeSetting({ company: 'acme', section: 'tos', key: 'text', value: '<p>Be brave.</p>' });
  await terms.hover();
  await page.mouse.down();
  await page.mouse.move(195, 800, { steps: 10 });
  await page.mouse.up();
  await expect(terms).toHaveText('Be brave.');
});
