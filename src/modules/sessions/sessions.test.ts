import { storeModule, storeSessionsList } from '@/modules/courseModules/actions';
import { storeProfile } from '@/modules/profile/actions';
import { startEmptyStore } from '@/store/testStore';
import { storeSessions, storeUnsubscribeSession } from './actions';
import type { SessionAnswer } from './answers';
import { formatSessionLocation, formatSessions } from './formatters';
import { sessionEventGenerator, sessionSelector, sessionsListGenerator } from './selectors';
import { getSignaturesFlagKey } from './signatures/constants';
import { encodeOnce } from './signatures/formatters';
import { storeUpcomingSessions } from './upcoming/actions';
import { formatUpcomingSessions } from './upcoming/formatters';
import { upcomingSessionDetailGenerator, upcomingSessionsGenerator } from './upcoming/selectors';

const DRILL = 1022;

let store: Awaited<ReturnType<typeof startEmptyStore>>['store'];

const listShown = () => sessionsListGenerator()(store.getState(), { moduleId: DRILL });

const keep = (sessions: SessionAnswer[], list?: number[]) => {
  const { items, list: ids } = formatSessions(sessions);
  store.dispatch(storeSessions(items));
  store.dispatch(storeSessionsList(DRILL, list ?? ids, { prev: null, next: null }));
};

beforeEach(async () => {
  ({ store } = await startEmptyStore());
});

test.each([
  [null, 'Room 3', { sessionLocation1: 'Room 3' }],
  ['Porto', 'Room 3', { sessionLocation1: 'Porto', sessionLocation2: 'Room 3', sessionAddress: 'Porto' }],
  ['', undefined, {}],
])('%p and %p stand in lines of their own', (location, room, place) => {
  expect(formatSessionLocation(location, room)).toEqual(place);
});

test.each([
  [[12, 15, 18], 15, [15]],
  [[12, 15], undefined, [12, 15]],
])('of the sessions %j, with a place in %p, %j are shown', (known, booked, shown) => {
  const sessions = known.map((id) => ({ sessionId: String(id), sessionRegistered: id === booked }));
  keep(sessions, [12, 15, 18]);
  expect(listShown().map(({ sessionId }) => Number(sessionId))).toEqual(shown);
});

test('what the platform does not say stays as it was, but for a null', () => {
  const moduleDocuments = [{ documentName: 'Ways out', url: '/a' }];
  store.dispatch(storeSessions(formatSessions([{ sessionId: 5, sessionSeats: 8 }], [], moduleDocuments).items));
  store.dispatch(storeSessions(formatSessions([{ sessionId: 5, sessionRegistered: true }]).items));
  const read = () => sessionSelector(store.getState(), '5');
  expect(read()).toMatchObject({ sessionSeats: 8, sessionRegistered: true, moduleDocuments });

  store.dispatch(storeSessions(formatSessions([{ sessionId: 5, sessionSeats: null }], [], []).items));
  store.dispatch(storeUnsubscribeSession('5'));
  store.dispatch(storeUnsubscribeSession(6));
  expect(read()).toMatchObject({ sessionSeats: null, sessionRegistered: false, moduleDocuments: [] });
  expect(sessionSelector(store.getState(), 6)).toBeUndefined();
});

const MEETING = { sessionId: 5, sessionMeetingType: 'customurl', sessionMeetingUrl: 'https://meet.example' };
const JOINED = { meetingUrl: MEETING.sessionMeetingUrl, canPerformActions: true };

test.each<[string, Partial<SessionAnswer>, object]>([
  ['with a place', { sessionRegistered: true }, JOINED],
  ['without a place', {}, { meetingUrl: '', canPerformActions: false }],
  ['that is over', { sessionRegistered: true, timeState: 'finished', canUnregister: false }, { meetingUrl: '' }],
  ['without a kind', { sessionRegistered: true, sessionMeetingType: '' }, { meetingUrl: '' }],
  ['of 65 minutes', { sessionDuration: 65 }, { sessionDuration: '1h05', sessionStartDate: '-' }],
  ['without a length', { sessionDuration: 0, canRegister: true }, { sessionDuration: '-', canPerformActions: true }],
])('a meeting on the screen %s', (_, fields, view) => {
  keep([{ ...MEETING, ...fields }]);
  expect(listShown()).toMatchObject([view]);
});

test('a calendar gets the digits of UTC, whatever the clocks of the device say', () => {
  store.dispatch(storeModule({ id: DRILL, title: 'Evacuation drill' }));
  store.dispatch(storeProfile({ id: 7, timezone: 'Europe/Paris' }));
  keep([
    { sessionId: 5, sessionStartDateUtc: '2024-05-03 07:00:00', sessionLocation: ' Porto ', sessionRoom: 'Room 3' },
  ]);
  const readEvent = (sessionId: number) => sessionEventGenerator()(store.getState(), { moduleId: DRILL, sessionId });
  expect(readEvent(5)).toEqual({
    title: 'Evacuation drill',
    startDate: '2024-05-03T07:00:00.000Z',
    endDate: undefined,
    location: 'Porto - Room 3',
    timeZone: 'Europe/Paris',
  });
  expect(readEvent(6)).toBeUndefined();
});

test('booked sessions are listed by their place, and can always be joined', () => {
  const session = { ...MEETING, moduleTitle: 'Theory', trainingTitle: 'Forklift licence', sessionRoom: 'Yard' };
  const receive = () => {
    const { list, items } = formatUpcomingSessions([session, { ...session, sessionId: '6', sessionRoom: '' }]);
    store.dispatch(storeUpcomingSessions(list, items));
  };
  receive();
  const cardsSelector = upcomingSessionsGenerator();
  const cards = cardsSelector(store.getState());
  expect(cards).toMatchObject([{ sessionPlace: 'Yard' }, { id: '6' }]);
  // Nothing new: the list is not drawn again.
  receive();
  expect(cardsSelector(store.getState())).toBe(cards);
  expect(upcomingSessionsGenerator(1)(store.getState())).toHaveLength(1);

  const readDetail = (sessionId: string) =>
    upcomingSessionDetailGenerator()(store.getState(), { route: { params: { sessionId } } });
  expect(readDetail('6')).toMatchObject({ moduleTitle: 'Theory', sessionRegistered: true, ...JOINED });
  expect(readDetail('7')).toBeUndefined();
});

test('only what is known has a flag', () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  expect(getSignaturesFlagKey('SAVE_LOADING', 7)).toBe('SAVE_SIGNATURE_7_LOADING');
  expect(getSignaturesFlagKey('toString', 7)).toBeUndefined();
  expect(warn).toHaveBeenCalledWith('Oops, the type toString is not available in method getSignaturesFlagKey');
});

test.each([
  ['a+b&c/d=', 'a%2Bb%26c%2Fd%3D'],
  ['a%2Bb%26c', 'a%2Bb%26c'],
  ['100%', '100%25'],
])('the salt %s stands in an address as %s', (salt, encoded) => {
  expect(encodeOnce(salt)).toBe(encoded);
});
