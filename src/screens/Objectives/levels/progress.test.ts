import { getTextMessage, getWidthAndProgress } from './progress';

test.each([
  // Half of the way, none of it, behind the last level, and before the level.
  [150, 250, 100, 100],
  [100, 250, 100, 40],
  [300, '', 250, 300],
  [50, 250, 100, -100],
  [250, '', 250, 40],
  [900, 250, 100, 300],
] as const)('%s points fill the bar to %s from %s by %s', (points, next, required, width) => {
  expect(getWidthAndProgress(points, next, required, 300).width).toBe(width);
});

test.each([
  [250, 100, 2, 'Next level in 100 points'],
  [undefined, 250, 3, 'Will be reached in 100 points'],
  [100, 0, 1, ''],
])('to the level at %s from the one at %s', (next, required, levelId, message) => {
  expect(getTextMessage(next, 150, required, 2, levelId)).toBe(message);
});
