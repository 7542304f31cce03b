import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  fetchPath,
  fetchPaths,
  loadMorePaths,
  redirectMyTrainingPathsFilters,
  refreshPaths,
  silentRefreshPath,
  storeSelectedFiltersAndNavigateToThePopulatedTab,
} from './actions';
import { type FLAGS, getFlag, getPathFlag } from './constants';
import { pathsSagas } from './sagas';
import { isOutdatedSelector, isSearchSelector, pathDetailGenerator, pathsGenerator } from './selectors';
import type { PathFiltersValue, PathsProgress } from './types';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

const PATHS = { method: 'GET', path: '/mw/paths/getMyPathtrainings' };
const TABS = (['notstarted', 'ongoing', 'finished'] as const).map((key) => ({ key }));

const platform = prepareTestPlatform();
let store: TestSession['store'];

const flag = (name: keyof typeof FLAGS, progress: PathsProgress = 'ongoing') =>
  store.getState().flags[getFlag(name, progress)];
const titles = (progress: PathsProgress = 'ongoing') =>
  pathsGenerator(progress)(store.getState()).map(({ title }) => title);

const asked = async () =>
  (await platform.requests())
    .filter(({ path }) => path.startsWith(PATHS.path))
    .map(({ path }) => path.slice(PATHS.path.length + 1).replace('&limit=20', ''));

/** Until the search is over; gives the tab that the screen is sent to. */
async function search(filters: Partial<PathFiltersValue>, index: number) {
  const emit = jest.spyOn(EventBus, 'emit');
  store.dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab(filters, index, TABS));
  await until(() => !flag('LOADING', TABS[index]?.key));
  return emit.mock.calls.map(([, tab]) => tab);
}

beforeEach(async () => {
  ({ store } = await startTestSession(pathsSagas));
});
afterEach(() => jest.restoreAllMocks());

test('a list is read page by page to its end, and no path stands in it twice', async () => {
  await platform.reset('large');
  ({ store } = await startTestSession(pathsSagas));
  store.dispatch(fetchPaths('ongoing'));
  expect(flag('LOADING')).toBe(true);
  await until(() => titles().length === 20);

  const { list, items } = store.getState().paths.ongoing;
  const again = { id: list[19], type: 'blended', name: 'Renamed' };
  const answer = { nbPage: 3, nbResult: 45, pathtrainings: { 9: { id: 9, type: 'blended' }, [again.id ?? 0]: again } };
  await platform.addFault({ ...PATHS, status: 200, body: { ...answer, pathtrainingsIds: [String(list[19]), '9'] } });
  store.dispatch(loadMorePaths('ongoing'));
  store.dispatch(loadMorePaths('ongoing'));
  await until(() => flag('IS_LOADING_MORE') === false);
  expect(store.getState().paths.ongoing).toMatchObject({ list: [...list, 9], nbPage: 2, nbResult: 21 });
  expect(titles()[19]).toBe('Renamed');
  expect(Object.keys(items)).toHaveLength(20);

  store.dispatch(refreshPaths('ongoing'));
  await until(() => flag('REFRESHING') === false);
  for (const count of [40, 45]) {
    store.dispatch(loadMorePaths('ongoing'));
    await until(() => titles().length === count && !flag('IS_LOADING_MORE'));
  }
  expect(flag('HAS_LOADED_ALL')).toBe(true);
});

test('a path that was opened is as new in its list', async () => {
  store.dispatch(fetchPaths('ongoing'));
  await until(() => titles().length);
  await platform.addFault({ ...PATHS, status: 200, body: { pathtrainings: { 12: { id: 12, name: 'Renamed' } } } });
  store.dispatch(fetchPath(12));
  await until(() => pathDetailGenerator(12)(store.getState()));
  expect(titles()).toEqual(['Renamed']);
});

test('a list of one page is whole once there is nothing behind it', async () => {
  store.dispatch(fetchPaths('ongoing'));
  await until(() => titles().length);
  store.dispatch(loadMorePaths('ongoing'));
  await until(() => flag('HAS_LOADED_ALL'));
  expect([titles(), await asked()]).toEqual([
    ['Safety'],
    ['progress=ongoing&page=1&sort=subscribedate&order=desc', 'progress=ongoing&page=2&sort=subscribedate&order=desc'],
  ]);
});

test('a search ends with the first tab that has something, and sends the screen there', async () => {
  expect(await search({ search: 'safety' }, 0)).toEqual([1]);
  expect(titles()).toEqual(['Safety']);
  expect(isSearchSelector(store.getState())).toBe(true);
  const rest = 'page=1&search=safety&sort=subscribedate&order=desc';
  expect(await asked()).toEqual([`progress=notstarted&${rest}`, `progress=ongoing&${rest}`]);
});

