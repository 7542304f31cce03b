import { device } from '@/platform/device';

/** Tablets have larger units. */
export const inset = (units: number): number => (device.isTablet() ? 0.8 * units : units);
