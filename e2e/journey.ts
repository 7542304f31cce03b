import { test as base } from '@playwright/test';
import { steer } from '../server/steer';

export { expect } from '@playwright/test';

/** A journey on fresh data. Through `platform` it steers the local platform and reads what arrived there. */
export const test = base.extend<{ platform: ReturnType<typeof steer> }>({
  platform: [
    async ({ baseURL }, use) => {
      const platform = steer(baseURL ?? '');
      await platform.reset();
      await use(platform);
    },
    { auto: true },
  ],
});
