import type { Page } from '@playwright/test';
import { openCranes, step } from './cranes';
import { expect, test } from './journey';
import { chooseLanguage } from './settings';
import { enterCompany, sendForm, signInAndSkipTours } from './signIn';

/** Presses Tab until the focus is there, and tells where it has been on the way. */
async function tabTo(page: Page, testId: string): Promise<(string | null)[]> {
  const stops: (string | null)[] = [];
  while (stops.at(-1) !== testId && stops.length < 100) {
    await page.keyboard.press('Tab');
    stops.push(await page.evaluate(() => document.activeElement?.getAttribute('data-testid') ?? null));
  }
  return stops;
}

async function open(page: Page, testId: string) {
  await tabTo(page, testId);
  await page.keyboard.press('Enter');
}

/** A page's heading takes the focus. */
const expectPage = (page: Page, heading: RegExp) => expect(page.getByRole('heading', { name: heading })).toBeFocused();

for (const { place, viewport, language, courses, forward, back } of [
  {
    place: 'a phone',
    viewport: { width: 390, height: 844 },
    language: 'English',
    courses: 'My courses',
    forward: 'ArrowRight',
    back: 'ArrowLeft',
  },
  {
    place: 'a tablet, in Arabic',
    viewport: { width: 1024, height: 768 },
    language: 'العربية',
    courses: 'دوراتي التدريبية',
    forward: 'ArrowLeft',
    back: 'ArrowRight',
  },
]) {
  test.describe(place, () => {
    test.use({ viewport });

    test('the keyboard alone leads to the filters, back from them, and to a course and back', async ({ page }) => {
      const window = page.getByRole('dialog');
      await enterCompany(page);
      await expect(page.getByRole('heading', { name: 'Welcome to the Acme academy' })).toBeFocused();
      await sendForm(page, 'learner', 'wrong');
      await expect(page.locator(':focus')).toHaveText('Login or password is not correct.');
      await sendForm(page);
      await expect(window).toHaveAccessibleName(/./);
      await page.keyboard.press('Escape');
      await expectPage(page, /My activity$/);
      if (language !== 'English') {
        await chooseLanguage(page, language);
        await expect(page.getByTestId('home-screen-container')).toBeVisible();
      }

      await open(page, 'navbar_menu_item_MyLearningNavigator');
      await open(page, 'my_learning_card_trainings');
      await expectPage(page, new RegExp(`${courses}$`));
      await expect(page).toHaveTitle(courses);
      await expect(page.getByRole('main')).toHaveCount(1);

      await open(page, 'my-courses-filter-button');
      await expect(window).toBeVisible();
      const stops = await tabTo(page, 'trainings_filter_apply_filter_button');
      const choices = await window.getByRole('checkbox').evaluateAll((rows) => rows.map((row) => row.dataset.testid));
      expect(choices.length).toBeGreaterThan(1);
      // A stop without a name would be a mark.
      expect(stops).toEqual(expect.arrayContaining(choices));
      expect(stops).not.toContain(null);
      await page.keyboard.press('Escape');
      await expect(page.getByTestId('my-courses-filter-button')).toBeFocused();

      await tabTo(page, 'ongoing_tab');
      for (const [key, tab] of [
        [forward, 'finished_tab'],
        [back, 'ongoing_tab'],
      ] as const) {
        await page.keyboard.press(key);
        await expect(page.getByTestId(tab)).toBeFocused();
        await expect(page.getByTestId(tab)).toHaveAttribute('aria-selected', 'true');
      }

      await expect(page.getByTestId('training_card_item').first()).toBeVisible();
      await tabTo(page, 'finished_tab');
      await page.keyboard.press('Tab');
      const course = (await page.locator(':focus').getAttribute('aria-label')) ?? '';
      await page.keyboard.press('Enter');
      await expect(window).toBeVisible();
      await page.keyboard.press('Escape');
      await expect(window).toHaveCount(0);
      await expect(page.getByTestId('training-header-title')).toBeFocused();
      await page.goBack();
      await expect(page.getByRole('button', { name: course, exact: true })).toBeFocused();
    });
  });
}

test('whoever presses Tab while a tab’s page still slides in does not push it aside', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await openCranes(page);
  await page.getByRole('tab', { name: 'Information' }).click();
  await expect(page.getByRole('heading', { name: 'Description' })).toBeInViewport();
  await page.getByRole('tab', { name: 'Steps' }).focus();
  await page.keyboard.press('Enter');
  for (let time = 0; time < 5; time += 1) await page.keyboard.press('Tab');
  await expect.poll(async () => (await step(page, 'Hand signals').boundingBox())?.x).toBe(20);
});

test('whoever chooses a talk in the menu goes on there', async ({ page }) => {
  await signInAndSkipTours(page);
  await page.getByTestId('navbar_menu_item_Forum').click();
  await page.getByTestId('community-menu-button').click();
  await page.getByTestId('community-talk-15').press('Enter');
  await expectPage(page, /Dina Petrov$/);
  await expect(page.getByTestId('community-menu-close')).not.toBeInViewport();
  await expectPage(page, /Dina Petrov$/);
});

test('a link without an address opens by the Enter key', async ({ page }) => {
  await enterCompany(page);
  await open(page, 'login-page-classic-auth-forgotten-password');
  await expect(page.getByTestId('forgotten-password-page-input')).toBeVisible();
});
