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

/** Whether a picture, as the platform got it, shows anything. */
export const isInked = (page: Page, address: string): Promise<boolean> =>
  page.evaluate(async (source) => {
    const picture = Object.assign(new Image(), { src: source });
    await picture.decode();
    const context = new OffscreenCanvas(picture.width, picture.height).getContext('2d');
    context?.drawImage(picture, 0, 0);
    return context?.getImageData(0, 0, picture.width, picture.height).data.some((value) => value > 0) ?? false;
  }, address);
