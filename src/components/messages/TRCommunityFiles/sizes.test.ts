import { getMediaMaxWidth, getTileWidth } from './sizes';

test.each([
  ['a message', false, false, 326],
  ['a pinned one', false, true, 318],
  ['the head of a thread', true, false, 357],
])('on a phone 390 points wide, a picture of %s has its room', (_place, isFullWidth, isPinned, width) => {
  expect(getMediaMaxWidth(390, isFullWidth, isPinned)).toBe(width);
});

test.each([1, 2, 3, 5])('tiles of %d attachments stand beside each other', (count) => {
  const shown = Math.min(count, 3);
  expect(shown * getTileWidth(326, count) + (shown - 1) * 8).toBeLessThanOrEqual(326);
});
