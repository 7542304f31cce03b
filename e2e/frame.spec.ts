import type { Page } from '@playwright/test';
import { startPlatform } from '../server/startPlatform';
import { steer } from '../server/steer';
import { build, version } from '../src/config/version.json';
import { expect, test } from './journey';

const getFirstField = (page: Page) => page.getByPlaceholder('What is your platform URL?');

test('the notice follows the network, and asks nobody for an address', async ({ page, context, platform }) => {
  await page.goto('/');
  await expect(page).toHaveTitle('Orbenta');
  await expect(getFirstField(page)).toBeVisible();

  const notice = page.getByText('No internet connection');
  await expect(notice).toBeHidden();
  await context.setOffline(true);
  await expect(notice).toBeVisible();
  await context.setOffline(false);
  await expect(notice).toBeHidden();

  expect((await platform.requests()).filter(({ path }) => path.startsWith('/ip'))).toEqual([]);
});

test('in an internal environment the notice stays until the caller is in the office', async ({ page, webRoot }) => {
  const launchArguments = { TARVION_E2E_TEST: 'true', TARVION_E2E_TEST_ENVIRONMENT: 'support-aws' };
  const { url, close } = await startPlatform({ webRoot, launchArguments });
  await page.goto(url);
  await expect(page.getByText('Running E2E tests on support-aws environment')).toBeVisible();
  const notice = page.getByText('support-aws env requires VPN');
  await expect(notice).toBeVisible();

  const body = { ip: '198.51.100.10' };
  await steer({ url }).addFault({ method: 'GET', path: '/ip', times: 1000, status: 200, body });
  await expect(notice).toBeHidden();
  await close();
});

test('an uncaught error leaves one way on, and one report', async ({ page, platform }) => {
  await page.goto('/');
  await expect(getFirstField(page)).toBeVisible();
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error('x');
    });
  });

  const alert = page.getByRole('alertdialog', { name: 'Unexpected error occurred' });
  await expect(alert.getByRole('button')).toHaveText(['Restart']);
  await page.keyboard.press('Escape');
  await page.keyboard.press('Escape');
  await expect(alert).toBeVisible();

  await expect.poll(async () => (await platform.reports()).crashes).toHaveLength(1);
  expect((await platform.reports()).crashes[0]).toMatchObject({
    exception: { values: [{ value: 'x' }] },
    release: `com.palvex.learning@${version}`,
    dist: String(build),
    environment: 'production',
    extra: { customer: 'tarvion' },
  });

  await Promise.all([page.waitForEvent('load'), alert.getByRole('button').click()]);
  await expect(getFirstField(page)).toBeVisible();
  await expect(alert).toBeHidden();
});
