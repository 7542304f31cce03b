import { all } from 'redux-saga/effects';
import { logOut, storeSubdomain, storeTokens } from '@/modules/authentication/actions';
import { authenticationSagas } from '@/modules/authentication/sagas';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { storeDraft } from '@/modules/drafts/actions';
import { draftsSagas } from '@/modules/drafts/sagas';
import { getState } from '@/modules/middleware/request';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { storeAnswer } from '@/modules/questions/actions';
import { createTimeout } from '@/utils/createTimeout';
import { getPersistor, getStore } from './current';
import { addSlices, initStore } from './initStore';
import { slices } from './slices';
import { startEmptyStore, startStore } from './testStore';

const RUN = { isUnsent: true } as const;
const typed = { drafts: { 'comment 5': 'half', 'run 7': RUN }, answers: { 7: { 1: { value: 'Call' } } } };

const dispatch = (...actions: Parameters<NonNullable<ReturnType<typeof getStore>>['dispatch']>[0][]) =>
  actions.forEach((action) => void getStore()?.dispatch(action));
const signIn = () => dispatch(storeSubdomain('acme'), storeTokens({ accessToken: 'a', refreshToken: 'r' }));
const left = () => {
  const { drafts, quizz_answers: answers } = getState();
  return { drafts, answers };
};

/** Somebody types, and the app ends. The next start ends the session before the later slices are read. */
async function endSession(referrer: string) {
  await startEmptyStore();
  signIn();
  dispatch(storeProfile({ id: 7 }), storeDraft('comment 5', 'half'), storeDraft('run 7', RUN));
  dispatch(storeAnswer(7, 1, 'Call'), storeAnswer(8, 1, 'sent long ago'));
  await getPersistor()?.flush();

  initStore(function* start() {
    yield all(authenticationSagas);
  });
  addSlices(slices);
  await getPersistor()?.restored;
  dispatch(logOut(referrer, 'refused'));
  await until(() => !isUserAuthenticatedSelector(getState()));
  expect(left()).toEqual({ drafts: {}, answers: {} });
  await getPersistor()?.flush();
  await startStore([...draftsSagas, ...authenticationSagas]);
  signIn();
}

beforeEach(() => {
  for (const kind of ['log', 'warn'] as const) jest.spyOn(console, kind).mockReturnValue();
});
// What cleans up after a session goes on for a while.
afterEach(() => createTimeout(50));

test('what was typed is there again for whoever signs in anew after a session that has ended by itself', async () => {
  await endSession('Authentication Sagas');
  expect(left()).toEqual({ drafts: {}, answers: {} });
  dispatch(storeProfile({ id: 7 }));
  expect(left()).toEqual(typed);
  expect(getState().outbox.records).toEqual({});
});

test('a session ends although the storage does not answer', async () => {
  await startEmptyStore(authenticationSagas);
  signIn();
  dispatch(storeProfile({ id: 7 }));
  const persistor = getPersistor();
  if (persistor) jest.spyOn(persistor, 'peek').mockReturnValue(new Promise(() => undefined));
  // The storage needs the others.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask'] });
  dispatch(logOut('Authentication Sagas', 'refused'));
  await jest.advanceTimersByTimeAsync(3000);
  jest.useRealTimers();
  expect(isUserAuthenticatedSelector(getState())).toBe(false);
});

test('whoever logs out before their profile has come leaves nothing of it', async () => {
  await endSession('AuthenticatedCallLegacy');
  expect(getState().outbox.records).not.toEqual({});
  dispatch(logOut('profile', 'user logout'));
  expect(getState().outbox.records).toEqual({});
});

test('what was typed since then is newer', async () => {
  await endSession('AuthenticatedCallLegacy');
  dispatch(storeDraft('comment 5', 'new'), storeProfile({ id: 7 }));
  expect(left()).toEqual({ ...typed, drafts: { ...typed.drafts, 'comment 5': 'new' } });
});

test.each([
  ['somebody else has signed in', 'AuthenticatedCallLegacy', 8],
  ['a learner has logged out', 'settings', 7],
])('nothing of it stays on the device once %s', async (_, referrer, id) => {
  await endSession(referrer);
  dispatch(storeProfile({ id }));
  expect(left()).toEqual({ drafts: {}, answers: {} });
  expect(getState().outbox.records).toEqual({});
});
