import { countDuring, open } from './drawings.mjs';
import { signInAndSkipTour } from './signIn.mjs';

/** Large enough to go up in three parts. */
const PICTURE = { name: 'me.png', mimeType: 'image/png', buffer: Buffer.alloc(12_000_000) };

export async function openProfile(page, address) {
  await signInAndSkipTour(page, address);
  await page.getByTestId('navbar_menu_item_ProfileTabs').click();
}

/** Whether anything below the heading is drawn while a new picture of the user goes up. */
export async function countDrawingsOfProfile(browser, address) {
  const page = await open(browser, address);
  await openProfile(page, address);
  const picture = page.getByTestId('profile-heading-picture');
  await picture.waitFor();
  // Until all blocks have come in.
  await page.waitForTimeout(1500);
  const chooser = page.waitForEvent('filechooser');
  await picture.click();
  await page.getByTestId('sheet-action-0').click();
  const drawings = await countDuring(page, '[data-testid=profile-scroll-view]', async () => {
    await (await chooser).setFiles(PICTURE);
    await picture.waitFor({ state: 'detached' });
    await picture.waitFor();
  });
  await page.close();
  return drawings;
}
