import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(({ page }) => page.goto('/specimens/headers'));

test('a press on a tab shows its scene', async ({ page }) => {
  const second = page.getByTestId('second_tab_button');
  await expect(second.getByTestId('home-screen-header_notifications-badge-counter')).toHaveText('9+');
  await second.click();
  await expect(page.getByRole('tab', { name: 'Second 12', selected: true })).toBeVisible();
  await expect(page.getByText('The scene of "Second"')).toBeInViewport({ ratio: 1 });
});

test('the Tab key never moves the view to another tab', async ({ page }) => {
  const field = page.getByLabel('Field of "First"');
  await field.click();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Back' }).first()).toBeFocused();
  await expect(field).toBeInViewport({ ratio: 1 });
});

test('a mouse drags the scenes along, but not while it selects a text', async ({ page }) => {
  const field = page.getByLabel('Field of "First"');
  await field.fill('A text that is long enough to be selected');
  const { y = 0 } = (await field.boundingBox()) ?? {};
  const drag = async () => {
    await page.mouse.down();
    await page.mouse.move(60, y + 40, { steps: 20 });
    await page.mouse.up();
  };
  await field.hover({ position: { x: 280, y: 10 } });
  await drag();
  await expect(field).toBeInViewport({ ratio: 1 });

  await page.getByTestId('scene-first').hover({ position: { x: 300, y: 90 } });
  await drag();
  // At once, although the tab follows only when the scene has come to rest.
  await page.getByLabel('Field of "Second"').click();
  await expect(page.getByRole('tab', { name: 'Second 12', selected: true })).toBeVisible();
});

test('a header names its screen, and a long title leaves room for the rest', async ({ page }) => {
  await expect(page.getByRole('heading', { name: 'Title My learning' })).toHaveText('MY LEARNING');
  const title = await page.getByRole('heading', { name: /^Title Maximiliane/ }).boundingBox();
  expect(title?.width).toBeLessThan(390 - 2 * 70);
});
