import { fromCircle, interpolate, separate, splitPathString } from 'flubber';
import type { CornerRadii, ZoneLook } from '../types';
import type { Size } from './types';

interface Point {
  x: number;
  y: number;
}

interface Hole {
  /** Width and height. */
  size: Point;
  /** Of the upper left corner. */
  position: Point;
  borderRadius?: number;
  borderRadiusObject?: CornerRadii;
}

export interface MaskHole extends Hole, Pick<ZoneLook, 'shape' | 'maskOffset'> {}

/** Part of a path's outline, from 0 to 1, to its data. */
type Morph = (progress: number) => string;

/** Path data. What is too small to be seen would be written with an exponent. */
const path = ({ raw }: TemplateStringsArray, ...numbers: number[]): string =>
  String.raw({ raw }, ...numbers.map((number) => Number(number.toFixed(3))));

const CANVAS = /^M0,0H\d*\.?\d+V\d*\.?\d+H0V0Z/;

const canvasPath = ({ width, height }: Size): string => path`M0,0H${width}V${height}H0V0Z`;

/** Everything but a point in the middle. */
export const firstMaskPath = (canvas: Size): string =>
  canvasPath(canvas) + path`M${canvas.width / 2},${canvas.height / 2} h 1 v 1 h -1 Z`;

/** A rectangle, whose rounded corners lie outside of it. */
export function defaultSvgPath({ size, position: { x, y }, borderRadius = 0, borderRadiusObject }: Hole): string {
  const right = x + size.x;
  const bottom = y + size.y;
  if (!borderRadius && !borderRadiusObject) return path`M${x},${y}H${right}V${bottom}H${x}V${y}Z`;

  const corners = borderRadiusObject ?? {};
  const { topRight = borderRadius, topLeft = borderRadius } = corners;
  const { bottomRight = borderRadius, bottomLeft = borderRadius } = corners;
  return [
    path`M${x},${y}H${right}`,
    path`a${topRight},${topRight} 0 0 1 ${topRight},${topRight}V${bottom - topRight}`,
    path`a${bottomRight},${bottomRight} 0 0 1 ${-bottomRight},${bottomRight}H${x}`,
    path`a${bottomLeft},${bottomLeft} 0 0 1 ${-bottomLeft},${-bottomLeft}V${y + Math.min(bottomLeft, topLeft)}`,
    path`a${topLeft},${topLeft} 0 0 1 ${topLeft},${-topLeft}Z`,
  ].join('');
}

/** The circle of the shape that leaves earlier holes open. */
export function circleSvgPath({ size, position }: Pick<Hole, 'size' | 'position'>): string {
  const radius = Math.round(Math.max(size.x, size.y) / 2);
  const arc = path`a${radius},${radius} 0 1 0 `;
  const start = path`M${position.x - size.x / 8},${position.y + size.y / 2}`;
  return `${start}${arc}${path`${2 * radius},0`}${arc}${path`${-2 * radius},0`}Z`;
}

/** The box grown on all sides by half of the offset. */
function enlarge({ size, position, maskOffset = 0, ...corners }: MaskHole): Hole {
  return {
    ...corners,
    size: { x: size.x + maskOffset, y: size.y + maskOffset },
    position: { x: position.x - maskOffset / 2, y: position.y - maskOffset / 2 },
  };
}

function openCircle(former: string, { size, position, maskOffset = 0 }: MaskHole): Morph {
  const radius = Math.max(size.x, size.y) / 2 + maskOffset;
  const center = { x: position.x + size.x / 2, y: position.y + size.y / 2 };
  const closing = fromCircle(center.x, center.y, radius, former, { maxSegmentLength: 4 });
  return (progress) => closing(1 - progress);
}

/** Splits the former holes into themselves, without the oldest, and a new one. */
function openBeside(former: string, hole: string, maxSegmentLength: number): Morph {
  const [, ...kept] = splitPathString(former);
  return separate(former, [kept.join('') || former, hole], { maxSegmentLength, single: true });
}

const MORPHS: Record<NonNullable<ZoneLook['shape']>, (former: string, hole: MaskHole) => Morph> = {
  circle: openCircle,
  circle_and_keep: (former, hole) =>
    openBeside(former, circleSvgPath({ size: enlarge(hole).size, position: hole.position }), 4),
  rectangle: (former, hole) => interpolate(former, defaultSvgPath(enlarge(hole)), { maxSegmentLength: 15 }),
  rectangle_and_keep: (former, hole) => openBeside(former, defaultSvgPath(enlarge(hole)), 25),
};

/** The way of the mask from one hole to the next. It is worked out once and then only read, frame by frame. */
export function svgMaskPathMorph(previousPath: string, to: MaskHole): Morph {
  const [canvas = ''] = CANVAS.exec(previousPath) ?? [];
  const former = previousPath.slice(canvas.length).trim();
  const morph = MORPHS[to.shape ?? 'rectangle'](former, to);
  return (progress) => (progress > 0 ? canvas + morph(Math.min(progress, 1)) : previousPath);
}
