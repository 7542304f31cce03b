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
