import { createPager, type Paging } from './createPager';
import { watchStarts } from './watchStarts';

/** A list that shows 600 points of its rows of 100, and asks within 180 points of its end. */
function createList(count: number) {
  const onLoadMore = jest.fn();
  let paging: Paging = {
    count,
    numberPerPage: 15,
    isRefreshing: false,
    isLoadingMore: false,
    isLoadingMoreError: false,
    hasLoadedAll: false,
    threshold: 0.3,
    onLoadMore,
  };
  const pager = createPager(paging);
  pager.resize({ visible: 600, content: count * 100 });
  return {
    ...pager,
    onLoadMore,
    scrollTo: (offset: number) => pager.scroll({ offset, content: paging.count * 100, visible: 600 }),
    own: (change: Partial<Paging>, beforeResize?: () => void) => {
      paging = { ...paging, ...change };
      pager.update(paging);
      beforeResize?.();
      pager.resize({ content: paging.count * 100 });
    },
  };
}

type List = ReturnType<typeof createList>;

const fail = ({ own }: List) => {
  own({ isLoadingMore: true });
  own({ isLoadingMore: false, isLoadingMoreError: true });
};

const CASES: [name: string, count: number, use: (list: List) => void, requests: number][] = [
  ['the end is in sight and nobody scrolls', 5, () => undefined, 0],
  ['the end is far', 15, ({ scrollTo }) => scrollTo(700), 0],
  [
    'the user comes near the end, and scrolls on before the flags arrive',
    15,
    ({ scrollTo, beginFling }) => {
      scrollTo(750);
      beginFling();
      scrollTo(800);
    },
    1,
  ],
  [
    'the user comes near the end while a page is on its way',
    15,
    ({ own, scrollTo }) => {
      own({ isLoadingMore: true });
      scrollTo(900);
    },
    0,
  ],
  ...[16, 30].map((count): (typeof CASES)[0] => [
    `the next page brings the list to ${count}`,
    15,
    ({ own, scrollTo }) => {
      scrollTo(900);
      own({ isLoadingMore: true });
      own({ isLoadingMore: false, count });
    },
    count === 16 ? 2 : 1,
  ]),
  [
    'a page has failed, and the user drags the list',
    15,
    (list) => {
      list.scrollTo(800);
      fail(list);
      list.scrollTo(850);
      list.beginScroll();
      list.scrollTo(900);
    },
    1,
  ],
  [
    'a page has failed, and the user flings the list',
    15,
    (list) => {
      list.scrollTo(800);
      fail(list);
      list.beginFling();
      list.scrollTo(900);
    },
    2,
  ],
  [
    'less than a page is there, and the user drags the list',
    5,
    ({ beginScroll, scrollTo }) => {
      beginScroll();
      scrollTo(0);
    },
    0,
  ],
  ['less than a page is there, and the user flings the list', 5, ({ beginFling }) => beginFling(), 1],
  [
    'everything is there',
    15,
    ({ own, beginFling }) => {
      own({ hasLoadedAll: true });
      beginFling();
    },
    0,
  ],
  [
    'a search makes the list shorter',
    40,
    ({ own, scrollTo }) => {
      scrollTo(2000);
      own({ count: 15 });
      scrollTo(900);
    },
    0,
  ],
  [
    'a search makes the list shorter, and the browser tells first where that has brought it',
    40,
    ({ scrollTo, own }) => {
      scrollTo(2000);
      own({ count: 15 }, () => scrollTo(900));
    },
    0,
  ],
  [
    'the owner has not answered, and the user scrolls anew',
    15,
    ({ scrollTo, beginScroll }) => {
      scrollTo(900);
      beginScroll();
      scrollTo(899);
    },
    2,
  ],
];

test.each(CASES)('%s', (_, count, use, requests) => {
  const list = createList(count);
  use(list);
  expect(list.onLoadMore).toHaveBeenCalledTimes(requests);
});

test('in a browser a movement after a rest is a fling, unless it leads back', () => {
  const now = jest.spyOn(performance, 'now');
  const pager = { beginScroll: jest.fn(), beginFling: jest.fn() };
  const { onMove } = watchStarts(pager);
  const flings = [
    [0, 10],
    [100, 20],
    [260, 10],
    [270, 15],
    [280, 20],
    [600, 20],
  ].map(([time = 0, offset = 0]) => {
    now.mockReturnValue(time);
    onMove(offset);
    return pager.beginFling.mock.calls.length;
  });
  expect(flings).toEqual([1, 1, 1, 2, 2, 2]);
});
