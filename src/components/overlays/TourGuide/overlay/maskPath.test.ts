/*
 * Checks the outlines of holes and the morphs between them. Ends of a morph are compared as exact
 * path data, but the shape halfway just by how far it reaches, because its points come from the
 * library's interpolation.
 */
import SvgPath from 'svgpath';
import { circleSvgPath, defaultSvgPath, firstMaskPath, type MaskHole, svgMaskPathMorph } from './maskPath';

/** How far an outline reaches. Its arcs are whole quarters, so none goes beyond its ends. */
function measure(path: string) {
  // The first segment is left out: before it the position is still 0,0, which would count as a
  // point of the outline.
  const points: [number, number][] = [];
  // The package tells where each segment begins.
  new SvgPath(path).abs().iterate((_segment, index, x, y) => void (index && points.push([x, y])));
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)];
  return { x: [Math.min(...xs), Math.max(...xs)], y: [Math.min(...ys), Math.max(...ys)] };
}

const box = { size: { x: 100, y: 40 }, position: { x: 10, y: 20 } };

// The box spans 10 to 110 and 20 to 60. A radius of 8 widens it to 2 and 118 but adds no height,
// and zero radii on the right keep that edge at 110.
test('a hole is a rectangle, whose rounded corners lie outside of it', () => {
  expect(defaultSvgPath(box)).toBe('M10,20H110V60H10V20Z');
  expect(measure(defaultSvgPath({ ...box, borderRadius: 8 }))).toEqual({ x: [2, 118], y: [20, 60] });
  expect(
    measure(defaultSvgPath({ ...box, borderRadius: 8, borderRadiusObject: { topRight: 0, bottomRight: 0 } })),
  ).toEqual({
    x: [2, 110],
    y: [20, 60],
  });
});

const canvas = { width: 390, height: 844 };
const start = firstMaskPath(canvas);
const small = { size: { x: 20, y: 20 }, position: { x: 50, y: 50 } };

// An offset of 10 moves each side of the rectangle by 5, from 50 and 70 to 45 and 75. For the
// circle an offset of 4 goes wholly into the radius: 10 + 4 = 14 around 60,60.
test.each<[string, Partial<MaskHole>, string]>([
  ['a rectangle', { maskOffset: 10 }, 'M45,45H75V75H45V45Z'],
  ['a circle', { shape: 'circle', maskOffset: 4 }, 'M46,60A14,14,0,1,1,74,60A14,14,0,1,1,46,60Z'],
  ['a line', { size: { x: 20, y: 0 } }, 'M50,50H70V50H50V50Z'],
  ['nothing seen', { size: { x: 20, y: 1e-9 } }, 'M50,50H70V50H50V50Z'],
  ['a rectangle beside', { shape: 'rectangle_and_keep' }, 'M195,422 h 1 v 1 h -1 Z M50,50H70V70H50V50Z'],
  ['a circle beside', { shape: 'circle_and_keep' }, `M195,422 h 1 v 1 h -1 Z ${circleSvgPath(small)}`],
])('the hole moves from where it was and ends as %s', (_name, look, hole) => {
  const morph = svgMaskPathMorph(start, { ...small, ...look });
  expect(morph(-0.1)).toBe(start);
  expect(morph(1.1)).toBe(`M0,0H390V844H0V0Z${hole}`);

  // The first hole lies at 195,422 and is 1 high, hence the limit of 423.
  const halfway = morph(0.5);
  expect(halfway).toMatch(/^M0,0H390V844H0V0ZM[\d.,LMZ -]+$/);
  const { x, y } = measure(halfway.slice('M0,0H390V844H0V0Z'.length));
  expect(Math.min(...x, ...y)).toBeGreaterThan(50);
  expect(Math.max(...x, ...y)).toBeLessThanOrEqual(423);
});

test('the next hole begins as the former one', () => {
  const former = svgMaskPathMorph(start, { ...small, borderRadius: 8 })(1);
  expect(svgMaskPathMorph(former, { ...box, shape: 'circle' })(0)).toBe(former);
});
