import { expect, test } from './journey';

test('the notice follows the network, and asks nobody for an address', async ({ page, context, platform }) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Orbenta' })).toBeVisible();

  const notice = page.getByText('No internet connection');
  await expect(notice).toBeHidden();
  await context.setOffline(true);
  await expect(notice).toBeVisible();
  await context.setOffline(false);
  await expect(notice).toBeHidden();

  expect((await platform.requests()).filter(({ path }) => path.startsWith('/ip'))).toEqual([]);
});

test('an uncaught error leaves one way on, and one report', async ({ page, platform }) => {
  await page.goto('/');
  await expect(page.getByTestId('welcome-screen')).toBeVisible();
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
    release: 'com.palvex.learning@2.56.5',
    dist: '435',
    environment: 'production',
    extra: { customer: 'tarvion' },
  });

  await Promise.all([page.waitForEvent('load'), alert.getByRole('button').click()]);
  await expect(page.getByTestId('welcome-screen')).toBeVisible();
  await expect(alert).toBeHidden();
});
