import type { InAppBrowser } from './types';

/** A page shows no browser inside of itself. */
export const inAppBrowser: InAppBrowser | undefined = undefined;
