import type { InAppUpdate } from './types';

const refuse = () => Promise.reject(new Error('This system updates its apps by itself'));

/** For systems whose apps cannot ask for their own update. */
export const noUpdates: InAppUpdate = {
  check: async () => ({ shouldUpdate: false }),
  onStatus: () => () => undefined,
  startFlexibleUpdate: refuse,
  install: refuse,
};
