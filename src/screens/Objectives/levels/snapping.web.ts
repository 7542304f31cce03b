import type { Snapping } from './types';

const snapping: object = { scrollSnapType: 'x mandatory' };
const stopping: object = { scrollSnapAlign: 'center' };

/** Browsers snap to elements. */
export const getSnapping = (_interval: number): Snapping => ({ scroller: { style: snapping }, level: stopping });
