import type { Point } from './place';

interface Touch {
  pageX: number;
  pageY: number;
}

/** Where the fingers hold the content. */
export interface Grip extends Point {
  fingers: number;
  /** Between two fingers; the same for each single one. */
  distance: number;
}

/** Nothing without a finger. A third one changes nothing. */
export function readGrip([first, second]: readonly Touch[]): Grip | undefined {
  if (!first) return undefined;
  if (!second) return { fingers: 1, x: first.pageX, y: first.pageY, distance: 1 };
  return {
    fingers: 2,
    x: (first.pageX + second.pageX) / 2,
    y: (first.pageY + second.pageY) / 2,
    distance: Math.max(Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY), 1),
  };
}

/** With a finger more or less the content is held elsewhere, and has not moved. */
export function getWay(from: Grip | undefined, to: Grip | undefined): Point | undefined {
  if (!from || !to || from.fingers !== to.fingers) return undefined;
  return { x: to.x - from.x, y: to.y - from.y };
}
