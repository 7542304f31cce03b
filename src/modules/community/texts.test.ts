import { getMessageFlagKey, getTalkFlagKey, getTalkPinnedMessagesFlagKey, getThreadFlagKey } from './flagKeys';
import { getTalkSystemMessageByEntity } from './names';
import { buildUsersQueryParams, getRoleNameById } from './people';

test('flags have names of their own for each talk, thread, message and file', () => {
  expect([
    getTalkFlagKey('FETCH_LOADING', 12),
    getThreadFlagKey('LOAD_MORE_LOADED', 7),
    getTalkFlagKey('UPLOAD_FILE_DONE', 3, 'f1'),
    getTalkPinnedMessagesFlagKey('REFRESH_PINNED_MESSAGES_LOADING', 9),
    getMessageFlagKey('DELETE_LOADING', 30),
  ]).toEqual([
    'TALK_12_LOADING',
    'THREAD_7_MESSAGES_LOADED',
    'TALK_3_UPLOAD_FILE_f1_LOADED',
    'TALK_9_REFRESHING_PINNED_MESSAGES_LOADING',
    'MESSAGE_30_DELETE_LOADING',
  ]);
  expect(() => getTalkFlagKey('constructor' as never, 1)).toThrow('Invalid action key for talk');
});

const closed = 'Only administrators and community managers can write on this board.';

test.each<[Parameters<typeof getTalkSystemMessageByEntity>, string | undefined]>([
  [[1, true, 'General', 0, false], `Welcome to "**bold**General**bold**" board.\n${closed}`],
  [[1, false, 'Sales', 0, true], 'Welcome to "**bold**Sales**bold**" discussion.'],
  [[1, true, 'General', 4, false], closed],
  [[1, true, 'General', 4, true], undefined],
  [[5, false, 'Lea', 0, false], 'Here you can chat with **bold**Lea**bold**. Write a first message to get started.'],
])('at the top of the talk %j stands %j', (talk, message) => {
  expect(getTalkSystemMessageByEntity(...talk)).toBe(message);
});

test('a search reaches the platform as it was typed', () => {
  expect(buildUsersQueryParams({ search: 'a & b', lastShownId: 57 })).toBe('&search=a%20%26%20b&lastShownUser=57');
  expect(buildUsersQueryParams({ search: '', lastShownId: null })).toBe('');
  expect([3, 8, undefined].map(getRoleNameById)).toEqual(['user_company', 'community_manager', 'user_company']);
});
