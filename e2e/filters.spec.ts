import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { switchToArabic } from './switchToArabic';

test.use({ viewport: { width: 390, height: 844 } });
test.beforeEach(({ page }) => page.goto('/specimens/filters'));

const openFilters = (page: Page) => page.getByTestId('open-filters').click();

/** How often the block has handed something over, and what the dialog has held since. */
const expectHeld = (page: Page, name: string, count: number, value: unknown) =>
  expect(page.getByTestId(`held-${name}`)).toHaveText(`${name}, ${count}: ${JSON.stringify(value)}`);

test('categories are shortened until somebody wants all, and take their sub-categories with them', async ({ page }) => {
  await openFilters(page);
  const rows = page.getByRole('checkbox', { name: /^(Management|Safety|Languages|Sales|Software|Environment)/ });
  await expect(rows).toHaveCount(5);
  await page.getByRole('button', { name: 'See all 6 categories' }).click();
  await expect(rows).toHaveCount(6);
  const title = page.getByRole('button', { name: 'CATEGORIES', exact: true });
  await title.click();
  await expect(rows).toHaveCount(0);
  await title.click();
  await expect(rows).toHaveCount(6);

  const category = rows.first();
  const subCategory = page.getByRole('checkbox', { name: 'Leading a team' });
  await page.getByRole('button', { name: 'Management' }).first().click();
  await subCategory.click();
  await category.click();
  await expectHeld(page, 'categories', 2, [11, 1, 12]);
  await category.click();
  await expectHeld(page, 'categories', 3, [11, 12]);
  await expect(category).toHaveText('Management (2)');
  await expect(category).not.toBeChecked();
  await expect(subCategory).toBeVisible();
});

test('of single categories, another press gives up what it has chosen', async ({ page }) => {
  await openFilters(page);
  await page.getByRole('button', { name: 'Management' }).last().click();
  const subCategory = page.getByRole('radio', { name: /^Giving feedback/ });
  await subCategory.click();
  await expectHeld(page, 'category', 1, { category: 1, subCategory: 12 });
  await subCategory.click();
  await expectHeld(page, 'category', 2, { category: 1, subCategory: null });
  await page.getByRole('radio', { name: 'Management' }).click();
  await expectHeld(page, 'category', 3, { category: null, subCategory: null });
});

test('keywords are found and ticked in a list over the blocks below, and given up by their chips', async ({ page }) => {
  await openFilters(page);
  const block = page.getByTestId('keywords');
  const trigger = block.getByTestId('trigger_picker');
  const list = page.getByTestId('dropdown_list');
  await trigger.click();
  for (const name of ['C', 'A', 'B']) await list.getByRole('checkbox', { name, exact: true }).click();
  await expectHeld(page, 'keywords', 3, ['C', 'A', 'B']);

  const isCovered = await page.getByTestId('date_range_filter_from_date_picker').evaluate((field) => {
    const { x, y } = field.getBoundingClientRect();
    return !field.contains(document.elementFromPoint(x + 20, y + 10));
  });
  expect(isCovered).toBe(true);

  await list.getByRole('textbox').fill('man');
  await expect(list.getByRole('checkbox')).toHaveText(['Management', 'Human resources']);
  await list.getByRole('button').click();
  await expect(list.getByRole('checkbox')).toHaveCount(8);
  await list.getByRole('textbox').fill('man');

  await page.getByTestId('reset').click();
  await expect(list).toHaveCount(0);
  await trigger.click();
  await expect(list.getByRole('checkbox')).toHaveCount(8);
  for (const name of ['C', 'A', 'B']) await list.getByRole('checkbox', { name, exact: true }).click();
  await trigger.click();
  await block.getByRole('checkbox', { name: 'A', exact: true }).click({ position: { x: 5, y: 5 } });
  await expectHeld(page, 'keywords', 4, ['C', 'B']);
});

test('the list of the last block comes into sight, and can be scrolled', async ({ page }) => {
  await openFilters(page);
  await page.getByTestId('skills').getByRole('button', { name: 'Skills' }).click();
  await expect(page.getByTestId('dropdown_list_search')).toBeInViewport({ ratio: 1 });
  const last = page.getByRole('checkbox', { name: 'Skill 10' });
  await last.click();
  await expectHeld(page, 'skills', 1, ['Skill 10']);
});

