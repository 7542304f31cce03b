import type { Page } from '@playwright/test';
import { expect } from './journey';

/** On the page of a specimen. */
export async function switchToArabic(page: Page): Promise<void> {
  await page.getByTestId('look-bar').getByText('العربية').click();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
}
