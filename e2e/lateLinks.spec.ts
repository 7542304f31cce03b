import type { Page } from '@playwright/test';
import { test as base, expect } from './journey';

/** The browser as everybody has it: it blocks tabs that no press has asked for. */
const test = base.extend({
  launchOptions: [
    ({ launchOptions }, use) => use({ ...launchOptions, ignoreDefaultArgs: ['--disable-popup-blocking'] }),
    { scope: 'worker' },
  ],
});

/** The address comes six seconds after the press: by then no tab could open any more. */
async function openTab(page: Page, name: string): Promise<Page> {
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name, exact: true }).click();
  return opened;
}

test.beforeEach(({ page }) => page.goto('/specimens/lateLinks'));

test('a tab opens with the press, and then shows the page whose address was awaited', async ({ page }) => {
  const tab = await openTab(page, 'A page');
  await tab.waitForURL('**/demo/page');
  expect(await tab.evaluate(() => window.opener)).toBeNull();
});

for (const [address, message] of [
  ['Nothing', ''],
  ['What may not open', 'Could not open this link'],
] as const) {
  test(`${address}: the tab closes again`, async ({ page }) => {
    const tab = await openTab(page, address);
    await tab.waitForEvent('close');
    await expect(page.getByRole('alert')).toHaveText(message);
  });
}
