import type { GrowingPartProps } from './types';

/** Devices let whoever has scrolled past it stay with what they see. */
export const GrowingPart = ({ children }: GrowingPartProps) => children;
