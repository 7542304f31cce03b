import { clearStore } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { device } from '@/platform/device';
import { ToastsService } from '@/services/toasts/ToastsService';
import { fetchReviews, fetchTabReviews, loadMoreReviews, refreshReviews, storeReviews } from './actions';
import { getReviewsFlagKey } from './constants';
import { formatReviews } from './formatters';
import { INITIAL_STATE, reviewsReducer } from './reducer';
import { reviewsSagas } from './sagas';
import {
  nextCursorSelector,
  reviewsItemsGenerator,
  reviewsPercentageGenerator,
  reviewsStatisticsGenerator,
  shouldDisplaySeeMoreButtonSelector,
} from './selectors';

/** Has 25 reviews. */
const ID = 18;
const PATH = '/mw/reviews/mobile/getReviewsByTraining/18';

const platform = prepareTestPlatform();
let store: TestSession['store'];

const readRows = reviewsItemsGenerator();
const rows = (trainingId = ID) => readRows(store.getState(), trainingId);
const ids = () => rows().map(({ reviewId }) => reviewId);
const flag = (name: Parameters<typeof getReviewsFlagKey>[0], trainingId = ID) =>
  store.getState().flags[getReviewsFlagKey(name, trainingId)];
const asked = async () =>
  (await platform.requests()).flatMap(({ path }) => (path.startsWith(PATH) ? path.slice(PATH.length) : []));
const isQuiet = () =>
  until(
    () =>
      !Object.entries(store.getState().flags).some(([name, value]) => value && /LOADING$|REFRESH|_MORE$/.test(name)),
  );

const load = async (...actions: Parameters<typeof store.dispatch>[0][]) => {
  for (const action of actions) store.dispatch(action);
  await isQuiet();
};

beforeEach(async () => {
  ({ store } = await startTestSession(reviewsSagas));
});
afterEach(() => jest.restoreAllMocks());

test.each([
  ['a refresh', refreshReviews],
  ['the tab', fetchTabReviews],
])('after the last page %s starts the list anew', async (_, fetchAnew) => {
  await load(fetchReviews(ID));
  await load(loadMoreReviews(ID));
  expect([rows().length, flag('REVIEWS_HAS_LOADED_ALL')]).toEqual([25, true]);
  await load(fetchAnew(ID));
  expect([rows().length, flag('REVIEWS_HAS_LOADED_ALL')]).toEqual([20, false]);
});

test('page by page until the last one, and what is shown already stays as it is', async () => {
  await load(fetchReviews(ID));
  const first = rows();
  expect([first.length, flag('REVIEWS_HAS_LOADED_ALL')]).toEqual([20, false]);

  await load(loadMoreReviews(ID), loadMoreReviews(ID));
  expect(rows()).toHaveLength(25);
  expect(first.every((row, index) => row === rows()[index])).toBe(true);
  expect(await asked()).toEqual(['?size=20&order=desc', '?size=20&order=desc&after=Pj4%2BMjA%3D']);
  expect([flag('REVIEWS_HAS_LOADED_ALL'), nextCursorSelector(store.getState(), ID)]).toEqual([true, null]);
});

test('a page of the former list does not land in the new one', async () => {
  await load(fetchReviews(ID));
  const former = ids();
  await platform.addFault({ method: 'GET', path: PATH, delay: 150 });
  store.dispatch(loadMoreReviews(ID));
  await until(async () => (await asked()).length === 2);
  await load(refreshReviews(ID));
  expect(ids()).toEqual(former);
});

test('courses load side by side, and their flags fall', async () => {
  await platform.addFault({ method: 'GET', path: PATH, delay: 50, times: 2 });
  await load(fetchTabReviews(ID), fetchTabReviews(ID), fetchTabReviews(3), fetchReviews(20));
  expect([rows().length, rows(3).length, rows(20).length]).toEqual([20, 5, 10]);
  const tab = reviewsItemsGenerator(5)(store.getState(), 20);
  expect(tab).toEqual(rows(20).slice(0, 5));
  expect([20, 3].map((id) => shouldDisplaySeeMoreButtonSelector(store.getState(), id))).toEqual([true, false]);
  expect(reviewsStatisticsGenerator()(store.getState(), 20)).toEqual({ nbReviews: 10, average: 3.9 });
  expect(reviewsPercentageGenerator()(store.getState(), 20)).toEqual({ 1: 10, 2: 0, 3: 20, 4: 30, 5: 40 });
});

test('what fails says so in its own place, and takes nothing away', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  await load(fetchReviews(ID));
  await platform.addFault({ method: 'GET', path: PATH, status: 500, times: 4 });
  await load(loadMoreReviews(ID));
  await load(fetchTabReviews(ID));
  await load(fetchReviews(ID));
  const errors = ['REVIEWS_LOADING_MORE_ERROR', 'REVIEWS_TAB_ERROR', 'REVIEWS_ERROR'] as const;
  expect(errors.map((name) => flag(name))).toEqual([true, true, true]);
  expect(showError).not.toHaveBeenCalled();
  await load(refreshReviews(ID));
  expect(showError).toHaveBeenCalledTimes(1);
  expect(rows()).toHaveLength(20);
});

test('without a network those that are held will do', async () => {
  await load(fetchReviews(ID));
  store.dispatch(storeConnectionState(false));
  await load(fetchReviews(ID), fetchReviews(3), fetchTabReviews(3));
  expect([flag('REVIEWS_ERROR'), flag('REVIEWS_ERROR', 3), flag('REVIEWS_TAB_ERROR', 3)]).toEqual([false, true, true]);
});

test('a learner who leaves takes along what was loading', async () => {
  store.dispatch(fetchReviews(ID));
  store.dispatch(clearStore());
  await isQuiet();
  expect(store.getState().reviews).toEqual(INITIAL_STATE);
});

test('answers that lack something', () => {
  const review = { reviewId: '7', userImgUrlMobile: 'phone.png', userImgUrlTablet: 'tablet.png' };
  expect(formatReviews({ metadata: {}, data: [review] })).toMatchObject({
    items: { 7: { value: 0, title: '', userImgUrl: 'phone.png' } },
    training: { list: [7], nextCursor: '', numberOfResults: 0 },
  });
  const isTablet = jest.spyOn(device, 'isTablet').mockReturnValue(true);
  expect(formatReviews({ metadata: {}, data: [review] }).items[7]?.userImgUrl).toBe('tablet.png');
  isTablet.mockRestore();
  expect(() => formatReviews({ data: [review] })).toThrow();

  const stats = { nbReviews: 2, average: '4.50', percentDistribution: {} };
  const pages = [{ metadata: {}, data: [review], stats }, null].map((answer) =>
    storeReviews({ trainingId: ID, ...formatReviews(answer), isInitialFetch: true }),
  );
  const state = { ...store.getState(), reviews: pages.reduce(reviewsReducer, INITIAL_STATE) };
  expect(readRows(state, ID)).toEqual([]);
  expect(reviewsStatisticsGenerator()(state, ID)).toEqual({ nbReviews: 2, average: 4.5 });
});