for (const timezoneId of ['Asia/Tokyo', 'America/New_York']) {
  test.describe(timezoneId, () => {
    test.use({ timezoneId });

    test('a day is the same one everywhere, and choosing it again changes nothing', async ({ page }) => {
      await openFilters(page);
      const from = page.getByTestId('date_range_filter_from_date_picker');
      const to = page.getByTestId('date_range_filter_to_date_picker');
      const choose = async (field: Locator, day: string) => {
        await field.click();
        await page.getByTestId('date_dialog_input').fill(day);
        await page.getByTestId('date_dialog_ok').click();
      };
      await choose(from, '2024-03-05');
      await expect(from).toHaveText('05/03/2024');
      await expect(to).toHaveText('05/03/2024');
      await choose(from, '2024-03-05');
      await expect(page.getByTestId('held-dates')).toContainText('dates, 1:');

      await page.getByTestId('date_range_filter_from_date_picker_clear').click();
      await expect(from).toHaveText('Start date');
      await expect(to).toHaveText('05/03/2024');

      // The text names no zone.
      await page.getByTestId('stored_date').click();
      await expect(page.getByTestId('date_dialog_input')).toHaveValue('2024-03-05');
      await page.getByTestId('date_dialog_ok').click();
      await expectHeld(page, 'stored', 0, '2024-03-05 14:30:00');
    });
  });
}

test('a date that is too late, or only half typed, cannot be accepted', async ({ page }) => {
  await page.clock.setFixedTime('2024-03-05T12:00:00');
  await page.reload();
  await openFilters(page);
  await page.getByTestId('date_range_filter_from_date_picker').click();
  const [day, ok] = [page.getByTestId('date_dialog_input'), page.getByTestId('date_dialog_ok')];
  await expect(ok).toBeEnabled();
  await day.fill('2024-03-06');
  await expect(ok).toBeDisabled();
  await day.fill('2024-03-05');
  await expect(ok).toBeEnabled();

  await day.focus();
  await page.keyboard.press('Backspace');
  await expect(ok).toBeDisabled();
  await page.keyboard.type('0205');
  await expect(ok).toBeEnabled();
  // Two digits of the year.
  await page.keyboard.type('20');
  await expect(ok).toBeDisabled();
});

test('bounds are typed and moved within each other', async ({ page }) => {
  await openFilters(page);
  const metadata = { min: 0, max: 500 };
  const [fromField, toField] = [page.getByTestId('price_from'), page.getByTestId('price_to')];
  const [lower, upper] = [page.getByRole('slider').first(), page.getByRole('slider').last()];
  await toField.fill('300');
  await expectHeld(page, 'price', 1, { from: '', to: 300, metadata });
  await fromField.fill('450');
  await expectHeld(page, 'price', 2, { from: 300, to: 300, metadata });

  await page.getByTestId('reset').click();
  await fromField.fill('120');
  await toField.fill('40');
  await expectHeld(page, 'price', 2, { from: 120, to: 120, metadata });

  await page.getByTestId('reset').click();
  await lower.press('ArrowRight');
  await expectHeld(page, 'price', 1, { from: 1, to: '', metadata });
  await lower.press('ArrowLeft');
  await expectHeld(page, 'price', 2, { from: '', to: '', metadata });

  await fromField.fill('500');
  // A hand that trembles at first.
  await drag(page, upper, 5, -100);
  await expect(lower).not.toHaveAttribute('aria-valuenow', '500');
  await expect(upper).toHaveAttribute('aria-valuenow', '500');
});

/** Over places at the right of where it is grabbed. */
async function drag(page: Page, thumb: Locator, ...places: number[]) {
  await thumb.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await thumb.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  await page.mouse.move(x + width / 2, y + height / 2);
  await page.mouse.down();
  for (const place of places) await page.mouse.move(x + width / 2 + place, y + height / 2, { steps: 5 });
  await page.mouse.up();
}

test('in Arabic the lower thumb starts at the right', async ({ page }) => {
  await switchToArabic(page);
  await openFilters(page);
  const lower = page.getByRole('slider').first();
  await drag(page, lower, -50);
  const value = Number(await lower.getAttribute('aria-valuenow'));
  expect(value).toBeGreaterThan(50);
  await lower.press('ArrowLeft');
  await expect(lower).toHaveAttribute('aria-valuenow', String(value + 1));
  const chevron = page.getByTestId('category_1_section_toggle').first().locator('svg').last();
  expect(await chevron.evaluate((icon) => icon.parentElement && getComputedStyle(icon.parentElement).transform)).toBe(
    'matrix(-1, 0, 0, 1, 0, 0)',
  );
});
