import { clearStore, storeFrontUrl } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { noteStanding } from '@/modules/trainings/actions';
import { AnalyticsService } from '@/services/AnalyticsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import {
  changeFavoriteTrainingState,
  favoriteTraining,
  fetchTrainingsList,
  loadMoreTrainings,
  refreshTrainingList,
  resetCatalogListType,
  storeCatalogCustomTrainingsSection,
  storeCatalogTrainingsMigratedVersion,
  storeTraining,
  unfavoriteTraining,
} from './actions';
import { formatTrainingsPage } from './formatters';
import { catalogReducer, INITIAL_STATE } from './reducer';
import { catalogSagas } from './sagas';
import { hasLoadedAllGenerator, nbResultsGenerator, trainingCatalogGenerator } from './selectors';

const LIST = { method: 'GET', path: '/api-mobile/catalog/trainings' };
const cardsSelector = trainingCatalogGenerator('trainings');

const platform = prepareTestPlatform();
let store: TestSession['store'];

const pageOf = (page: number, ...ids: number[]) =>
  storeCatalogTrainingsMigratedVersion(formatTrainingsPage({ data: ids.map((id) => ({ id })), page }), 'trainings');

const cards = () => cardsSelector(store.getState());
const flag = (name: string) => store.getState().flags[name];

/** Until what the store tells has changed. */
const change = <Value>(read: () => Value): Promise<Value> => {
  const former = read();
  return new Promise((resolve) => {
    const stop = store.subscribe(() => {
      if (read() === former) return;
      stop();
      resolve(read());
    });
  });
};

const asked = async (path: string) =>
  (await platform.requests())
    .filter((request) => request.path.startsWith(path))
    .map((request) => `${request.method} ${request.path}`);

beforeEach(async () => {
  ({ store } = await startTestSession(catalogSagas));
  store.dispatch(storeFrontUrl(platform.url));
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { catalog: { activated_catalog: true } }, {}));
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test('a first page replaces the list, a later one adds what is new, and no training is forgotten', () => {
  const pages = [pageOf(1, 1, 2, 3), pageOf(2, 3, 4)].reduce(catalogReducer, INITIAL_STATE);
  expect(pages.trainings.data).toEqual([1, 2, 3, 4]);

  const renewed = catalogReducer(pages, pageOf(1, 5, 6));
  expect(renewed.trainings.data).toEqual([5, 6]);
  expect(renewed.all.map(({ id }) => id)).toEqual([1, 2, 3, 4, 5, 6]);
});

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, place) => first + place);

test.each([
  ['with nothing new', range(1, 15), 40, range(1, 30), 2],
  ['with one that is new', [99, ...range(1, 14)], 41, [99, ...range(1, 30)], 2],
  ['without one that has gone', range(2, 16), 39, range(2, 30), 1],
  ['behind which others have gone', range(1, 15), 39, range(1, 15), 1],
])('a first page %s leaves the reader of a later one where they are, if it can', (_, received, count, shown, page) => {
  const store = (ids: number[], number: number, nbResults: number, isUpdate = false) => {
    const answer = { data: ids.map((id) => ({ id })), page: number, nbPages: 3, nbResults };
    return storeCatalogTrainingsMigratedVersion(formatTrainingsPage(answer), 'trainings', {}, isUpdate);
  };
  const pages = [store(range(1, 15), 1, 40), store(range(16, 30), 2, 40), store(received, 1, count, true)];
  expect(pages.reduce(catalogReducer, INITIAL_STATE).trainings).toMatchObject({ data: shown, page, nbResults: count });
});

test('only a training that is known becomes a favourite, once', () => {
  const favorites = [
    pageOf(1, 1, 2),
    changeFavoriteTrainingState(1, 'favorite'),
    changeFavoriteTrainingState(2, 'favorite'),
    changeFavoriteTrainingState(1, 'favorite'),
    changeFavoriteTrainingState(9, 'favorite'),
  ].reduce(catalogReducer, INITIAL_STATE);
  expect(favorites.myFavorites.data).toEqual([2, 1]);

  const fewer = catalogReducer(favorites, changeFavoriteTrainingState(2, 'unfavorite'));
  expect(fewer.myFavorites.data).toEqual([1]);
  expect(fewer.all.map(({ favorite }) => favorite)).toEqual([true, false]);
});

