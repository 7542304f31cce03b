import type { UseReadingOrder } from './types';

/** Devices read a screen by the places that things have on it. */
export const useReadingOrder: UseReadingOrder = () => undefined;
