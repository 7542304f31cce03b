import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { fetchResources, storeResources, storeSelectedFilters, viewResource } from '../actions';
import { formatFolderPage } from '../formatters';
import {
  filesGenerator,
  foldersGenerator,
  hasLoadedAllGenerator,
  recentlyViewedResourcesSelector,
  searchResultsStatsGenerator,
} from '../selectors';
import { folderSagas } from './folders';

const FOLDERS = '/api-mobile/resources/';

const platform = prepareTestPlatform();
let store: TestSession['store'];

const flags = () => store.getState().flags;
const idsOf = (items: { id: number }[]) => items.map(({ id }) => id);
const files = (folderId = 0) => idsOf(filesGenerator(folderId)(store.getState()));
const viewed = () => idsOf(recentlyViewedResourcesSelector(store.getState()));
const asked = async () =>
  (await platform.requests()).flatMap(({ path }) => (path.startsWith(FOLDERS) ? path.slice(FOLDERS.length) : []));
const isQuiet = () => until(() => Object.entries(flags()).every(([name, value]) => !value || !/LOADING/.test(name)));

async function load(request: Partial<Parameters<typeof fetchResources>[0]> = {}) {
  store.dispatch(fetchResources({ folderId: 0, ...request }));
  await isQuiet();
}

beforeEach(async () => {
  jest.spyOn(console, 'log').mockReturnValue();
  ({ store } = await startTestSession(folderSagas));
  store.dispatch(storeFrontUrl(platform.url));
});
afterEach(() => jest.restoreAllMocks());

test('the library comes page by page, with what was viewed last', async () => {
  await load();
  expect([foldersGenerator()(store.getState()).length, files().length, viewed()]).toEqual([6, 14, [5, 3]]);
  expect((await asked()).sort()).toEqual(['0?page=1', 'recently-viewed']);

  const [first] = filesGenerator()(store.getState());
  await load({ isLoadMore: true });
  await load({ isLoadMore: true });
  expect(files()).toHaveLength(42);
  // What is there already is not drawn anew.
  expect(filesGenerator()(store.getState())[0]).toBe(first);
  expect(hasLoadedAllGenerator(0)(store.getState())).toBe(true);
  expect(searchResultsStatsGenerator()(store.getState())).toEqual({ searchTerm: '', numberOfResults: 48 });
});

const page = (number: number, ids: number[]) =>
  storeResources(
    formatFolderPage(12, { data: ids.map((id) => ({ id, type: 'text', title: '' })), page: number, nbPages: 2 }),
  );

test('a next page is asked for with all filters, and holds nothing twice', async () => {
  store.dispatch(page(1, [1, 2]));
  const lastUpdate = { from: new Date(2024, 2, 1), to: '' };
  store.dispatch(storeSelectedFilters({ search: 'fire safety', types: ['video', 'document'], lastUpdate }));
  await load({ folderId: 12, isLoadMore: true });
  expect(await asked()).toEqual([
    '12?page=2&search=fire%20safety&createdAt[startDate]=2024-03-01&type[0]=video&type[1]=document',
  ]);

  store.dispatch(page(1, [1, 2]));
  store.dispatch(page(2, [2, 3]));
  expect([files(12), store.getState().resources.tree[12]?.numberOfFiles]).toEqual([[1, 2, 3], 4]);
});

test('eight resources are remembered as viewed', () => {
  const resource = { title: '', type: 'text', creationDate: '', userName: '', imageUrl: '' } as const;
  for (const id of [1, 2, 3, 4, 5, 6, 7, 8, 2, 9]) store.dispatch(viewResource(id, { id, ...resource }));
  expect(viewed()).toEqual([9, 2, 8, 7, 6, 5, 4, 3]);
});

test('an answer to an older filter is dropped, and a failure stays with its folder', async () => {
  await platform.addFault({ method: 'GET', path: `${FOLDERS}0`, delay: 100 });
  store.dispatch(fetchResources({ folderId: 0 }));
  store.dispatch(storeSelectedFilters({ search: 'fire' }));
  await isQuiet();
  expect(files()).toEqual([]);
  await load();
  expect(files()).toEqual([52]);

  await platform.addFault({ method: 'GET', path: `${FOLDERS}1`, status: 500 });
  await load({ folderId: 1 });
  expect(flags()).toMatchObject({
    FETCH_RESOURCES_ERROR: true,
    FETCH_RESOURCES_ERROR_0: false,
    FETCH_RESOURCES_ERROR_1: true,
  });
});

test('without a network nothing is asked for, and no loader shows', async () => {
  store.dispatch(storeConnectionState(false));
  store.dispatch(fetchResources({ folderId: 0 }));
  expect([await asked(), flags().FETCH_RESOURCES_LOADING]).toEqual([[], undefined]);
});

test('a link opens its folder above the library, unless the learner has gone elsewhere', async () => {
  const { navigationRef } = NavigationService;
  const showPage = (key: string) =>
    jest.spyOn(navigationRef, 'getRootState').mockReturnValue({
      index: 0,
      routes: [{ key, name: 'Home' }],
      key: '',
      routeNames: [],
      type: 'stack',
      stale: false,
    });
  const showTabAnew = jest.spyOn(NavigationService, 'showTabAnew').mockReturnValue();
  const replace = jest.spyOn(NavigationService, 'replace').mockReturnValue();
  const follow = async (folderId: number) => {
    showPage('home');
    await load({ folderId, fromDeepLink: true });
  };

  await follow(1);
  const [library, folder] = [
    expect.objectContaining({ name: 'Catalog' }),
    { name: 'ResourcesFolder', params: { folderId: 1 } },
  ];
  expect(showTabAnew).toHaveBeenCalledWith('CatalogStack', library, folder);

  await follow(99);
  expect(replace).toHaveBeenCalledWith('Error', expect.objectContaining({ title: expect.stringMatching('folder') }));

  showPage('home');
  store.dispatch(fetchResources({ folderId: 1, fromDeepLink: true }));
  showPage('exam');
  await isQuiet();
  expect([showTabAnew, replace].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});
