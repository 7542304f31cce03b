import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(({ page }) => page.goto('/specimens/tours'));

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const pressInTour = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click();

const find = async (element: Locator) => {
  const { x = 0, y = 0, width = 0, height = 0 } = (await element.boundingBox()) ?? {};
  return { top: y, bottom: y + height, center: x + width / 2 };
};

test('a tour leads through its zones, and tells how it ended', async ({ page }) => {
  const counter = page.getByTestId('tour-counter');
  const heard = page.getByTestId('heard');

  await press(page, 'Start the tour');
  await expect(counter).toHaveText('1/3');
  await pressInTour(page, 'Next');
  await expect(counter).toHaveText('2/3');
  await pressInTour(page, 'Skip');
  await expect(heard).toHaveText(
    'ProductTourSkipped {"tour_type":"catalog","current_step":2,"total_steps":3}\nstop "do_not_show_other_tours"',
  );

  await press(page, 'Start the tour');
  await expect(counter).toHaveText('1/3');
  await page.keyboard.press('Escape');
  await expect(heard).toContainText('"current_step":1,"total_steps":3}\nstop "do_not_show_other_tours"');

  await press(page, 'Start the tour');
  await pressInTour(page, 'Next');
  await expect(counter).toHaveText('2/3');
  await pressInTour(page, 'Next');
  await expect(counter).toHaveText('3/3');
  await pressInTour(page, 'got it');
  await expect(heard).toContainText('ProductTourFinished {"tour_type":"catalog"}\nstop "is_last_step"');
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('whoever leaves on the way to the next zone need not press again', async ({ page }) => {
  await press(page, 'Start the tour');
  await pressInTour(page, 'Next');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('the hole glides to the next zone, and only the tooltip can be reached', async ({ page }) => {
  await press(page, 'Start the tour');
  const tooltip = page.getByRole('dialog').getByTestId('tour-tooltip');
  await tooltip.click({ trial: true });
  await page.keyboard.press('Tab');
  await expect(tooltip.getByRole('button', { name: 'Skip' })).toBeFocused();
  const beneath = await find(page.getByTestId('tour-skip-button').first());
  await page.mouse.click(beneath.center, beneath.top);
  await expect(page.getByTestId('heard')).toBeEmpty();

  // Frame by frame, however busy the machine is.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  await pressInTour(page, 'Next');
  const hole = page.getByRole('dialog').locator('path[fill-rule]');
  const shapes = new Set<string | null>();
  for (let frame = 0; frame < 20; frame += 1) {
    await page.clock.runFor(50);
    shapes.add(await hole.getAttribute('d'));
  }
  expect(shapes.size).toBeGreaterThan(4);
});

for (const { language, getDistance, distance } of [
  { language: 'English', getDistance: (x: number) => x, distance: 37 },
  { language: 'العربية', getDistance: (x: number) => 390 - x, distance: 30.5 },
]) {
  test(`the tooltip stands below a zone in the upper corner, in ${language}`, async ({ page }) => {
    await page.getByText(language).click();
    await expect(page.locator('html')).toHaveAttribute('dir', language === 'English' ? 'ltr' : 'rtl');
    await press(page, 'Open corner');
    const tooltip = page.getByRole('dialog').getByTestId('tour-tooltip');
    await expect.poll(async () => (await find(tooltip)).top).toBe(199);
    expect(getDistance((await find(page.getByTestId('tour-arrow'))).center)).toBe(distance);
  });
}

test('in a low window the buttons stay in view, and the tour goes with its screen', async ({ page }) => {
  const tooltip = page.getByRole('dialog').getByTestId('tour-tooltip');
  await press(page, 'Open column');
  await expect(tooltip).toBeVisible();
  await page.setViewportSize({ width: 390, height: 600 });
  await expect.poll(async () => (await find(tooltip)).bottom).toBeLessThan(585);
  await pressInTour(page, 'Next');
  // Off the second zone.
  await expect.poll(async () => (await find(tooltip)).bottom).toBeLessThan(520);

  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, 'Open corner');
  await expect(tooltip).toBeVisible();
});
