import { formatEventLocation } from './formatters';

test.each([
  ['Porto', 'Room 3', 'Porto - Room 3'],
  ['', 'Room 3', 'Room 3'],
  ['Porto', null, 'Porto'],
  [undefined, '', undefined],
])('%p and %p are %p', (location, room, expected) => {
  expect(formatEventLocation(location, room)).toBe(expected);
});
