import type { SystemHistory } from './types';

/** A device asks the app each time that its back button is pressed. */
export const systemHistory: SystemHistory = { follow: () => undefined };
