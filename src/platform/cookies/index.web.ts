import type { PageCookies } from './types';

/** A browser keeps the cookies of all sites by itself, and lets no page read another one's. */
export const pageCookies: PageCookies | undefined = undefined;
