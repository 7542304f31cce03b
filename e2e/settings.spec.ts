import type { Page } from '@playwright/test';
import { reopenStep } from './answering';
import { enterTunnel } from './enterTunnel';
import { expect, test } from './journey';
import { logOut, openInformation, openSettings } from './settings';
import { enterCompany, fillInCompany, sendForm, signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();

test('learners change what the company knows of them, and their password', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openInformation(page);
  const information = page.getByTestId('profile-information');
  await expect(information).toContainText('Porto');
  await press(page, 'Edit my profile');
  const apply = page.getByTestId('update-profile-apply');
  await expect(apply).toBeDisabled();
  await page.getByTestId('update-profile-description').fill('R&D = 50% + more');
  await page.getByTestId('update-profile-2').getByRole('combobox').selectOption('Lyon');
  await apply.click();
  await expect(information).toContainText('R&D = 50% + more');
  await page.reload();
  await openInformation(page);
  for (const text of ['R&D = 50% + more', 'Lyon', '15/01/2024']) await expect(information).toContainText(text);

  await page.getByRole('tab', { name: 'Settings' }).click();
  await press(page, 'Password, Change');
  const field = (name: string) => page.getByTestId(`change-password-${name}`);
  const change = async (existing: string, password: string) => {
    await field('existingPassword').fill(existing);
    await field('password').fill(password);
    await field('confirmPassword').fill(password);
    await press(page, 'Apply');
  };
  await change('learner-1', 'learner-1');
  await expect(page.getByText('The last 3 passwords created by the user can’t be reused')).toBeVisible();
  expect((await platform.requests()).some(({ path }) => path.endsWith('/modifyPassword'))).toBe(false);
  await change('learner', 'better-day-1');
  await expect(page.getByText('Incorrect password')).toBeVisible();
  await expect(field('existingPassword')).toHaveAttribute('aria-invalid', 'true');
  await expect(field('password')).toHaveValue('better-day-1');
  await field('existingPassword').fill('learner-1');
  await enterTunnel(page, '**/modifyPassword', 3000);
  await press(page, 'Apply');
  const told = page.getByText('Your password has been changed');
  await expect(told).toBeInViewport();
  // Sooner than by itself: it would lie over the news.
  await expect(page.getByRole('alert').filter({ hasText: 'Incorrect password' })).toBeHidden({ timeout: 1000 });
  await expect(told).not.toBeInViewport();
  await expect(field('password')).toBeHidden();

  await logOut(page);
  await fillInCompany(page);
  await sendForm(page, 'learner', 'better-day-1');
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

test('cookies are asked about before anything else, and a later "no" is kept', async ({ page, platform }) => {
  const question = page.getByText('Our mobile application uses cookies');
  const getAnswers = async () =>
    (await platform.requests()).filter(({ path }) => path.endsWith('/cookie-preferences')).map(({ body }) => body);
  const REFUSED = { tarvionCsrf: false, zendesk: false, paypal: false, tarvionResumeVideo: false };
  const NEEDED = { tarvionSession: true, tarvionCookiePolicy: true, externalContent: true, ...REFUSED };

  await enterCompany(page);
  await sendForm(page, 'undecided', 'undecided-1');
  await expect(question).toBeVisible();
  await expect(page.getByRole('button', { name: 'Skip' })).toBeHidden();
  await press(page, 'Accept');
  await press(page, 'Skip');
  await expect.poll(getAnswers).toEqual([{ ...NEEDED, pendo: true, datadog: true }]);

  await openSettings(page);
  await press(page, 'Manage cookies, Manage');
  await page.getByRole('switch', { name: 'Activate all cookies' }).click();
  await press(page, 'Validate my choices');
  await expect(page.getByTestId('user-consent-choices')).toBeHidden();
  await expect.poll(async () => (await getAnswers())[1]).toEqual({ ...NEEDED, pendo: false, datadog: false });

  await page.reload();
  await openInformation(page);
  await expect(question).toBeHidden();
  // The company has closed that site since.
  const information = page.getByTestId('profile-information');
  await expect(information).toContainText('Ghent (closed)');
  await press(page, 'Edit my profile');
  await page.getByTestId('update-profile-timezone').getByRole('combobox').selectOption('Asia/Tokyo');
  await press(page, 'Apply');
  await expect(information).toContainText('Asia/Tokyo');
  await expect(information).toContainText('Ghent (closed)');
});

test('whoever asks for the deletion of the account is signed out', async ({ page, platform }) => {
  await signInAndSkipTours(page);
  await openSettings(page);
  const question = page.getByRole('alertdialog');
  const languages = page.getByTestId('SettingsScreen_ScrollView').getByRole('combobox');
  const ask = () => press(page, 'Request account deletion, Request');
  // What would cost so much can be left in every way.
  for (const open of [ask, () => languages.selectOption({ label: 'Français' })]) {
    await open();
    await expect(question).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(question).toBeHidden();
  }
  await ask();
  await press(page, 'Ok');
  await expect(page.getByText('Your account deletion request has been sent')).toBeVisible();
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
  expect(await platform.mails()).toMatchObject([{ to: 'privacy@acme.example' }]);
});

test.describe('on a phone that lies on its side', () => {
  test.use({ viewport: { width: 667, height: 320 } });

  test('the settings have more room than the picture above them', async ({ page }) => {
    await signInAndSkipTours(page);
    await openSettings(page);
    await expect(page.getByRole('button', { name: 'Password, Change' })).toBeInViewport({ ratio: 1 });
  });

  test('all kinds of cookies are in view, and the choice can be sent', async ({ page }) => {
    await signInAndSkipTours(page);
    await openSettings(page);
    await press(page, 'Manage cookies, Manage');
    await expect(page.getByRole('switch', { name: 'Performance cookies' })).toBeInViewport({ ratio: 1 });
    // What the last row unfolds comes into view.
    for (const name of ['Third party cookies', 'Performance cookies']) await press(page, name);
    await expect(page.getByTestId('user-consent-choices').getByRole('switch').last()).toBeInViewport({ ratio: 1 });
    await press(page, 'Validate my choices');
    await expect(page.getByTestId('user-consent-choices')).toBeHidden();
  });
});

test.describe('on a large screen', () => {
  test.use({ viewport: { width: 1280, height: 1024 } });

  test('whoever enlarges the open page goes on with dialogs and questions', async ({ page }) => {
    await signInAndSkipTours(page);
    await openSettings(page);
    await press(page, 'Manage cookies, Manage');
    await page.setViewportSize({ width: 320, height: 256 });
    await expect(page.getByRole('switch', { name: 'Activate all cookies' })).toBeInViewport({ ratio: 1 });

    await page.setViewportSize({ width: 1280, height: 1024 });
    await reopenStep(page, 'Basics');
    await page.getByRole('button', { name: /let's go/i }).click();
    await page.setViewportSize({ width: 640, height: 512 });
    await expect(page.getByRole('checkbox', { name: 'True' })).toBeInViewport({ ratio: 1 });
  });
});
