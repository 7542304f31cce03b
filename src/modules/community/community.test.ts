import { startTestStore } from '@/modules/middleware/testSession';
import { formatUnreadMessagesCount } from './formatters/unread';
import { totalUnreadMessagesCountToDisplaySelector, unreadMessagesCountSelector } from './selectors';
import { decrementUnreadMessagesCount, incrementUnreadMessagesCountsCount } from './storeActions';

test('a talk has a count when the answer has a number for it', () => {
  const talksUnreadMessagesCount = { 1: '3', 2: 4.9, 3: 'x', 4: '', 5: null };
  expect(formatUnreadMessagesCount({ talksUnreadMessagesCount })).toEqual({ 1: 3, 2: 4 });
  expect([formatUnreadMessagesCount({}), formatUnreadMessagesCount(null)]).toEqual([{}, {}]);
});

test.each([
  [{ 12: 1, 15: 0 }, ''],
  [{ 12: 5, 15: 3 }, '7'],
  [{ 12: 5, 15: 8 }, '+9'],
])('of %j unread messages one is read, and the badge says "%s"', async (counts, badge) => {
  const { store } = await startTestStore();
  store.dispatch(incrementUnreadMessagesCountsCount(counts));
  store.dispatch(decrementUnreadMessagesCount(12));
  store.dispatch(decrementUnreadMessagesCount(16));
  expect(totalUnreadMessagesCountToDisplaySelector(store.getState())).toBe(badge);
  expect(unreadMessagesCountSelector(store.getState())).toEqual({ ...counts, 12: counts[12] - 1 });
});
