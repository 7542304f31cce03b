import { isRTLMode } from '@/i18n/direction';
import type { Rect, ZoneLook } from '../types';
import type { Size } from './types';

/** How much larger than its zone everything is reckoned, half of it on each side. */
const GROWTH = 4;
/** Between zone and tooltip, and between the arrow and the edge. */
const MARGIN = 13;
/** Half the width of the arrow. */
export const ARROW_SIZE = 6;
const CORNER = 8;
/** The height of a usual tooltip, for which zones name their extra room. */
const USUAL_HEIGHT = 135;

/** The part of the zone that counts, in whole points. */
export function frameZone({ x, y, width, height }: Rect, look: ZoneLook): Rect {
  const { maskTotalWidth, maskTotalHeight, maskLessHeight = 0 } = look;
  const whole = width + GROWTH;
  const counted = maskTotalWidth || whole;
  // A zone that names its width begins where one begins to read.
  const skipped = isRTLMode() ? whole - counted : 0;
  return {
    x: Math.round(x) - GROWTH / 2 + skipped,
    y: Math.round(y) - GROWTH / 2,
    width: counted,
    height: maskTotalHeight || height + GROWTH - maskLessHeight,
  };
}

export function placeHole(zone: Rect, { maskMarginLeft = 0, maskMarginTop = 0, maskWidthOffset = 0 }: ZoneLook) {
  return {
    position: {
      x: Math.floor(Math.max(zone.x, 0)) + maskMarginLeft,
      y: Math.floor(Math.max(zone.y, 0)) + maskMarginTop,
    },
    size: { x: zone.width + maskWidthOffset, y: zone.height },
  };
}

/** From where to where something can be seen and pressed. */
export interface Room {
  top: number;
  bottom: number;
}

/** Keeps what is so high in view; if there is no room for all of it, its lower end, where the buttons are. */
export const keepInView = (top: number, height: number, room: Room): number =>
  Math.min(Math.max(top, room.top), room.bottom - height);

/** Beside the zone, on the side that has more of the window: if it fits anywhere, then there. */
export function placeTooltip(
  zone: Rect,
  height: number,
  window: Size,
  room: Room,
  { tooltipBottomOffset = 0 }: ZoneLook,
) {
  const center = zone.y + zone.height / 2;
  const isBelow = Math.abs(center - window.height) > center;
  const top = isBelow
    ? zone.y + zone.height + MARGIN
    : zone.y - MARGIN - Math.max(height, USUAL_HEIGHT + tooltipBottomOffset);
  return { isBelow, top: keepInView(top, height, room) };
}

/** Its distance from one side: near the zone's edge, but on the tooltip and off its rounded corners. */
export function placeArrow(
  zone: Rect,
  tooltip: Pick<Rect, 'x' | 'width'>,
  window: Size,
  isCentred = false,
): { left: number } | { right: number } {
  const center = zone.x + zone.width / 2;
  const isNearRight = center > Math.abs(center - window.width);
  if (isCentred) return isNearRight ? { right: window.width / 2 } : { left: window.width / 2 };

  if (isNearRight) {
    const room = Math.max(window.width - zone.x - zone.width, 0) || MARGIN;
    return { right: Math.max(room + MARGIN / 2, window.width - tooltip.x - tooltip.width + CORNER) };
  }
  const room = Math.max(zone.x, 0) || MARGIN;
  return { left: Math.max(room + MARGIN, tooltip.x + CORNER) };
}
