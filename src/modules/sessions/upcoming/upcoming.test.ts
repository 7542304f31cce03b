import { device } from '@/platform/device';
import { storeUnsubscribeSession } from '../actions';
import { getModerators } from '../formatters';
import { storeUpcomingSessions } from './actions';
import { formatUpcomingSessions } from './formatters';
import { INITIAL_STATE, upcomingSessionsReducer } from './reducer';

const ANA = { userFirstname: 'Ana', userLastname: 'Ruiz' };
const LI = { userFirstname: 'Li', userLastname: '' };
const JDOE = { userFirstname: '', userUsername: 'jdoe' };

const session = {
  sessionId: '7',
  moduleTitle: 'Driving',
  trainingTitle: 'Forklift licence',
  trainingImgMobile: 'phone.png',
  trainingImgTablet: 'tablet.png',
};

test.each([
  [[ANA, JDOE], [LI], 'Ana Ruiz, jdoe'],
  [[], [LI], 'Li'],
  [null, undefined, ''],
])('%j, else %j, lead a session as "%s"', (moderators, trainers, names) => {
  expect(getModerators(moderators, trainers)).toBe(names);
});

test('a session is kept by the number of its id, with places without blanks around them', () => {
  const answer = [{ ...session, sessionLocation: '', sessionRoom: '  Room B ', sessionMeetingType: '' }];
  expect(formatUpcomingSessions(answer)).toEqual({
    list: [7],
    items: {
      7: expect.objectContaining({
        sessionId: '7',
        sessionLocation: null,
        sessionRoom: 'Room B',
        sessionMeetingType: null,
        sessionMeetingUrl: '',
        imageUri: 'phone.png',
      }),
    },
  });

  const isTablet = jest.spyOn(device, 'isTablet').mockReturnValue(true);
  expect(formatUpcomingSessions([session]).items[7]?.imageUri).toBe('tablet.png');
  isTablet.mockRestore();
  expect(formatUpcomingSessions(null)).toEqual({ list: [], items: {} });
});

test('a session that the learner has left is gone, however its id was written', () => {
  const { list, items } = formatUpcomingSessions([session, { ...session, sessionId: 8 }]);
  const stored = upcomingSessionsReducer(INITIAL_STATE, storeUpcomingSessions(list, items));
  expect(stored).toEqual({ list: [7, 8], items, lastFetchDate: expect.any(Number) });
  expect(upcomingSessionsReducer(stored, storeUnsubscribeSession('7'))).toEqual({
    ...stored,
    list: [8],
    items: { 8: items[8] },
  });
});

test.each([
  ['the same ones', [1, 2], [1, 2, 3, 4]],
  ['one that was booked since', [1, 5], [1, 5, 2, 3, 4]],
  ['others in the place of one that is over', [2, 3], [2, 3, 4]],
])('the next few are %s, and those that begin later stay', (_, next, shown) => {
  const DAYS: Record<number, string> = { 1: '02', 2: '03', 3: '04', 4: '05', 5: '03' };
  const receive = (ids: number[], areNext: boolean) => {
    const answer = ids.map((id) => ({
      ...session,
      sessionId: id,
      sessionStartDateUtc: `2024-05-${DAYS[id]} 07:00:00`,
    }));
    const { list, items } = formatUpcomingSessions(answer);
    return storeUpcomingSessions(list, items, areNext);
  };
  const { list, items } = [receive([1, 2, 3, 4], false), receive(next, true)].reduce(
    upcomingSessionsReducer,
    INITIAL_STATE,
  );
  expect([list, Object.keys(items).map(Number).sort()]).toEqual([shown, [...shown].sort()]);
});