test('who looks for deadlines on the finished tab is led to what has some', async () => {
  expect(await search({ deadlines: ['late', 'soon_to_be_late'] }, 2)).toEqual([1]);
  expect(await asked()).toEqual([
    'progress=ongoing&page=1&sort=subscribedate&order=desc&deadline=late.soon-to-be-late',
  ]);
});

test('a search that failed says so, and one that was replaced says nothing', async () => {
  await platform.addFault({ ...PATHS, status: 500, times: 3 });
  expect(await search({ search: 'safety' }, 1)).toEqual([]);
  expect(flag('ERROR')).toBe(true);

  // Its first list is on its way, and the others were to follow.
  await platform.addFault({ ...PATHS, delay: 100 });
  store.dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab({ search: 'management' }, 1, TABS));
  await until(() => store.getState().flags['PAGE_LOADING paths/ongoing']);
  expect(await search({ search: 'safety' }, 1)).toEqual([]);
  expect([titles(), titles('finished'), flag('ERROR')]).toEqual([['Safety'], [], false]);
});

test('new filters make the other lists out of date', async () => {
  store.dispatch(fetchPaths('finished'));
  await until(() => titles('finished').length);
  await search({ sort: 'name_asc' }, 1);
  expect(TABS.map(({ key }) => isOutdatedSelector(store.getState(), key))).toEqual([false, false, true]);

  // Its cards are those of other filters, so they do not stay while it is loaded.
  store.dispatch(fetchPaths('finished'));
  expect(flag('LOADING', 'finished')).toBe(true);
  await until(() => !flag('LOADING', 'finished'));
  store.dispatch(fetchPaths('finished'));
  expect(flag('LOADING', 'finished')).toBe(false);
});

test('without a network the cards stay until somebody pulls them down', async () => {
  store.dispatch(fetchPaths('ongoing'));
  await until(() => titles().length);
  store.dispatch(storeConnectionState(false));
  store.dispatch(fetchPaths('ongoing'));
  expect([flag('LOADING'), flag('ERROR')]).toEqual([false, false]);

  await platform.addFault({ ...PATHS, status: 500, times: 2 });
  store.dispatch(loadMorePaths('ongoing'));
  await until(() => flag('IS_LOADING_MORE') === false);
  store.dispatch(refreshPaths('ongoing'));
  await until(() => flag('REFRESHING') === false);
  expect([flag('LOADING_MORE_ERROR'), flag('ERROR'), titles()]).toEqual([true, true, ['Safety']]);
});

test('of two paths that are opened, the page keeps the second, however late the first comes', async () => {
  const detail = (id: number) => pathDetailGenerator(id)(store.getState())?.title;
  await platform.addFault({ ...PATHS, delay: 100 });
  store.dispatch(fetchPath(7));
  store.dispatch(fetchPath(12));
  expect(store.getState().flags).toMatchObject({
    [getPathFlag(7, 'LOADING')]: false,
    [getPathFlag(12, 'LOADING')]: true,
  });
  await until(() => detail(12));
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect([detail(12), detail(7)]).toEqual(['Safety', undefined]);
});

test('a path that cannot be had: its page knows why, a refresh tells, a link leads to the page for errors', async () => {
  const replace = jest.spyOn(NavigationService, 'replace');
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const flagOf = (name: Parameters<typeof getPathFlag>[1]) => store.getState().flags[getPathFlag(8, name)];
  const hasFailed = async () => {
    store.dispatch(fetchPath(8));
    await until(() => !flagOf('LOADING'));
    return flagOf('ERROR_LOADING');
  };
  await platform.addFault({ ...PATHS, status: 500 });
  expect([await hasFailed(), await hasFailed()]).toEqual([true, false]);
  expect(replace).not.toHaveBeenCalled();

  store.dispatch(silentRefreshPath(8));
  expect(flagOf('REFRESHING')).toBe(false);
  await until(() => showError.mock.calls.length);
  expect(showError).toHaveBeenCalledWith('Something went wrong, please try again later');

  const follow = async () => {
    store.dispatch(fetchPath(8, 'deepLink'));
    await until(() => !flagOf('LOADING'));
  };
  const isStillThere = jest.spyOn(NavigationService, 'rememberPlace').mockReturnValueOnce(() => false);
  await follow();
  expect([isStillThere.mock.calls.length, replace.mock.calls.length]).toEqual([1, 0]);
  await follow();
  expect(replace).toHaveBeenCalledWith('Error', {
    title: 'error_page.no_training_path.title',
    subtitle: 'error_page.no_training_path.description',
  });
});

test('a link to filtered paths fills the lists and opens its tab', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate');
  store.dispatch(redirectMyTrainingPathsFilters('progress=finished&search=manage', 'trainingPaths', 'deepLink'));
  expect(navigate).toHaveBeenCalledWith('MyTrainingPaths', { initialTabIndex: 2, origin: 'deepLink' });
  await until(() => titles('finished').length);
  expect(titles('finished')).toEqual(['Management']);
});
