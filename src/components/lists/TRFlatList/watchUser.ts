import type { WatchUser } from './types';

/** The list tells by itself. */
export const watchUser: WatchUser = (onUserScroll) => ({ onUserScroll });
