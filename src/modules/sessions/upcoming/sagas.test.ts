import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { offerEvent } from '@/platform/calendar';
import { permissions } from '@/platform/permissions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { addUpcomingSessionToCalendar, fetchUpcomingSessions, refreshUpcomingSessions } from './actions';
import { FLAGS } from './constants';
import { upcomingSessionsSagas } from './sagas';

jest.mock('@/platform/calendar', () => ({ offerEvent: jest.fn() }));

const PATH = '/mw/sessions/getUserUpcomingSessions';
const THEORY = { sessionId: 5, moduleTitle: 'Theory', sessionStartDateUtc: '2024-05-03 07:00:00' };

const platform = prepareTestPlatform();
let store: TestSession['store'];
let told: unknown[];

const answer = (fault: object) => platform.addFault({ method: 'GET', path: PATH, ...fault });
const run = async (action: ReturnType<typeof fetchUpcomingSessions> | ReturnType<typeof refreshUpcomingSessions>) => {
  store.dispatch(action);
  await until(() => ![FLAGS.LOADING, FLAGS.REFRESHING].some((name) => store.getState().flags[name]));
  return store.getState().flags[FLAGS.ERROR];
};

beforeEach(async () => {
  ({ store } = await startTestSession(upcomingSessionsSagas));
  told = [];
  jest.spyOn(console, 'log').mockReturnValue();
  jest.spyOn(ToastsService, 'showSuccess').mockImplementation((text) => void told.push(text));
  jest.spyOn(ToastsService, 'showError').mockImplementation((text) => void told.push(text));
});

test('what was fetched once is there without a network, and a refresh that fails takes nothing away', async () => {
  store.dispatch(storeConnectionState(false));
  expect(await run(fetchUpcomingSessions())).toBe(true);
  store.dispatch(storeConnectionState(true));
  await answer({ status: 200, body: [THEORY] });
  expect(await run(fetchUpcomingSessions())).toBe(false);
  await answer({ status: 500 });
  expect([await run(refreshUpcomingSessions()), told]).toEqual([
    false,
    ['Something went wrong, please try again later'],
  ]);
  store.dispatch(storeConnectionState(false));
  expect(await run(fetchUpcomingSessions())).toBe(false);
  expect(store.getState().upcomingsessions.list).toEqual([5]);
});

test('the learner hears what has become of an event', async () => {
  await answer({ status: 200, body: [THEORY] });
  await run(fetchUpcomingSessions());
  const offer = jest.mocked(offerEvent);
  const ask = jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  offer.mockResolvedValueOnce(true).mockResolvedValueOnce(false).mockRejectedValueOnce(new Error('No calendar'));
  for (const count of [1, 2, 3]) {
    store.dispatch(addUpcomingSessionToCalendar('5'));
    await until(() => offer.mock.calls.length === count);
  }
  expect(offer).toHaveBeenCalledWith(
    expect.objectContaining({ title: 'Theory', startDate: '2024-05-03T07:00:00.000Z' }),
  );

  ask.mockResolvedValue('blocked');
  store.dispatch(addUpcomingSessionToCalendar(5));
  store.dispatch(addUpcomingSessionToCalendar(6));
  await until(() => told.length === 3);
  expect(told).toEqual([
    'Event added to calendar',
    'Something went wrong, please try again later',
    expect.stringMatching(/^Application does not have access to your calendars/),
  ]);
});
