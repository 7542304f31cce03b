import type { CommonCode } from './types';

/** A device has all code from the start. */
export const commonCode: CommonCode = { load: async () => undefined, prefetch: () => undefined };
