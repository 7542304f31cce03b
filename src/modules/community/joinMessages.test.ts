import { joinMessages } from './joinMessages';

const HELD = [21, 22, 23];

test.each<[string, number[], Parameters<typeof joinMessages>[1], number[] | undefined]>([
  ['the first page', [], { page: HELD }, HELD],
  ['a newest page that touches what is held', HELD, { page: [23, 24] }, [21, 22, 23, 24]],
  ['a newest page behind a gap', HELD, { page: [31, 32] }, [31, 32]],
  ['a newest page behind a gap that a message has jumped over', [...HELD, 32], { page: [31, 32] }, [31, 32]],
  [
    'a newest page behind a gap, before which an older page has come',
    [19, 20, ...HELD],
    { page: [31, 32], come: [19, 20] },
    [31, 32],
  ],
  ['a newest page without one that was deleted unheard', HELD, { page: [21, 23] }, [21, 23]],
  ['a newest page from before the last message', [...HELD, 24], { page: HELD, come: [24] }, [21, 22, 23, 24]],
  ['a newest page from before a deletion', [21, 23], { page: HELD, gone: [22] }, [21, 23]],
  ['an empty talk that somebody has begun meanwhile', [21], { page: [], come: [21] }, [21]],
  ['an older page', HELD, { page: [19, 20], oldest: 21 }, [19, 20, 21, 22, 23]],
  ['the same one again', [19, 20, ...HELD], { page: [19, 20], oldest: 21 }, [19, 20, 21, 22, 23]],
  ['an older page whose neighbour was deleted', [22, 23], { page: [20], oldest: 21, gone: [21] }, [20, 22, 23]],
  ['an older page for a list that has begun anew', [31, 32], { page: [19, 20], oldest: 21 }, undefined],
  ['an older page that holds nothing', HELD, { page: [], oldest: 21 }, HELD],
  ['single messages, in whatever order they come', [21, 24], { come: [23] }, [21, 23, 24]],
  ['a message that is there', HELD, { come: [22] }, HELD],
])('%s', (_, held, arrival, expected) => {
  expect(joinMessages(held, arrival)).toEqual(expected);
});