test('what the list of favourites has is one, whatever was known of it, and their number follows', () => {
  const favorites = () =>
    trainingCatalogGenerator('myFavorites')(store.getState()).map(({ id, isFavorite }) => [id, isFavorite]);
  const count = () => nbResultsGenerator('myFavorites')(store.getState());
  const listed = formatTrainingsPage({ data: [{ id: 2 }], page: 1, nbPages: 2, nbResults: 16 });
  store.dispatch(pageOf(1, 1, 2));
  store.dispatch(storeCatalogTrainingsMigratedVersion(listed, 'myFavorites'));
  expect(favorites()).toEqual([[2, true]]);
  expect(cards().map(({ isFavorite }) => isFavorite)).toEqual([false, true]);

  for (const [id, act, number] of [
    [1, 'favorite', 17],
    [1, 'favorite', 17],
    [2, 'favorite', 17],
    [2, 'unfavorite', 16],
    [2, 'unfavorite', 16],
  ] as const) {
    store.dispatch(changeFavoriteTrainingState(id, act));
    expect([id, act, count()]).toEqual([id, act, number]);
  }
  expect(favorites()).toEqual([[1, true]]);
});

test('the newest list counts, but for what it leaves empty', () => {
  const listed = (type: 'newTrainings' | 'myFavorites', training: { title: string; favorite: boolean }) =>
    storeCatalogCustomTrainingsSection(formatTrainingsPage({ data: [{ id: 7, ...training }] }), type);
  const { all, myFavorites, sections } = [
    storeTraining(7, { title: 'A', duration: 30 }, 1),
    listed('myFavorites', { title: 'A', favorite: true }),
    // Somebody has renamed it, and the learner has taken the mark away on another device.
    listed('newTrainings', { title: 'B', favorite: false }),
  ].reduce(catalogReducer, INITIAL_STATE);
  expect(all).toEqual([{ id: 7, title: 'B', duration: 30, favorite: false, recommended: false, lastFetchDate: 1 }]);
  expect([myFavorites.data, sections.myFavorites.data]).toEqual([[], []]);
});

test('a list that was asked for before a press does not take the mark back', async () => {
  const isFavorite = () => cards().find(({ id }) => id === 1)?.isFavorite;
  store.dispatch(pageOf(1, 1));
  await platform.addFault({ ...LIST, delay: 200 });
  store.dispatch(refreshTrainingList('trainings'));
  await until(async () => (await asked(LIST.path)).length === 1);
  store.dispatch(favoriteTraining({ trainingId: 1 }));
  // On a busy machine the list can come before the press.
  await until(() => cards().length === 15 && isFavorite());
});

test('who registers for a course no longer finds it among those that are still to be followed', () => {
  const listed = formatTrainingsPage({ data: [{ id: 1 }, { id: 2 }], page: 1, nbPages: 1, nbResults: 2 });
  store.dispatch(storeCatalogTrainingsMigratedVersion(listed, 'trainings', { notRegisteredTo: true }));
  store.dispatch(storeCatalogTrainingsMigratedVersion(listed, 'newTrainings'));
  store.dispatch(noteStanding({ trainingId: 1, list: 'not_started', progress: 0, score: null }));
  const { trainings, newTrainings } = store.getState().catalog;
  expect([trainings.data, trainings.nbResults, newTrainings.data]).toEqual([[2], 1, [1, 2]]);
});

test('the short list of favourites changes with the whole one, and a list that goes takes it along', () => {
  const section = storeCatalogCustomTrainingsSection(
    formatTrainingsPage({ data: [{ id: 1 }, { id: 2 }] }),
    'myFavorites',
  );
  const marked = [section, changeFavoriteTrainingState(2, 'favorite')].reduce(catalogReducer, INITIAL_STATE);
  expect([marked.myFavorites.data, marked.sections.myFavorites.data]).toEqual([[2], [2, 1]]);

  const { myFavorites, sections, all } = catalogReducer(marked, resetCatalogListType('myFavorites'));
  expect([myFavorites.data, sections.myFavorites.data, all.length]).toEqual([[], [], 2]);
});

