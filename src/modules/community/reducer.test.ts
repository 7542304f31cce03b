import type { UnknownAction } from '@reduxjs/toolkit';
import { readEntry } from '@/utils/parts';
import { formatMessage } from './formatters/messages';
import { communityReducer, INITIAL_STATE } from './reducer';
import {
  deleteMessageMyHaveParent,
  deleteThreadMessage,
  increasePinnedMessages,
  incrementUnreadMessagesCount,
  storeInsertedMessage,
  storeMenuItems,
  storeMessages,
  storeSocketReplyInsertedMessage,
  storeThreadInsertedMessage,
  storeUsersList,
  toggleBoardMuteState,
  toggleEntityMuteState,
  toggleTalkMuteState,
  updateReactions,
} from './storeActions';
import type { CommunityMessage, CommunityState, UserRow } from './types';

const reduce = (state: CommunityState, ...actions: UnknownAction[]) => actions.reduce(communityReducer, state);

const messageOf = (id: number, fields: Partial<CommunityMessage> = {}): CommunityMessage => ({
  ...formatMessage({ id, iduser: 3, username: 'lea', displayname: 'Lea', content: `<p>${id}</p>` }),
  ...fields,
});

const page = (list: number[], oldest?: number, fields: Partial<CommunityMessage> = {}) => {
  const items = Object.fromEntries(list.map((id) => [id, messageOf(id, fields)]));
  const rights = { canPostMessage: true, canDeleteTalk: false, canReactMessageOnSelectedTalk: true };
  return storeMessages(1, { list, items, ...rights, allReactions: [], numTalkPinnedMessages: 0 }, { oldest }, 1000);
};

const listOf = (state: CommunityState, talkId = 1) => state.talks.items[talkId]?.messages;

/** The talks 1 and 2 on board 10 of entity 1, and 51 to 53 between people. */
const withTalks = (() => {
  const talk = (boardId: number) => ({ talkTitle: 'T', isBoard: false, isPrivateTalk: false, isMuted: false, boardId });
  const board = { boardTitle: 'B', isInternal: false, isGeneral: false, picture: '', isMuted: false };
  return reduce(
    INITIAL_STATE,
    storeMenuItems({
      entitiesList: [1, 5],
      entitiesItems: { 1: { entityTitle: 'E', boards: [10, 11] }, 5: { entityTitle: 'D', boards: [50] } },
      boardsItems: {
        10: { ...board, talks: [1, 2], entityId: 1 },
        11: { ...board, talks: [3], entityId: 1 },
        50: { ...board, talks: [51, 52, 53], entityId: 5 },
      },
      talksItems: { 1: talk(10), 2: talk(10), 3: talk(11), 51: talk(50), 52: talk(50), 53: talk(50) },
    }),
  );
})();

test('pages join what is held, in whatever order they come', () => {
  const held = reduce(withTalks, page([21, 22]));
  const longer = reduce(held, page([19, 20], 21));
  expect(listOf(longer)).toEqual([19, 20, 21, 22]);
  expect(reduce(longer, page([19, 20], 21))).toEqual(longer);
  expect(listOf(reduce(longer, page([22, 23])))).toEqual([19, 20, 21, 22, 23]);
  expect(reduce(withTalks, page([19], 21))).toBe(withTalks);
});

test('a page that brings nothing new leaves every message as it is, and one that lacks a file takes it away', () => {
  const files = { 5: { id: 5, type: 'video', url: 'v' } };
  const held = reduce(withTalks, page([21, 22], undefined, { files }));
  expect(reduce(held, page([21, 22], undefined, { files })).messages.items).toBe(held.messages.items);
  const without = reduce(held, page([21, 22]));
  expect(readEntry(without.messages.items, 21)?.files).toEqual({});
});

