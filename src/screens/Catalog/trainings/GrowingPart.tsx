import type { GrowingPartProps } from './types';

/** On devices the list itself has to let whoever has scrolled past it stay with what they see. */
export const GrowingPart = ({ children }: GrowingPartProps) => children;
