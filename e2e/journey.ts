import { test as base } from '@playwright/test';
import { startPlatform } from '../server/startPlatform';
import { steer } from '../server/steer';

export { expect } from '@playwright/test';

export interface WorkerOptions {
  /** Folder of the built app that the journeys go through. */
  webRoot: string;
}

interface WorkerFixtures {
  address: string;
}

/** A journey on fresh data. Through `platform` it steers the local platform and reads what arrived there. */
export const test = base.extend<{ platform: ReturnType<typeof steer> }, WorkerOptions & WorkerFixtures>({
  webRoot: ['', { option: true, scope: 'worker' }],
  address: [
    async ({ webRoot }, use) => {
      const platform = await startPlatform({ webRoot, build: { EDITION: 'companies' } });
      await use(platform.url);
      await platform.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ address }, use) => use(address),
  platform: [
    async ({ address }, use) => {
      const platform = steer(address);
      await platform.reset();
      await use(platform);
    },
    { auto: true },
  ],
});
