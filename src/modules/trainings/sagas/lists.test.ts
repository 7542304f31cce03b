import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  fetchTrainingsByProgress,
  fetchTrainingsByProgressWithFilters,
  loadMoreTrainingsByProgress,
  redirectMyTrainingsFilters,
  refreshTrainingsByProgress,
} from '../actions';
import { getDefaultFiltersValue } from '../filters';
import { getLoadMoreFlags, getTrainingFlagByProgressKey } from '../listTypes';
import type { TrainingsProgress } from '../types';
import { listSagas } from './lists';

const LIST = { method: 'GET', path: '/api-mobile/training/my-trainings' };
const LATE = { ...getDefaultFiltersValue(true), deadlines: ['late' as const] };
const ONGOING = 'progress[onGoing]=true&progress[firstHalf]=true&progress[secondHalf]=true';
const NEWEST = 'sort=registrationDate&order=desc';

const platform = prepareTestPlatform();
let store: TestSession['store'];

const tab = (progress: TrainingsProgress) => store.getState().trainings[progress];
const isRaised = (name: 'LOADING' | 'REFRESHING' | 'ERROR', progress: TrainingsProgress) =>
  store.getState().flags[getTrainingFlagByProgressKey(name, progress)] === true;
const filters = () => store.getState().filters.trainingsByProgress.selectedFilters;

const hasLoaded = (progress: TrainingsProgress, count: number) => until(() => tab(progress).data.length === count);

/** What was asked of the lists, without their name. */
const asked = async () =>
  (await platform.requests())
    .map(({ path }) => decodeURIComponent(path))
    .filter((path) => path.startsWith(`${LIST.path}?`))
    .map((path) => path.slice(LIST.path.length + 1));

beforeEach(async () => {
  ({ store } = await startTestSession(listSagas));
  store.dispatch(storeFrontUrl(platform.url));
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test('a list is read page by page, and only an empty one tells that it is loaded', async () => {
  store.dispatch(fetchTrainingsByProgress('in_progress'));
  expect(isRaised('LOADING', 'in_progress')).toBe(true);
  await hasLoaded('in_progress', 16);
  expect(store.getState().filters.trainingsByProgress.filtersOptions).toHaveProperty('trainingPaths');

  store.dispatch(loadMoreTrainingsByProgress('in_progress'));
  await hasLoaded('in_progress', 32);
  store.dispatch(refreshTrainingsByProgress('in_progress'));
  expect([isRaised('LOADING', 'in_progress'), isRaised('REFRESHING', 'in_progress')]).toEqual([false, false]);
  await hasLoaded('in_progress', 16);
  expect(await asked()).toEqual([1, 2, 1].map((page) => `page=${page}&${ONGOING}&${NEWEST}&limit=16`));
});

test('courses that move up when another one is finished are not passed over', async () => {
  store.dispatch(fetchTrainingsByProgress('in_progress'));
  await hasLoaded('in_progress', 16);
  const { data, nbPages, nbResults } = tab('in_progress');
  const finished = 9999;
  const former = [finished, ...data.slice(0, -1)].map((id) => ({ id, title: `Course ${id}`, type: 'elearning' }));
  await platform.addFault({ ...LIST, status: 200, body: { data: former, page: 1, nbPages, nbResults: nbResults + 1 } });
  store.dispatch(refreshTrainingsByProgress('in_progress'));
  await until(() => tab('in_progress').data.includes(finished));

  store.dispatch(loadMoreTrainingsByProgress('in_progress'));
  await hasLoaded('in_progress', 33);
  expect(tab('in_progress').data.slice(0, 17)).toEqual([finished, ...data]);
});

test('filters are in force once their first page is there, and put the other lists out of date', async () => {
  store.dispatch(fetchTrainingsByProgress('finished'));
  await hasLoaded('finished', 5);

  await platform.addFault({ ...LIST, status: 500 });
  store.dispatch(fetchTrainingsByProgressWithFilters('in_progress', LATE));
  await until(() => isRaised('ERROR', 'in_progress'));
  expect([filters(), tab('finished').reFetchTab]).toEqual([{}, false]);

  store.dispatch(fetchTrainingsByProgressWithFilters('in_progress', LATE));
  await hasLoaded('in_progress', 1);
  expect([filters(), tab('finished').reFetchTab, tab('in_progress').reFetchTab]).toEqual([LATE, true, false]);
  expect(isRaised('ERROR', 'in_progress')).toBe(false);
});

test('a page that was asked for with other filters is of no use, unless the courses were asked for by their ids', async () => {
  store.dispatch(fetchTrainingsByProgress('not_started', [101, 103]));
  await hasLoaded('not_started', 2);

  await platform.addFault({ ...LIST, delay: 200, times: 2 });
  store.dispatch(fetchTrainingsByProgress('finished'));
  store.dispatch(fetchTrainingsByProgress('not_started', [101]));
  await until(() => isRaised('LOADING', 'finished'));
  await new Promise((resolve) => setTimeout(resolve, 100));
  store.dispatch(fetchTrainingsByProgressWithFilters('in_progress', LATE));
  await hasLoaded('in_progress', 1);
  await hasLoaded('not_started', 1);
  await until(() => !isRaised('LOADING', 'finished'));
  expect(tab('finished')).toMatchObject({ data: [], reFetchTab: true });
});

test('of filters that are applied one after the other the last ones count', async () => {
  await platform.addFault({ ...LIST, delay: 100 });
  store.dispatch(fetchTrainingsByProgressWithFilters('finished', LATE));
  store.dispatch(fetchTrainingsByProgressWithFilters('in_progress', { ...LATE, search: 'rules' }));
  expect([isRaised('LOADING', 'finished'), isRaised('LOADING', 'in_progress')]).toEqual([false, true]);
  await hasLoaded('in_progress', 1);
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(filters()).toMatchObject({ search: 'rules' });
});

test('a failed page leaves what is there, and can be asked for again', async () => {
  store.dispatch(fetchTrainingsByProgress('in_progress'));
  await hasLoaded('in_progress', 16);
  await platform.addFault({ ...LIST, status: 500 });
  store.dispatch(loadMoreTrainingsByProgress('in_progress'));
  const hasFailed = () => store.getState().flags[getLoadMoreFlags('in_progress').error] === true;
  await until(hasFailed);
  expect(tab('in_progress').data).toHaveLength(16);

  store.dispatch(refreshTrainingsByProgress('in_progress'));
  await until(() => !hasFailed());
});

test('what was asked for without a network is loaded when it is shown next', async () => {
  store.dispatch(storeConnectionState(false));
  store.dispatch(fetchTrainingsByProgress('finished'));
  expect([isRaised('LOADING', 'finished'), tab('finished').reFetchTab]).toEqual([false, true]);
  expect(await asked()).toEqual([]);
});

test('filters that cannot be applied without a network leave the list, and the learner reads why', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  store.dispatch(storeConnectionState(false));
  store.dispatch(fetchTrainingsByProgressWithFilters('in_progress', LATE));
  expect(showError).toHaveBeenCalledWith('No internet connection');
  expect(isRaised('LOADING', 'in_progress')).toBe(false);
});

test('a link opens the ongoing courses with its filters', () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  store.dispatch(redirectMyTrainingsFilters('search=007&deadline[late]=1', 'trainingsByProgress', 'deepLink'));
  expect(filters()).toEqual({ search: '007', sort: 'date_desc', deadlines: ['late'] });
  expect(tab('in_progress').reFetchTab).toBe(true);
  expect(navigate).toHaveBeenCalledWith('MyTrainings', { initialTabIndex: 1, origin: 'deepLink' });
});
