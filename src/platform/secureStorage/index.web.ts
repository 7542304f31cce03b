import type { SecureStorage } from './types';

/** A browser has no such place. */
export const secureStorage: SecureStorage | undefined = undefined;
