import type { Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(({ page }) => page.goto('/specimens/dialogs'));

const getButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const press = (page: Page, name: string) => getButton(page, name).click();
const pressOutside = (page: Page) => page.mouse.click(4, 400);

test('an error can be read and closed above a dialog, and above an alert that lies over it', async ({ page }) => {
  await press(page, 'Form');
  const dialog = page.getByRole('dialog', { name: 'New password' });
  const error = page.getByText('Something went wrong');
  const closeToast = page.getByTestId('close-toast');

  await press(page, 'Show an error');
  // A trial press fails where something covers the text.
  await error.click({ trial: true });
  await closeToast.click();
  await expect(error).toBeHidden();
  await expect(dialog).toBeVisible();

  await press(page, 'Show an error');
  await expect(error).toBeVisible();
  await press(page, 'Ask first');
  await error.click({ trial: true });
  await closeToast.click();
  await expect(error).toBeHidden();
  await page.keyboard.press('Escape');
  await page.getByRole('alertdialog', { name: 'Leave?' }).getByRole('button', { name: 'OK' }).click();
  await expect(dialog).toBeVisible();
});

test('selecting a text beyond the edge of a dialog leaves it open', async ({ page }) => {
  await press(page, 'Form');
  const field = page.getByRole('textbox', { name: 'Password' });
  await page.keyboard.type('abc');

  await field.hover({ position: { x: 60, y: 20 } });
  await page.mouse.down();
  await page.mouse.move(4, 400, { steps: 5 });
  await page.mouse.up();
  await page.getByTestId('dialog_scrollview').click({ position: { x: 100, y: 600 } });
  await expect(field).toHaveValue('abc');
  await expect(page.getByText('Form: asked 0, gone 0')).toBeAttached();
});

const WAYS_OUT: Record<string, (page: Page) => Promise<void>> = {
  'a press outside': pressOutside,
  'Escape in a field': (page) => page.keyboard.press('Escape'),
  'the cross': (page) => page.getByTestId('dialog-close-button').click(),
};

for (const [way, leave] of Object.entries(WAYS_OUT)) {
  test(`${way} asks once to close a dialog, and the focus returns`, async ({ page }) => {
    await press(page, 'Form');
    await expect(page.getByRole('textbox', { name: 'Password' })).toBeFocused();
    await leave(page);
    await expect(page.getByText('Form: asked 1, gone 1')).toBeVisible();
    await expect(getButton(page, 'Form')).toBeFocused();
  });
}

test('the keyboard reaches the cross first, and never the dimmed area', async ({ page }) => {
  await press(page, 'As high as its content');
  await page.keyboard.press('Tab');
  await expect(page.getByTestId('dialog-close-button')).toBeFocused();
});

test('only its own controls close a notice, and the dialog beneath hears nothing', async ({ page }) => {
  await press(page, 'Form');
  await press(page, 'Explain');
  const notice = page.getByRole('dialog', { name: 'The step is not validated yet' });
  await page.keyboard.press('Escape');
  await pressOutside(page);
  await notice.getByRole('button', { name: 'Close' }).click();
  await expect(notice).toBeHidden();
  await expect(page.getByText('Explain: asked 1, gone 0')).toBeVisible();
  await expect(page.getByText('Form: asked 0, gone 0')).toBeAttached();
});
