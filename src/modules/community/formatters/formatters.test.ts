import { CrashReportService } from '@/services/crashReports/CrashReportService';
import type { MessageAnswer } from '../answers';
import { formatMessage, formatMessages } from './messages';
import { formatMembersList, formatUsers } from './people';
import { formatLeftSideBar } from './sideBar';

const message: MessageAnswer = { id: '7', iduser: '3', username: 'lea', displayname: 'Lea', content: '<p>Hi</p>' };

test('a muted entity mutes its boards and talks, and the most active direct talks come first', () => {
  const direct = Array.from({ length: 22 }, (_, index) => ({
    id: String(index + 1),
    name: `Talk ${index + 1}`,
    createdate: `2024-01-${String(index + 1).padStart(2, '0')} 10:00:00`,
    lastMessageDate: index === 0 ? '2024-05-01 10:00:00' : null,
  }));
  const { entitiesList, entitiesItems, boardsItems, talksItems } = formatLeftSideBar({
    communityEntities: [
      {
        id: '1',
        name: 'Main boards',
        isMuted: 1,
        boards: [{ id: 10, name: 'News', talks: [{ id: 100, name: 'Board', board: 1 }] }],
      },
      { id: 5, name: 'My direct messages', boards: [{ id: 50, name: 'Direct', talks: direct }] },
      { id: 2, name: 'My group boards', boards: null },
    ],
  });
  expect(entitiesList).toEqual([1, 5, 2]);
  expect([boardsItems[10], talksItems[100]]).toMatchObject([
    { isMuted: true, talks: [100] },
    { isMuted: true, isBoard: true },
  ]);
  expect(talksItems[100]).not.toHaveProperty('memberIdsImplodedExcludingMe');
  expect(boardsItems[50]?.talks).toEqual([1, ...Array.from({ length: 19 }, (_, index) => 22 - index)]);
  expect(Object.keys(talksItems)).toHaveLength(23);
  expect(entitiesItems[2]?.boards).toEqual([]);
  expect(formatLeftSideBar(null).entitiesList).toEqual([]);
});

test.each<[string, Partial<MessageAnswer>, object]>([
  ['of a course cannot be edited', { canEditMessage: 1, trainingData: { trainingId: 5 } }, { canEditMessage: false }],
  ['may have its date under the other name', { createddate: '2024-01-01 10:00:00' }, { date: '2024-01-01 10:00:00' }],
  [
    'can answer one that is gone',
    { answeredMessageId: '6', answeredMessage: { ...message, disabled: 1 } },
    { answeredMessageId: 6, answeredMessage: { id: 6, isRemoved: true } },
  ],
  ['can answer one that did not come along', { answeredMessageId: 6 }, { answeredMessage: null }],
  [
    'has four sizes of a picture, and one address of a film',
    {
      files: [
        { id: 1, type: 'image', small_size_url: 's', url: 'u' },
        { id: 2, type: 'video', url: 'v' },
      ],
    },
    { files: { 1: { type: 'image', smallSizeUrl: 's', fullSizeUrl: '' }, 2: { id: 2, type: 'video', url: 'v' } } },
  ],
])('a message %s', (_, fields, expected) => {
  expect(formatMessage({ ...message, ...fields })).toMatchObject(expected);
});

test('a reaction without an emoji costs those behind it theirs, and the page is there all the same', () => {
  const report = jest.spyOn(CrashReportService, 'captureMessage').mockImplementation();
  const { list, allReactions } = formatMessages({
    talkMessages: [message],
    allReactions: { a: { id: 1, code_char: 128077 }, b: { id: 2 }, c: { id: 3, code_char: 128079 } },
  });
  expect(list).toEqual([7]);
  expect(allReactions.map(({ emoji }) => emoji)).toEqual(['👍', undefined, undefined]);
  expect(report.mock.calls.flat()).toEqual([
    'No code_char provided',
    'Failed on convert string to emoji String.fromCodePoint',
  ]);
});

test('admins stand apart from the other members, and rows of nobody are left out', () => {
  const row = { idrole: 2, displayName: 'X' };
  const members = formatMembersList({ membersList: [{ ...row, id: '1' }, row, { ...row, id: 2, isAdmin: 1 }] });
  expect([members.membersList, members.adminsList]).toEqual([[{ userId: 1 }], [{ userId: 2 }]]);
  expect(Object.keys(members.adminsItems)).toEqual(['2']);
  expect(formatUsers({ lastShownUser: 4 })).toEqual({ list: [], lastShownUser: null });
});
