import { toStart } from './place';

test.each([
  [{ first: 0, offset: 0 }, 2, {}],
  [{ first: 0, offset: 400 }, 2, { initialScrollOffset: 400 }],
  [{ first: 1, offset: 400 }, 2, { initialScrollOffset: 400 }],
  [{ first: 7, offset: 2000 }, 2, { initialScrollIndex: 3 }],
  [{ first: 7, offset: 2000 }, 1, { initialScrollIndex: 7 }],
])('from %j a list with %d columns begins at %j', (place, numColumns, start) => {
  expect(toStart(place, numColumns)).toEqual(start);
});
