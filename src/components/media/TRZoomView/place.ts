import { clamp } from '@/utils/numbers';

/** How the content lies in its frame. Ways are shares of the frame's size, so that a turned device shows the same part. */
export interface Place {
  /** 1 fits. */
  scale: number;
  /** From the frame's middle to the content's. */
  x: number;
  y: number;
}

export interface Point {
  x: number;
  y: number;
}

export const FITTED: Place = { scale: 1, x: 0, y: 0 };

/** No edge of the content comes into the frame. */
function keepCovered({ scale, x, y }: Place): Place {
  const spare = (scale - 1) / 2;
  return { scale, x: clamp(x, -spare, spare), y: clamp(y, -spare, spare) };
}

export const pan = (place: Place, way: Point): Place =>
  keepCovered({ ...place, x: place.x + way.x, y: place.y + way.y });

/** What lies at the focus, counted from the frame's middle, stays there. */
export function zoom(place: Place, factor: number, focus: Point, maxScale: number): Place {
  const scale = clamp(place.scale * factor, 1, maxScale);
  const growth = scale / place.scale;
  return keepCovered({
    scale,
    x: focus.x - (focus.x - place.x) * growth,
    y: focus.y - (focus.y - place.y) * growth,
  });
}
