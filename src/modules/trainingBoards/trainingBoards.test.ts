import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { fetchBoardsToShare, loadMoreBoardsToShare, searchBoardsToShare, shareTrainingOnCommunity } from './actions';
import { FLAGS, getTrainingBoardFlagKey, getTranslationForBoardType } from './constants';
import { trainingBoardsSagas } from './sagas';
import { trainingBoardsGenerator, trainingBoardsNextPageSelector, trainingBoardsSearchTermSelector } from './selectors';

const ID = 1;
const TARGETS = '/api-mobile/community/boards-for-training-share/1';
const SHARE = '/api-mobile/community/share_training';

const platform = prepareTestPlatform();
let store: TestSession['store'];

const targets = () => trainingBoardsGenerator(ID)(store.getState());
const flag = (name: string) => store.getState().flags[name] ?? false;
const asked = async () =>
  (await platform.requests()).flatMap(({ path }) => (path.startsWith(TARGETS) ? path.slice(TARGETS.length) : []));

/** Dispatches, and waits until the flag has fallen again. */
const run = async (action: Parameters<typeof store.dispatch>[0], name: string) => {
  store.dispatch(action);
  expect(flag(name)).toBe(true);
  await until(() => !flag(name));
};

beforeEach(async () => {
  ({ store } = await startTestSession(trainingBoardsSagas));
  store.dispatch(storeFrontUrl(platform.url));
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test('boards come first, and the next page belongs to the word whose results are shown', async () => {
  await run(fetchBoardsToShare(ID), FLAGS.LOADING);
  expect(targets()).toHaveLength(15);
  expect(targets()[0]).toMatchObject({ id: 21, type: 'board' });
  expect(flag(FLAGS.HAS_LOADED_ALL)).toBe(false);

  await platform.addFault({ method: 'GET', path: TARGETS, delay: 150 });
  store.dispatch(searchBoardsToShare(ID, 'e'));
  store.dispatch(loadMoreBoardsToShare(ID));
  await until(() => trainingBoardsSearchTermSelector(store.getState(), ID) === 'e');
  const found = targets();
  // Whoever looks at the results is told that they are looked for a little longer.
  expect(flag(FLAGS.REFRESHING)).toBe(true);
  await run(loadMoreBoardsToShare(ID), FLAGS.IS_LOADING_MORE);
  expect(targets().slice(0, found.length)).toEqual(found);
  expect(await asked()).toEqual(['', '?search=e', '?search=e&page=2']);
  await until(() => !flag(FLAGS.REFRESHING));
});

test('a page of the former list does not land in the new one', async () => {
  await run(fetchBoardsToShare(ID), FLAGS.LOADING);
  await platform.addFault({ method: 'GET', path: TARGETS, delay: 100 });
  store.dispatch(loadMoreBoardsToShare(ID));
  await until(async () => (await asked()).length === 2);
  await run(searchBoardsToShare(ID, 'dina'), FLAGS.REFRESHING);
  expect(targets().map(({ name }) => name)).toEqual(['Dina Petrov', 'Dina Petrov']);
  expect([flag(FLAGS.IS_LOADING_MORE), flag(FLAGS.HAS_LOADED_ALL)]).toEqual([false, true]);
});

test('a late search for one course leaves the list of another alone', async () => {
  await run(fetchBoardsToShare(ID), FLAGS.LOADING);
  await platform.addFault({ method: 'GET', path: TARGETS, delay: 1000 });
  const fetched = jest.spyOn(globalThis, 'fetch');
  store.dispatch(searchBoardsToShare(ID, 'dina'));
  await until(async () => (await asked()).length === 2);
  await run(fetchBoardsToShare(2), FLAGS.LOADING);
  await Promise.allSettled(fetched.mock.results.map(({ value }) => value));
  await until(() => !flag(FLAGS.REFRESHING));
  expect([flag(FLAGS.HAS_LOADED_ALL), trainingBoardsSearchTermSelector(store.getState(), ID)]).toEqual([false, '']);
});

test('what fails says so, and the next list is as good as new', async () => {
  await platform.addFault({ method: 'GET', path: TARGETS, status: 500 });
  await run(fetchBoardsToShare(ID), FLAGS.LOADING);
  expect([flag(FLAGS.ERROR), trainingBoardsNextPageSelector(store.getState(), ID)]).toEqual([true, 2]);
  await run(fetchBoardsToShare(ID, 'dina'), FLAGS.LOADING);
  expect([flag(FLAGS.ERROR), targets().length]).toEqual([false, 2]);

  store.dispatch(storeConnectionState(false));
  store.dispatch(loadMoreBoardsToShare(ID));
  store.dispatch(searchBoardsToShare(ID, ''));
  expect([flag(FLAGS.LOADING_MORE_ERROR), flag(FLAGS.ERROR), flag(FLAGS.REFRESHING)]).toEqual([true, true, false]);
});

test('a shared course is marked at its place alone', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const [sharing, shared] = (['TRAINING_SHARING', 'TRAINING_SHARED'] as const).map((name) =>
    getTrainingBoardFlagKey(name, 'board', ID, 21),
  );
  if (!sharing || !shared) throw new Error('The flags have names');
  await platform.addFault({ method: 'POST', path: SHARE, status: 500 });
  await run(shareTrainingOnCommunity(ID, 'board', 21, ''), sharing);
  expect([flag(shared), showError.mock.calls.length]).toEqual([false, 1]);

  await run(shareTrainingOnCommunity(ID, 'board', 21, ''), sharing);
  expect([flag(shared), showError.mock.calls.length]).toEqual([true, 1]);
  const [request] = (await platform.requests()).filter(({ path }) => path === SHARE).slice(-1);
  expect(request?.body).toEqual({ content: '', talkId: 21, trainingId: ID });

  store.dispatch(storeConnectionState(false));
  store.dispatch(shareTrainingOnCommunity(ID, 'board', 22, ''));
  await createTimeout(20);
  expect((await platform.requests()).filter(({ path }) => path === SHARE)).toHaveLength(2);
  expect(showError).toHaveBeenLastCalledWith('No internet connection');
});

test('names of flags and kinds', () => {
  expect(getTrainingBoardFlagKey('TRAINING_SHARED', 'board', 42, 7)).toBe('TRAINING_SHARED_42_board_7');
  expect(['board', 'public', 'user'].map(getTranslationForBoardType)).toEqual(['Board', 'Public discussion', '']);
});
