import type { Locator, Page } from '@playwright/test';
import { holdCalls } from './holdCalls';
import { expect, test } from './journey';

const PHONE = { width: 390, height: 844 };
const TURNED = { width: 844, height: 390 };
test.use({ viewport: PHONE });

test.beforeEach(({ page }) => page.goto('/specimens/sheets'));

const getButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const press = (page: Page, name: string) => getButton(page, name).click();

async function drag(page: Page, locator: Locator, way: number): Promise<void> {
  await locator.hover();
  const { x = 0, y = 0, width = 0, height = 0 } = (await locator.boundingBox()) ?? {};
  const [startX, startY] = [x + width / 2, y + height / 2];
  await page.mouse.down();
  await page.mouse.move(startX, startY + way, { steps: 10 });
  await page.mouse.up();
}

test('an action runs once, and the box closes unless the action keeps it', async ({ page }) => {
  await press(page, 'Message');
  await press(page, 'Delete');
  await expect(page.getByText('Message: shown Delete', { exact: true })).toBeVisible();
  await press(page, 'Reply');
  await expect(page.getByText('Message: shown Delete closing Reply gone', { exact: true })).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a box without actions says so, and one that loads shows none', async ({ page }) => {
  await press(page, 'Nothing to do');
  await expect(page.getByRole('dialog')).toHaveText('No available action');
  await page.keyboard.press('Escape');
  await press(page, 'Loading');
  await expect(page.getByRole('dialog').getByRole('progressbar')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeEmpty();
});

test('a menu that hides when any box closes is told once', async ({ page }) => {
  await press(page, 'Menu');
  await page.mouse.click(200, 100);
  await expect(page.getByText('Menu: shown closing gone', { exact: true })).toBeVisible();
});

test.describe('while the code of the panel is on its way', () => {
  test.use({ serviceWorkers: 'block' });

  test('a press beside a menu counts, though the panel comes in the midst of it', async ({ page }) => {
    const sendPanel = await holdCalls(page, '**/SheetPanel-*.js');
    await page.reload();
    await press(page, 'Menu');
    await page.mouse.move(200, 100);
    await page.mouse.down();
    sendPanel();
    await expect(getButton(page, 'Action 1')).toBeInViewport({ ratio: 1 });
    await page.mouse.up();
    await expect(page.getByText('Menu: shown closing gone', { exact: true })).toBeVisible();
  });
});

test('the last of many actions can be reached on a turned phone', async ({ page }) => {
  await page.setViewportSize(TURNED);
  await press(page, 'Many actions');
  await page.getByRole('button', { name: 'Action 1', exact: true }).hover();
  await page.mouse.wheel(0, 1000);
  await expect(getButton(page, 'Action 10')).toBeInViewport({ ratio: 1 });
  await press(page, 'Action 10');
  await expect(page.getByText('Many actions: shown closing Action 10 gone')).toBeVisible();

  await press(page, 'Many actions');
  await page.setViewportSize(PHONE);
  await expect(page.getByText('Action 10 gone shown closing gone')).toBeVisible();
});

test('a box follows the mouse, and one that was swiped away leaves the page free', async ({ page }) => {
  await press(page, 'Message');
  await drag(page, getButton(page, 'Reply'), 25);
  await drag(page, page.getByText('MESSAGE', { exact: true }).last(), 150);
  await expect(page.getByText('Message: shown closing', { exact: true })).toBeVisible();

  await press(page, 'Message');
  await expect(page.getByText('Message: shown closing shown', { exact: true })).toBeVisible();
  await expect(getButton(page, 'Reply')).toBeInViewport({ ratio: 1 });
  await page.keyboard.press('Escape');
  await expect(page.getByText('Message: shown closing shown closing', { exact: true })).toBeVisible();
  await expect(getButton(page, 'Message')).toBeFocused();
});

test('a sheet grows with its content, and only its owner closes it where nobody else may', async ({ page }) => {
  await press(page, 'Sheet that only its owner closes');
  const last = page.getByRole('textbox', { name: 'Comment' });
  await press(page, 'Another line');
  await expect(page.getByText('Line 2')).toBeInViewport({ ratio: 1 });
  await expect(last).toBeInViewport({ ratio: 1 });

  await page.keyboard.press('Escape');
  await page.mouse.click(200, 100);
  await drag(page, page.getByText('Line 1'), 150);
  await expect(page.getByText('owner closes: shown', { exact: false })).toHaveText(/shown$/);
  await press(page, 'Done');
  await expect(page.getByText('owner closes: shown', { exact: false })).toHaveText(/shown gone$/);
});
