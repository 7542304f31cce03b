import type { Page } from '@playwright/test';

/** Takes the focus from the page as another tab does, and gives it back. */
export async function lookAtAnotherTab(page: Page, meanwhile = async () => {}): Promise<void> {
  // Otherwise each page believes that it has the focus.
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setFocusEmulationEnabled', { enabled: false });
  await page.evaluate(() => {
    document.body.removeAttribute('data-back');
    // What follows the focus has moved by then.
    window.addEventListener('focus', () => setTimeout(() => document.body.setAttribute('data-back', ''), 500));
  });
  const other = await page.context().newPage();
  await other.bringToFront();
  await meanwhile();
  await page.bringToFront();
  await page.locator('body[data-back]').waitFor({ state: 'attached' });
}
