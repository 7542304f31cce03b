import type { Page } from '@playwright/test';
import { expect } from './journey';

/** Until the browser has all of the app, which then opens without a network. */
export const waitUntilKept = (page: Page): Promise<void> =>
  expect.poll(() => page.evaluate(async () => Boolean(await caches.match('/')))).toBe(true);

export async function cutNetwork(page: Page): Promise<void> {
  await waitUntilKept(page);
  await page.context().setOffline(true);
}
