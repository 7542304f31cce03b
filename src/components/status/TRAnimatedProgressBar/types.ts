import type { PropsWithChildren } from 'react';

export interface GrowthProps extends PropsWithChildren {
  /** Milliseconds from nothing to the full width, also where the system asks for less motion. */
  duration: number;
}