test('a new message stands once, and brings its direct talk to the front', () => {
  const posted = reduce(withTalks, storeInsertedMessage(52, 30, messageOf(30)));
  expect([listOf(posted, 52), posted.boards.items[50]?.talks]).toEqual([[30], [52, 51, 53]]);
  expect(reduce(posted, storeInsertedMessage(52, 30, messageOf(30)))).toBe(posted);
  const outside = reduce(posted, incrementUnreadMessagesCount(99));
  expect([outside.boards.items[50]?.talks, outside.talks.unreadMessagesCount]).toEqual([[52, 51, 53], { 99: 1 }]);
});

test.each([
  ['alone', deleteMessageMyHaveParent(1, 21)],
  ['with answers', deleteThreadMessage(1, 21)],
])('a pinned message that is deleted %s is counted off, once', (_, deletion) => {
  const held = reduce(withTalks, page([21, 22], undefined, { isPinned: true }), increasePinnedMessages(1));
  expect(reduce(held, deletion, deletion).talks.items[1]?.numTalkPinnedMessages).toBe(0);
});

test('an answer that comes twice counts once, and is gone when it is deleted', () => {
  const answer = storeSocketReplyInsertedMessage(31, messageOf(31, { answeredMessageId: 21 }));
  const answered = reduce(withTalks, page([21]), answer, answer);
  expect([readEntry(answered.messages.items, 21)?.threadMessages, answered.threads.items[21]?.messages]).toEqual([
    [31],
    [31],
  ]);
  const own = reduce(withTalks, page([21]), storeThreadInsertedMessage(21, 31, messageOf(31)));
  expect(readEntry(own.messages.items, 21)?.threadMessages).toEqual([31]);
  const deleted = reduce(answered, deleteMessageMyHaveParent(1, 31, 21));
  expect([readEntry(deleted.messages.items, 21)?.threadMessages, readEntry(deleted.messages.items, 31)]).toEqual([
    [],
    undefined,
  ]);
});

describe('reactions', () => {
  const held = reduce(withTalks, page([21]));
  const react = (userId: number, status?: boolean) => updateReactions(21, 1, userId, 2, '', 'N', status);
  test.each([
    ['the own one comes', [react(3)], [true, 1, [3]]],
    ['the own one turns', [react(3), react(3)], [false, 0, []]],
    ['one of somebody else is told twice', [react(3), react(4, true), react(4, true)], [true, 2, [3, 4]]],
    ['one is taken back that nobody knows', [react(4, false)], [false, 0, []]],
    [
      'somebody else takes theirs back, twice',
      [react(3), react(4, true), react(4, false), react(4, false)],
      [true, 1, [3]],
    ],
  ])('%s', (_, actions, expected) => {
    const reaction = readEntry(reduce(held, ...actions).messages.items, 21)?.usersReactions?.items[1];
    expect([reaction?.reacted, reaction?.nbReactions, reaction?.reactionsUsers?.map(({ id }) => id)]).toEqual(expected);
  });
});

test.each([
  ['an entity is muted', [toggleEntityMuteState(1, true)], [true, true, true, true, true]],
  [
    'a talk in it is heard again',
    [toggleEntityMuteState(1, true), toggleTalkMuteState(1, false)],
    [false, false, false, true, true],
  ],
  [
    'a board in it is heard again',
    [toggleEntityMuteState(1, true), toggleBoardMuteState(10, false)],
    [false, false, false, false, true],
  ],
  ['a talk is muted', [toggleTalkMuteState(1, true)], [undefined, false, true, false, false]],
])('notifications: %s', (_, actions, expected) => {
  const { entities, boards, talks } = reduce(withTalks, ...actions);
  const marks = [entities.items[1], boards.items[10], ...[1, 2, 3].map((id) => talks.items[id])];
  expect(marks.map((record) => record?.isMuted)).toEqual(expected);
});

test('further people join those that were found, each once', () => {
  const person = (userId: number): UserRow => ({
    userId,
    idrole: 2,
    firstname: '',
    lastname: '',
    picture: '',
    displayName: '',
  });
  const { users } = reduce(
    INITIAL_STATE,
    storeUsersList([person(1), person(2)], 2),
    storeUsersList([person(2), person(3)], null, true),
  );
  expect([users.list.map(({ userId }) => userId), users.lastShownUser]).toEqual([[1, 2, 3], null]);
});