test('the catalogue is read page by page, and searched', async () => {
  store.dispatch(fetchTrainingsList('trainings'));
  expect(flag('CATALOG_LOADING_trainings')).toBe(true);
  expect(await change(cards)).toHaveLength(15);
  expect(cards()[11]).toEqual({
    id: 12,
    title: 'Leading your first team',
    type: 'Blended learning course',
    image: `http://acme.localhost:${platform.port}/pictures/acme/course-team.png`,
    educationalTime: '10 hours',
    isFavorite: true,
    isRecommended: true,
  });

  for (const count of [30, 40]) {
    store.dispatch(loadMoreTrainings('trainings'));
    expect(await change(cards)).toHaveLength(count);
  }
  expect(hasLoadedAllGenerator('trainings')(store.getState())).toBe(true);
  expect(nbResultsGenerator('trainings')(store.getState())).toBe(40);

  store.dispatch(storeSelectedFilters('trainings', { search: 'safety' }));
  store.dispatch(refreshTrainingList('trainings'));
  expect(flag('CATALOG_REFRESHING_trainings')).toBe(true);
  expect(await change(cards)).toHaveLength(3);
  expect(await asked(LIST.path)).toEqual([
    'GET /api-mobile/catalog/trainings?page=1&limit=15',
    'GET /api-mobile/catalog/trainings?page=2&sort=creationDate&order=desc&limit=15',
    'GET /api-mobile/catalog/trainings?page=3&sort=creationDate&order=desc&limit=15',
    'GET /api-mobile/catalog/trainings?page=1&search=safety&sort=creationDate&order=desc&limit=15',
  ]);
});

test('a page that failed belongs to the list that it was of', async () => {
  const hasFailed = () => flag('CATALOG_LOADING_MORE_ERROR_trainings');
  await platform.addFault({ ...LIST, status: 500 });
  store.dispatch(loadMoreTrainings('trainings'));
  expect(await change(hasFailed)).toBe(true);
  store.dispatch(refreshTrainingList('trainings'));
  expect(await change(hasFailed)).toBe(false);
});

test('nothing is stored for a user who has left, and no flag stays', async () => {
  await platform.addFault({ ...LIST, delay: 50 });
  store.dispatch(loadMoreTrainings('trainings'));
  store.dispatch(clearStore());
  expect(flag('CATALOG_IS_LOADING_MORE_trainings')).toBe(false);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(store.getState().catalog).toEqual(INITIAL_STATE);
});

test('a card is made anew only for a training that has changed', () => {
  store.dispatch(pageOf(1, 1, 2));
  const [first, second] = cards();
  store.dispatch(pageOf(2, 3));
  store.dispatch(changeFavoriteTrainingState(2, 'favorite'));
  expect(cards()[0]).toBe(first);
  expect(cards()[1]).toEqual({ ...second, isFavorite: true });
});

test('a favourite goes at once, and comes back when the platform has not removed it', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const logEvent = jest.spyOn(AnalyticsService, 'logEvent');
  const path = '/api-mobile/catalog/remove-favorite-training';
  const isFavorite = () => store.getState().catalog.all[0]?.favorite;
  store.dispatch(pageOf(1, 13));
  store.dispatch(changeFavoriteTrainingState(13, 'favorite'));

  await platform.addFault({ method: 'DELETE', path: `${path}/13`, status: 500 });
  store.dispatch(unfavoriteTraining({ trainingId: 13 }));
  expect(isFavorite()).toBe(false);
  expect(await change(isFavorite)).toBe(true);
  expect(showError).toHaveBeenCalledWith('Something went wrong, please try again later');
  expect(logEvent).not.toHaveBeenCalled();

  const removed = new Promise((resolve) => void logEvent.mockImplementation((...event) => resolve(event)));
  store.dispatch(unfavoriteTraining({ trainingId: 13 }));
  expect(await removed).toEqual(['UnfavoriteTraining', { trainingId: 13 }]);
  expect([isFavorite(), await asked(path)]).toEqual([false, Array(2).fill(`DELETE ${path}/13`)]);
});
