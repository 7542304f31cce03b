import { clamp } from '@/utils/numbers';

export interface Range {
  from: number;
  to: number;
}

export type Thumb = keyof Range;

/** The thumb goes to the whole number next to `target`, but not past the other one. */
export function moveThumb(range: Range, thumb: Thumb, target: number, min: number, max: number): Range {
  const value = Math.round(target);
  return thumb === 'from'
    ? { ...range, from: clamp(value, min, range.to) }
    : { ...range, to: clamp(value, range.from, max) };
}

/** Where a value stands on the track, from 0 to 1. */
export const toShare = (value: number, min: number, max: number): number =>
  max > min ? clamp((value - min) / (max - min), 0, 1) : 0;
