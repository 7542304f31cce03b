import type { Page } from '@playwright/test';

/** A signature on the sheet in view. */
export async function draw(page: Page): Promise<void> {
  // The sheet before is still on its way out.
  const pad = page.getByRole('main').getByTestId('session_sign_attendance_area');
  // Its size comes with the script that draws.
  await pad
    .frameLocator('iframe')
    .locator('canvas[width]')
    .hover({ position: { x: 40, y: 60 } });
  const { x = 0, y = 0 } = (await pad.boundingBox()) ?? {};
  await page.mouse.down();
  await page.mouse.move(x + 120, y + 100, { steps: 5 });
  await page.mouse.up();
}
