import type { UseKeptPlace } from './types';

/** Devices do it by themselves. */
export const useKeptPlace: UseKeptPlace = () => undefined;
