/*
 * Checks with worked numbers where the tooltip and its arrow go beside a zone. Zones pass through
 * `frameZone` first, so the expected values include its growth of 2 on each side.
 */
import * as direction from '@/i18n/direction';
import { frameZone, placeArrow, placeTooltip } from './placement';

const phone = { width: 390, height: 844 };
const low = { width: 390, height: 600 };
const tooltip = { x: 16, width: 358 };

/** A zone as it is measured, in the middle of the phone. */
const zone = (y: number, height: number) => frameZone({ x: 165, y, width: 60, height }, {});

// A zone at 100 is framed from 98 to 162, and the gap of 13 gives 175. At 392 the centre is
// exactly 422 of 844, and the tie goes above: 390 - 13 - 200 = 177. An offset of 80 reserves 135 +
// 80 = 215 instead of 200, hence 370.
test.each([
  ['below a zone in the upper half', zone(100, 60), phone, {}, { isBelow: true, top: 175 }],
  ['above a zone in the lower half', zone(600, 60), phone, {}, { isBelow: false, top: 385 }],
  ['above a zone at half the height', zone(392, 60), phone, {}, { isBelow: false, top: 177 }],
  ['as far above as the zone wants', zone(600, 60), phone, { tooltipBottomOffset: 80 }, { isBelow: false, top: 370 }],
  ['over the zone, when there is no room', zone(40, 400), low, {}, { isBelow: true, top: 400 }],
  ['with its buttons in view in the lowest window', zone(40, 60), { width: 390, height: 150 }, {}, { top: -50 }],
])('a tooltip of 200 goes %s', (_place, framed, window, look, expected) => {
  const room = { top: 0, bottom: window.height };
  expect(placeTooltip(framed, 200, window, room, look)).toMatchObject(expected);
});

// At the left edge the framed zone begins at -2, so 13 stands in for the room: 13 + 13 = 26. At
// the right edge 13 + 6.5 is less than the 24 that keeps the arrow on the tooltip.
test.each([
  ['the left edge', 0, { left: 26 }],
  ['the right edge', 330, { right: 24 }],
  ['the left half', 100, { left: 111 }],
  ['the right half', 250, { right: 84.5 }],
])('the arrow points at a zone at %s', (_place, x, expected) => {
  const framed = frameZone({ x, y: 100, width: 60, height: 60 }, {});
  expect(placeArrow(framed, tooltip, phone)).toEqual(expected);
});

// The zone alone would give 14 + 13 = 27, but the tooltip's corner ends at 40 + 8.
test('the arrow stays on a tooltip that begins further in than the zone', () => {
  const framed = frameZone({ x: 16, y: 200, width: 200, height: 60 }, {});
  expect(placeArrow(framed, { x: 40, width: 764 }, { width: 844, height: 390 })).toEqual({ left: 48 });
});

test('a zone can name the size that counts', () => {
  const measured = { x: 10.5, y: 20.4, width: 100, height: 50 };
  expect(frameZone(measured, {})).toEqual({ x: 9, y: 18, width: 104, height: 54 });
  expect(frameZone(measured, { maskTotalWidth: 30, maskLessHeight: 14 })).toMatchObject({ width: 30, height: 40 });
  expect(frameZone(measured, { maskTotalHeight: 20, maskLessHeight: 14 })).toMatchObject({ height: 20 });

  // From right to left the named width lies at the right end: 9 + (104 - 30) = 83.
  jest.spyOn(direction, 'isRTLMode').mockReturnValueOnce(true);
  expect(frameZone(measured, { maskTotalWidth: 30 })).toMatchObject({ x: 83, width: 30 });
});
