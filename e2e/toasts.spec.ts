import type { Page } from '@playwright/test';
import { expect, test } from './journey';

const HEIGHT = 844;
test.use({ viewport: { width: 390, height: HEIGHT } });

test.beforeEach(({ page }) => page.goto('/specimens/toasts'));

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test('one text is shown once, and the next has its whole time', async ({ page }) => {
  await press(page, 'One twice, then another');
  await expect(page.getByRole('alert')).toHaveText('A');
  await page.waitForTimeout(1500);
  await page.getByTestId('close-toast').click();

  const next = page.getByRole('status').filter({ hasText: 'B' });
  await expect(next).toBeVisible();
  // Longer than the first one would still have had.
  await page.waitForTimeout(2000);
  await expect(next).toBeVisible();
  await expect(next).toBeHidden();
  await expect(page.getByRole('alert')).toBeEmpty();
});

for (const [screen, space] of [
  ['Home', 64],
  ['Error', 24],
] as const) {
  test(`on the screen "${screen}" a toast lies ${space} above the lower edge`, async ({ page }) => {
    await press(page, `On the screen "${screen}"`);
    const card = page.getByTestId('touchable-container-toast');
    const getSpace = async () => {
      const { y = 0, height = 0 } = (await card.boundingBox()) ?? {};
      return Math.round(HEIGHT - y - height);
    };
    await expect.poll(getSpace).toBe(space);
  });
}

test('a toast leaves the lower edge to the buttons of a screen, and of a window that opens', async ({ page }) => {
  const card = page.getByTestId('touchable-container-toast');
  const getTop = async () => (await card.boundingBox())?.y;
  await press(page, 'Before a window opens');
  await expect.poll(getTop).toBe(40);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(await getTop()).toBe(40);

  await page.getByTestId('close-toast').click();
  await press(page, 'On the screen "Step"');
  await expect.poll(getTop).toBe(40);
});

test('a toast leaves the place where somebody has pressed last', async ({ page }) => {
  const button = page.getByRole('button', { name: 'Long', exact: true });
  const { y = 0 } = (await button.boundingBox()) ?? {};
  await page.setViewportSize({ width: 390, height: Math.round(y) + 100 });
  await button.click();
  const card = page.getByTestId('touchable-container-toast');
  await expect.poll(async () => (await card.boundingBox())?.y).toBe(40);
});

test('a toast follows the mouse, and a swipe sends it away', async ({ page }) => {
  await press(page, 'Long');
  const card = page.getByTestId('touchable-container-toast');
  const getLeft = async () => (await card.boundingBox())?.x;
  await card.hover();
  const { x = 0, y = 0, width = 0, height = 0 } = (await card.boundingBox()) ?? {};
  const [startX, startY] = [x + width / 2, y + height / 2];

  await page.mouse.down();
  await page.mouse.move(startX + 30, startY, { steps: 5 });
  expect(await getLeft()).toBeGreaterThan(x);
  await page.mouse.up();
  await expect.poll(getLeft).toBe(x);

  await page.mouse.move(startX, startY);
  await page.mouse.down();
  await page.mouse.move(startX, startY + 60, { steps: 5 });
  await page.mouse.up();
  await expect(card).toBeHidden({ timeout: 1000 });
});
