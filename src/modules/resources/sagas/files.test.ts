import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { ToastsService } from '@/services/toasts/ToastsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { fetchResourceMigrated, openFile, pressResourceFile } from '../actions';
import { currentResourceSelector } from '../selectors';
import type { ResourceListItem } from '../types';
import { fileSagas } from './files';

const DRILL: ResourceListItem = {
  id: 2,
  title: 'Alarm drill',
  type: 'video',
  creationDate: '',
  userName: '',
  imageUrl: '',
};
const CONTENT = '/api-mobile/resources/content/';

const platform = prepareTestPlatform();
let store: TestSession['store'];
let push: jest.SpyInstance;
let navigate: jest.SpyInstance;
let toast: jest.SpyInstance;

const flagsOf = (id: number) => {
  const { [`FETCH_RESOURCE_${id}_LOADING`]: isLoading, [`FETCH_RESOURCE_${id}_ERROR`]: isError } =
    store.getState().flags;
  return [isLoading, isError];
};
const contentOf = (id: number) => currentResourceSelector(store.getState(), id);
const showPage = (key: string) =>
  jest.spyOn(NavigationService.navigationRef, 'getRootState').mockReturnValue({
    index: 0,
    routes: [{ key, name: 'Home' }],
    key: '',
    routeNames: [],
    type: 'stack',
    stale: false,
  });

async function fetchResource(id: number, fromDeepLink = false) {
  store.dispatch(fetchResourceMigrated(id, fromDeepLink));
  await until(() => flagsOf(id)[0] === false);
}

beforeEach(async () => {
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  push = jest.spyOn(NavigationService, 'push').mockReturnValue();
  navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  toast = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  showPage('home');
  ({ store } = await startTestSession(fileSagas));
  store.dispatch(storeFrontUrl(platform.url));
});
afterEach(() => jest.restoreAllMocks());

test('a press opens the page with its loader, which falls also when the network goes meanwhile', async () => {
  const kept = { ...DRILL, content: { id: 2, resourceType: 'text', content: '<p>' } };
  const press = pressResourceFile(2, 'video', 'Alarm drill', kept);
  store.dispatch(press);
  // Not with the text, which the analytics would hear.
  expect(push).toHaveBeenCalledWith('ResourcesFile', { id: 2, type: 'video', title: 'Alarm drill', resource: DRILL });
  expect(flagsOf(2)).toEqual([true, undefined]);

  store.dispatch(storeConnectionState(false));
  await fetchResource(2);
  store.dispatch(press);
  expect([push.mock.calls.length, flagsOf(2), contentOf(2)]).toEqual([2, [false, undefined], null]);
  expect((await platform.requests()).some(({ path }) => path.startsWith(CONTENT))).toBe(false);
});

test('the content is that of the resource which was asked for', async () => {
  await fetchResource(2);
  expect(contentOf(2)).toMatchObject({ id: 2, resourceType: 'video', allowdownload: 1, extension: 'mp4' });
  expect([flagsOf(2), contentOf(1)]).toEqual([[false, false], null]);

  await fetchResource(99);
  expect([flagsOf(99), contentOf(2)?.id]).toEqual([[false, true], 2]);
  expect(toast).toHaveBeenCalledWith('Something went wrong, please try again later');
});

test('a link opens its resource or says why not, as long as the learner waits for it', async () => {
  await fetchResource(3, true);
  expect(push.mock.calls).toEqual([['ResourcesFile', { id: 3, type: 'text' }]]);
  await fetchResource(99, true);
  expect(navigate.mock.calls).toEqual([['Error', expect.objectContaining({ title: 'error_page.no_resource.title' })]]);

  for (const id of [3, 99]) {
    showPage('home');
    await platform.addFault({ method: 'GET', path: `${CONTENT}${id}`, times: 1, delay: 50 });
    const fetched = fetchResource(id, true);
    showPage('exam');
    await fetched;
  }
  expect([push, navigate, toast].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 0]);
});

test('an open page is viewed once, here and on the platform', async () => {
  store.dispatch(openFile(2, DRILL));
  expect(store.getState().resources.recentlyViewed).toMatchObject({
    list: [2],
    items: { 2: { title: 'Alarm drill' } },
  });
  const views = async () =>
    (await platform.requests()).filter(({ method, path }) => method === 'POST' && /add/.test(path));
  await until(async () => (await views()).length > 0);
  expect(await views()).toMatchObject([
    { path: '/api-mobile/resources/add/data/2', body: { name: 'view', provider: 'Mobile App' } },
  ]);
});
