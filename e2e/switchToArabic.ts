import type { Page } from '@playwright/test';
import { expect } from './journey';

/** On the page of a specimen. A press while that is still being drawn can miss. */
export const switchToArabic = (page: Page): Promise<void> =>
  expect(async () => {
    await page.getByTestId('look-bar').getByText('العربية').click();
    await expect(page.locator('html')).toHaveAttribute('dir', 'rtl', { timeout: 3000 });
  }).toPass();
