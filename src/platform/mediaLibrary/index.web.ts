import type { MediaLibrary } from './types';

/** A browser saves files itself. */
export const mediaLibrary: MediaLibrary | undefined = undefined;
