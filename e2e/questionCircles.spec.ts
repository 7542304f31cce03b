import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 } });

test('the circle of the current question comes into view, also in the first list of all', async ({ page }) => {
  await page.goto('/specimens/questionCircles');
  const current = page.locator('[aria-current=step]');
  await expect(current).toBeInViewport({ ratio: 1 });
  await expect(current).toHaveText('15');

  await page.getByTestId('question-indicator-17').click();
  await expect(page.getByTestId('question-indicator-19')).toBeInViewport({ ratio: 1 });
});

test('in Arabic a row, and what stands in it, begins at the right', async ({ page }) => {
  await page.goto('/specimens/questionCircles');
  await switchToArabic(page);
  await expect(page.locator('[aria-current=step]')).toHaveCSS('direction', 'rtl');
});
