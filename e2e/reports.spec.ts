import type { Page } from '@playwright/test';
import type { steer } from '../server/steer';
import { version } from '../src/config/version.json';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

const heardBy = async (platform: ReturnType<typeof steer>, service: string) =>
  (await platform.reports()).events.filter((event) => event.service === service);

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

test('both services hear what the learner does, and the app of a version that is too old', async ({
  page,
  platform,
}) => {
  await platform.changeSetting({ company: 'acme', section: 'flags', key: 'mobMinimumAppVersion', value: '1000.0.0' });
  await signInAndSkipTours(page);
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await press(page, 'Learning Paths');
  await press(page, 'Safety');
  await press(page, 'First aid');
  await expect(page.getByTestId('training_step_touchable').first()).toBeVisible();
  // What waits leaves with the page.
  await page.goto('about:blank');

  await expect
    .poll(() => heardBy(platform, 'product'))
    .toEqual(
      expect.arrayContaining([
        expect.objectContaining({ name: 'Login', properties: { method: 'ClassicAuth' } }),
        expect.objectContaining({ name: 'NavigateToTraining', user: expect.objectContaining({ id: 'prod-7' }) }),
        expect.objectContaining({
          name: 'InAppUpdateVerify',
          properties: { minVersion: '1000.0.0', appVersion: version, needUpdate: 1, shouldUpdate: false },
        }),
      ]),
    );
  await expect.poll(async () => (await heardBy(platform, 'guidance')).map(({ name }) => name)).toContain('LoggedIn');
  const names = (await heardBy(platform, 'guidance')).map(({ name }) => name);
  expect(names.filter((name) => name.startsWith('NavigateTo'))).toEqual([]);
});

test('nobody hears of a user who has refused', async ({ page, platform }) => {
  await signInAndSkipTours(page, 'discreet');
  const before = await platform.reports();

  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.goto('about:blank');
  await page.waitForTimeout(500);
  expect(await platform.reports()).toEqual(before);
});

test('a crash is told at once', async ({ page, platform }) => {
  await page.goto('/');
  await expect(page.getByPlaceholder('What is your platform URL?')).toBeVisible();
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error('x');
    });
  });
  await expect
    .poll(async () => (await heardBy(platform, 'product')).map(({ name }) => name))
    .toContain('HandledAppCrash');
});
