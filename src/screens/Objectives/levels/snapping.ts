import type { Snapping } from './types';

export const getSnapping = (interval: number): Snapping => ({
  scroller: { snapToInterval: interval, decelerationRate: 'fast' },
  level: {},
});
