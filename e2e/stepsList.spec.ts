import { downloadButton } from './downloadButton';
import { expect, test } from './journey';
import { signInAndSkipTours } from './signIn';

test.use({ viewport: { width: 390, height: 844 } });

test('the learner chooses what goes from the device, and after the last step there is nothing left to see', async ({
  page,
}) => {
  test.slow();
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const openDownloads = async () => {
    await page.getByRole('tab', { name: 'My Learning' }).click();
    await press(/^Downloads/);
  };
  await signInAndSkipTours(page);
  await page.goto('/training/view/160/step/1601');
  await press('Download all');
  const lastCloud = page.getByRole('button', { name: 'Download: Lost and found' });
  // Nine steps, a film and packages among them, take a busy machine its time.
  await expect(lastCloud.locator('path')).toHaveCSS('fill', 'rgb(0, 200, 81)', { timeout: 60_000 });
  await press('Back');
  await openDownloads();
  await press(/^Underground/);

  const all = page.getByRole('checkbox', { name: 'Select all' });
  const ticked = page.getByTestId('downloads_select_step_checkbox').and(page.getByRole('checkbox', { checked: true }));
  await press('Edit');
  await all.click();
  await page.getByRole('checkbox', { name: 'Map' }).click();
  await expect(page.getByRole('button', { name: 'Delete (8)' })).toBeVisible();
  await all.click();
  await expect(ticked).toHaveCount(9);
  await press('Cancel');
  await press('Edit');
  await expect(all).toBeVisible();
  await expect(ticked).toHaveCount(0);

  await all.click();
  await press('Delete (9)');
  await expect(page.getByText(/^Steps are being deleted/)).toBeVisible();
  await expect(page.getByText('9 steps have been deleted')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Home' })).toHaveAttribute('aria-selected', 'true');

  await page.reload();
  await openDownloads();
  await expect(page.getByText('You have no downloaded course')).toBeVisible();
  const wayOut = page.getByRole('button', { name: 'Go to my courses' });
  await expect(wayOut).toBeVisible();
  await page.context().setOffline(true);
  await expect(wayOut).toBeHidden();
});

test('in a fixed order nothing is passed over on the way from a downloaded step, unless the network is away', async ({
  page,
  context,
}) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await signInAndSkipTours(page);
  await page.goto('/training/view/101/step/1011');
  for (const name of ['Wounds', 'Bandages']) {
    const cloud = downloadButton(page, name);
    await cloud.click();
    await expect(cloud.locator('path')).toHaveCSS('fill', 'rgb(0, 200, 81)');
  }
  await page.goto('/');
  await page.getByRole('tab', { name: 'My Learning' }).click();
  await press(/^Downloads/);
  await press(/^First aid/);
  await press(/^Wounds/);

  const title = (name: string) => page.getByRole('heading', { name: `Title ${name}` });
  await press('Next');
  await expect(title('Report')).toBeVisible();
  await press('Previous');
  await expect(title('Wounds')).toBeVisible();
  await context.setOffline(true);
  await expect(page.getByText('No internet connection')).toBeVisible();
  await press('Next');
  await expect(title('Bandages')).toBeVisible();
});
