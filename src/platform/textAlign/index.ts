import type { ToTextAlign } from './types';

/** Phones turn the two sides themselves. */
export const toTextAlign: ToTextAlign = (align) => align;
