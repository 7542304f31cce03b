import { clearStore, storeFrontUrl } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import {
  fetchCatalog,
  fetchCatalogWithFilters,
  fetchTrainingsList,
  loadMoreTrainings,
  refreshCatalogTrainings,
} from '../actions';
import { type FLAGS, toListFlag } from '../constants';
import { INITIAL_STATE } from '../reducer';
import type { TrainingListType } from '../types';
import { listSagas } from './lists';

const ROOT = '/api-mobile';
const SAFETY = { search: 'safety' };
const SETTINGS = {
  catalog: { activated_catalog: true, activated_recents: true, activated_favorites: true },
};

const platform = prepareTestPlatform();
let store: TestSession['store'];

const catalog = () => store.getState().catalog;
const filters = (type: TrainingListType = 'trainings') => store.getState().filters[type].selectedFilters;
const isRaised = (flag: keyof typeof FLAGS, type: TrainingListType = 'trainings') =>
  store.getState().flags[toListFlag(flag, type)] === true;
const raisedFlags = () => Object.entries(store.getState().flags).flatMap(([name, value]) => (value ? name : []));
const isQuiet = () => until(() => !raisedFlags().some((name) => /LOADING|REFRESHING/.test(name)));

const fault = (path: string, answer: object) => platform.addFault({ method: 'GET', path: ROOT + path, ...answer });
const asked = async () =>
  (await platform.requests())
    .filter(({ path }) => /^\/api-mobile\/(catalog|user)\//.test(path))
    .map(({ path }) => path.slice(ROOT.length));

beforeEach(async () => {
  ({ store } = await startTestSession(listSagas));
  store.dispatch(storeFrontUrl(platform.url));
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, SETTINGS, {}));
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test('the short lists that the company has come first, then the whole one', async () => {
  await fault('/catalog/favorites', { status: 500 });
  await fault('/catalog/new', { delay: 100 });
  store.dispatch(fetchCatalog('trainings'));
  expect(raisedFlags()).toEqual(
    expect.arrayContaining([
      'CATALOG_LOADING_myFavorites',
      'CATALOG_LOADING_newTrainings',
      'CATALOG_LOADING_trainings',
    ]),
  );
  const shortLists = ['/catalog/favorites?page=1&limit=12', '/catalog/new?page=1&limit=12'];
  await until(async () => (await asked()).length >= shortLists.length);
  expect((await asked()).sort()).toEqual(shortLists);
  await isQuiet();
  expect(catalog().sections).toMatchObject({ newTrainings: { data: { length: 12 } }, myFavorites: { data: [] } });
  expect(catalog().trainings.data).toHaveLength(15);
  expect(store.getState().filters.trainings.filtersOptions).toHaveProperty('keywords');
  expect(raisedFlags()).toEqual([]);
  expect((await asked()).slice(2).sort()).toEqual(['/catalog/filter-options', '/catalog/trainings?page=1&limit=15']);

  store.dispatch(refreshCatalogTrainings('trainings'));
  expect(raisedFlags()).toEqual(expect.not.arrayContaining(['CATALOG_LOADING_newTrainings']));
  expect(isRaised('CATALOG_REFRESHING')).toBe(true);
  await isQuiet();
});

test('the courses do not wait for what they can be filtered by', async () => {
  await fault('/catalog/filter-options', { delay: 1000 });
  for (const [type, open] of [
    ['trainings', fetchCatalog('trainings')],
    ['newTrainings', fetchTrainingsList('newTrainings')],
  ] as const) {
    store.dispatch(open);
    await until(() => catalog()[type].page === 1 && !isRaised('CATALOG_LOADING', type));
  }
  expect(raisedFlags()).toEqual(['CATALOG_FILTER_OPTIONS_LOADING']);
});

test('what is held shows until there is something newer, unless other filters have found it', async () => {
  const seen: string[] = [];
  const told = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const run = async (action: ReturnType<typeof fetchCatalog>) => {
    store.dispatch(action);
    seen.push(raisedFlags().join());
    await isQuiet();
    return raisedFlags();
  };
  await run(fetchCatalog('trainings'));
  await fault('/catalog/trainings', { status: 500, times: 2 });
  expect(await run(fetchCatalog('trainings'))).toEqual([]);
  expect(told).not.toHaveBeenCalled();
  expect(await run(refreshCatalogTrainings('trainings'))).toEqual([]);
  expect(told).toHaveBeenCalledTimes(1);
  expect(catalog().trainings.data).toHaveLength(15);
  expect(seen.map((flags) => flags.includes('CATALOG_LOADING'))).toEqual([true, false, false]);

  // As after a start: the list is saved, and what it was filtered by is not.
  store.dispatch(fetchCatalogWithFilters('trainings', SAFETY));
  await isQuiet();
  store.dispatch(storeSelectedFilters('trainings'));
  await fault('/catalog/trainings', { status: 500 });
  expect(await run(fetchCatalog('trainings'))).toEqual(['CATALOG_ERROR_trainings']);
  expect(seen.at(-1)).toContain('CATALOG_LOADING_trainings');
});

test('a search that begins while the short lists load keeps its courses, and they come all the same', async () => {
  await fault('/catalog/new', { delay: 150 });
  store.dispatch(fetchCatalog('trainings'));
  store.dispatch(fetchCatalogWithFilters('trainings', SAFETY));
  await until(() => catalog().trainings.data.length === 3);
  expect(filters()).toEqual(SAFETY);
  expect(catalog().sections.newTrainings.data).toEqual([]);

  await isQuiet();
  expect(catalog().sections.newTrainings.data).toHaveLength(12);
  expect(catalog().trainings.data).toHaveLength(3);
});

test('who pulls a list down does not lose the search that is on its way', async () => {
  await fault('/catalog/trainings', { delay: 50 });
  store.dispatch(fetchCatalogWithFilters('trainings', SAFETY));
  store.dispatch(refreshCatalogTrainings('trainings'));
  await isQuiet();
  expect([filters(), catalog().trainings.data.length]).toEqual([SAFETY, 3]);
});

test('filters are in force once their first page is there, and that ends every error', async () => {
  await fault('/catalog/new', { status: 500, times: 2 });
  store.dispatch(fetchTrainingsList('newTrainings'));
  await until(() => isRaised('CATALOG_ERROR', 'newTrainings'));
  store.dispatch(fetchCatalogWithFilters('newTrainings', SAFETY));
  await until(() => isRaised('CATALOG_FILTERS_ERROR', 'newTrainings'));
  expect([filters('newTrainings'), isRaised('CATALOG_ERROR', 'newTrainings')]).toEqual([{}, true]);

  store.dispatch(fetchCatalogWithFilters('newTrainings', SAFETY));
  await until(() => catalog().newTrainings.page === 1);
  expect([filters('newTrainings'), filters()]).toEqual([SAFETY, {}]);
  await isQuiet();
  expect(raisedFlags()).toEqual([]);
});

test('an answer to the former list does not land in the new one', async () => {
  store.dispatch(fetchTrainingsList('trainings'));
  await until(() => catalog().trainings.page === 1);
  await fault('/catalog/trainings', { delay: 100 });
  store.dispatch(loadMoreTrainings('trainings'));
  await createTimeout(20);
  store.dispatch(fetchCatalogWithFilters('trainings', SAFETY));
  await until(() => catalog().trainings.data.length === 3);
  await createTimeout(120);
  expect([catalog().trainings.data.length, raisedFlags()]).toEqual([3, []]);
});

test('lists load side by side, and under a flag that two of them share the last one counts', async () => {
  await fault('/catalog/favorites', { delay: 1000 });
  store.dispatch(fetchCatalog('trainings'));
  store.dispatch(fetchTrainingsList('myFavorites'));
  store.dispatch(fetchTrainingsList('newTrainings'));
  await until(() => catalog().myFavorites.page === 1 && catalog().newTrainings.page === 1);
  await createTimeout(20);
  expect(isRaised('CATALOG_LOADING', 'myFavorites')).toBe(true);
  await isQuiet();
  expect(catalog().trainings.page).toBe(1);
});

test('a learner who leaves takes along what was loading', async () => {
  store.dispatch(fetchCatalog('trainings'));
  store.dispatch(fetchTrainingsList('newTrainings'));
  await createTimeout(5);
  store.dispatch(clearStore());
  expect(raisedFlags()).toEqual([]);
  await createTimeout(100);
  expect([raisedFlags(), catalog()]).toEqual([[], INITIAL_STATE]);
});

test('without a network nothing is asked, and no flag changes', async () => {
  store.dispatch(storeConnectionState(false));
  const { flags } = store.getState();
  store.dispatch(fetchCatalog('trainings'));
  store.dispatch(fetchCatalogWithFilters('trainings', SAFETY));
  store.dispatch(loadMoreTrainings('trainings'));
  expect([store.getState().flags, await asked()]).toEqual([flags, []]);
});
