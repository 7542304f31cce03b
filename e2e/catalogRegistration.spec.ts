import type { Page } from '@playwright/test';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

const REGISTRATION = /marluneSubscription|addUserToTraining/;

const button = (page: Page) => page.getByTestId('registration-button');
const dialog = (page: Page) => page.getByRole('dialog', { name: 'Register' });

async function press(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) await page.getByRole('button', { name, exact: true }).click();
}

const openCourse = (page: Page, trainingId: number) => page.goto(`/catalog/training/${trainingId}`);

test.beforeEach(({ page }) => signInAndSkipTours(page));

test('one press registers, and leads to the steps of the course', async ({ page }) => {
  await openCourse(page, 2);
  await press(page, 'Register');
  await expect(page.getByText('You have been registered')).toBeVisible();
  await expect(button(page)).toHaveText('SEE THE COURSE');

  await openCourse(page, 11);
  await press(page, 'Register');
  await expect(page.getByText('Your registration is now awaiting approval by the administrator')).toBeVisible();
  await expect(button(page)).toHaveText('PENDING APPROVAL');
  await expect(button(page)).toBeDisabled();

  await openCourse(page, 2);
  await press(page, 'See the course');
  await page.getByRole('tab', { name: 'Steps' }).click();
  await expect(page.getByTestId('training_step_touchable')).toHaveCount(2);
});

test('a course that has to be finished first takes the place of the one that asks for it', async ({ page }) => {
  await page.getByTestId('navbar_menu_item_CatalogStack').click();
  await page.getByRole('button', { name: 'Leading your first team' }).first().click();
  await press(page, 'See course requirements');
  const requirements = page.getByTestId(/^prerequisite-/);
  await expect(requirements).toHaveText([/Completed$/, /To do$/, /You don’t have access to this course/]);
  await expect(requirements.last()).toBeDisabled();

  await requirements.nth(1).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Saying no kindly' }).first()).toBeVisible();
  await press(page, 'Back');
  await expect(page.getByRole('heading', { name: 'Catalogue' })).toBeInViewport();
});

test('the learner chooses a period and a session for each classroom module', async ({ page, platform }) => {
  await openCourse(page, 6);
  await press(page, 'Register');
  await expect(dialog(page).getByRole('button', { name: 'Next' })).toBeDisabled();
  await dialog(page).getByRole('radio').nth(1).click();
  await press(page, 'Next');
  await expect(page.getByTestId('session-622')).toBeDisabled();
  await page.getByTestId('session-621').click();
  await page.getByTestId('session-631').click();

  // What was chosen survives a refusal.
  await platform.addFault({ method: 'GET', path: '/mw/trainings/Marlune/marluneSubscription/6', status: 409 });
  await press(page, 'Validate');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await expect(page.getByTestId('session-621')).toBeChecked();
  await press(page, 'Validate');
  await expect(button(page)).toHaveText('SEE THE COURSE');
  const path = '/mw/trainings/Marlune/marluneSubscription/6?by=user&ts=602&modulesession-62=621&modulesession-63=631';
  expect((await platform.requests()).map((request) => request.path).filter((sent) => REGISTRATION.test(sent))).toEqual([
    path,
    path,
  ]);

  await openCourse(page, 16);
  await press(page, 'Register');
  await dialog(page).getByRole('radio').first().click();
  await press(page, 'Validate');
  await expect(page.getByText('Your registration is now awaiting approval by the administrator')).toBeVisible();
});

test('sessions that belong together are chosen as a group', async ({ page, platform }) => {
  await openCourse(page, 5);
  await press(page, 'Register');
  await expect(dialog(page).getByText(/^\d+ \/ \d+$/)).toHaveText(['18 / 20', '12 / 12']);
  await dialog(page).getByRole('radio').first().click();
  await dialog(page).getByRole('button', { name: 'Register' }).click();
  await expect(button(page)).toHaveText('SEE THE COURSE');
  const sent = (await platform.requests()).filter(({ path }) => REGISTRATION.test(path));
  expect(sent.map(({ body }) => body)).toEqual([{ 'sessiongroup[]': '501', users: '7' }]);
});

test('a course with a price cannot be had in the app', async ({ page }) => {
  await openCourse(page, 34);
  await expect(page.getByText('49.00 EUROS')).toBeVisible();
  await expect(page.getByText('Payment is not yet available on the mobile application')).toBeVisible();
  await expect(button(page)).toBeDisabled();

  await openCourse(page, 25);
  await expect(button(page)).toBeEnabled();
  await expect(page.getByText('EUROS')).toBeHidden();

  await openCourse(page, 24);
  await expect(page.getByRole('tab').first()).toBeVisible();
  await expect(button(page)).toBeHidden();
});
