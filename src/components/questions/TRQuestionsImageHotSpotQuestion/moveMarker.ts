import type { Marker } from '@/modules/questions/types';
import { clamp } from '@/utils/numbers';

const WAYS = new Map([
  ['ArrowLeft', [-1, 0]],
  ['ArrowRight', [1, 0]],
  ['ArrowUp', [0, -1]],
  ['ArrowDown', [0, 1]],
]);

/** One step of a key, in shares of the picture. */
const STEP = 0.02;
/** Otherwise five steps from 0.5 would lead to 0.6000000000000001. */
const PRECISION = 1e6;

const step = (from: number, way = 0): number => Math.round(clamp(from + way * STEP, 0, 1) * PRECISION) / PRECISION;

/** The marker stays on the picture. */
export function moveMarker({ x, y }: Marker, key: string): Marker {
  const [right, down] = WAYS.get(key) ?? [];
  return { x: step(x, right), y: step(y, down) };
}
