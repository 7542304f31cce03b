import { startTestStore } from '@/modules/middleware/testSession';
import { formatLeftSideBar } from '../formatters/sideBar';
import { incrementUnreadMessagesCountsCount, storeMenuItems } from '../storeActions';
import { menuSelector, talkNavSelector } from './selectors';
import { openBoard, storeCurrentTalk, toggleEntityVisibility, toggleSearchBoard, updateSearch } from './storeActions';

const sideBar = formatLeftSideBar({
  communityEntities: [
    {
      id: 1,
      name: 'Main boards',
      boards: [
        {
          id: 10,
          name: 'General',
          general: 1,
          talks: [
            { id: 100, name: 'Board', board: 1 },
            { id: 101, name: 'Sales', partnerName: 'Acme' },
          ],
        },
        { id: 11, name: 'Café', talks: [{ id: 110, name: 'Board', board: 1 }] },
        { id: 12, name: 'Empty' },
      ],
    },
    { id: 2, name: 'My group boards', boards: [] },
    {
      id: 5,
      name: 'My direct messages',
      boards: [{ id: 50, name: 'Cafés', talks: [{ id: 500, name: 'Marek Novak' }] }],
    },
  ],
});

/** "entity: board(unread)[talk(unread) …] …" */
const toText = (menu: ReturnType<typeof menuSelector>) => {
  const count = (nbUnread = 0) => (nbUnread ? `(${nbUnread})` : '');
  return menu.map(({ entityId, boards }) =>
    [
      `${entityId}:`,
      ...boards.map(({ boardTitle, nbUnread, talks }) => {
        const shown = talks.map((talk) => `${talk.talkTitle}${count(talk.nbUnread)}`).join(', ');
        return `${boardTitle}${count(nbUnread)}[${shown}]`;
      }),
    ].join(' '),
  );
};

test.each([
  ['closed', [], ['1: General(3)[] Café(4)[]', '5: Cafés[Marek Novak(5)]']],
  ['open', [openBoard(10)], ['1: General[Board(1), Sales (Acme)(2)] Café(4)[]', '5: Cafés[Marek Novak(5)]']],
  ['folded', [toggleEntityVisibility(1)], ['1:', '5: Cafés[Marek Novak(5)]']],
  ['not searched by two letters', [updateSearch('ca')], ['1: General(3)[] Café(4)[]', '5: Cafés[Marek Novak(5)]']],
  ['searched for a board', [updateSearch(' CAFE ')], ['1: Café(4)[]']],
  ['searched, and unfolded there', [updateSearch('cafe'), toggleSearchBoard(11)], ['1: Café[Board(4)]']],
  ['searched for a talk', [updateSearch('mar')], ['5: Cafés[Marek Novak(5)]']],
])('the menu, %s', async (_, actions, expected) => {
  const { store } = await startTestStore();
  store.dispatch(storeMenuItems(sideBar));
  store.dispatch(incrementUnreadMessagesCountsCount({ 100: 1, 101: 2, 110: 4, 500: 5 }));
  for (const action of actions) store.dispatch(action);
  expect(toText(menuSelector(store.getState()))).toEqual(expected);
});

test('the current talk is marked, and a default talk is called as its board is', async () => {
  const { store } = await startTestStore();
  store.dispatch(storeMenuItems(sideBar));
  store.dispatch(openBoard(10));
  store.dispatch(storeCurrentTalk(101, 10, 1));
  const [board] = menuSelector(store.getState())[0]?.boards ?? [];
  expect([board?.isFocused, ...(board?.talks ?? []).map(({ isFocused }) => isFocused)]).toEqual([true, false, true]);
  const titles = [
    [10, 100],
    [10, 101],
    [11, 999],
  ].map(([boardId = 0, talkId = 0]) => talkNavSelector(store.getState(), boardId, talkId));
  expect(titles).toEqual([
    { talkTitle: 'General', isDefaultTalkOfBoard: true },
    { talkTitle: 'Sales (Acme)', isDefaultTalkOfBoard: false },
    { talkTitle: '', isDefaultTalkOfBoard: false },
  ]);
});
