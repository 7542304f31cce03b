import type { ToTextAlign } from './types';

const SIDES: Record<string, string | undefined> = { left: 'start', right: 'end' };

export const toTextAlign: ToTextAlign = (align) => (SIDES[align ?? ''] as typeof align) ?? align;
