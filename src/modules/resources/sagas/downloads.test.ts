import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFile } from '@/modules/media/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeStepOffline } from '@/modules/steps/actions';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import * as remoteFiles from '@/platform/remoteFiles';
import { AnalyticsService } from '@/services/AnalyticsService';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';
import {
  checkDownloadResources,
  deleteDownloadedResources,
  downloadResourceFile,
  removeDownloadedResources,
  storeOfflineResource,
} from '../actions';
import { offlineListItemsSelector } from '../selectors';
import { copySagas } from './copies';
import { downloadSagas } from './downloads';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));
jest.mock('@/platform/remoteFiles', () => ({ __esModule: true }));
jest.mock('@/services/toasts/delayToast', () => ({ *delayToast() {} }));

const DOWNLOAD = '/api-mobile/resources/download/';

const platform = prepareTestPlatform();
let store: TestSession['store'];
let listFiles: ReturnType<typeof startMemoryFiles>;
let toasts: string[];

const kept = () => offlineListItemsSelector(store.getState());
const flags = () => store.getState().flags;

/** On the device, with a file. */
async function keep(...ids: number[]) {
  await files.makeFolder(`${FILE_SYSTEM_PATH}videos/resources`);
  for (const id of ids) {
    const path = `videos/resources/${id}-a-1.mp4`;
    await files.writeText(FILE_SYSTEM_PATH + path, 'film');
    store.dispatch(storeFile('videos', 'resources', `film ${id}`, path));
    const content = { id, resourceType: 'video', url: '', type: 'upload', allowdownload: 1, systemUri: path } as const;
    const record = { id, title: `Film ${id}`, type: 'video', creationDate: '', userName: '', imageUrl: '' } as const;
    store.dispatch(storeOfflineResource(id, { ...record, content }));
  }
}

beforeEach(async () => {
  listFiles = startMemoryFiles();
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  toasts = [];
  for (const name of ['showError', 'showSuccess', 'showInfo'] as const)
    jest.spyOn(ToastsService, name).mockImplementation((text) => void toasts.push(text));
  ({ store } = await startTestSession([...copySagas, ...downloadSagas]));
  store.dispatch(storeFrontUrl(platform.url));
});
afterEach(() => {
  jest.restoreAllMocks();
  Object.assign(remoteFiles, { saveRemoteFile: undefined });
});

test('what the platform has withdrawn is not offered any more, and titles follow it', async () => {
  await keep(1, 2, 99);
  const check = async (...ids: number[]) => {
    store.dispatch(checkDownloadResources(ids));
    await keep(3);
    await until(() => flags().CHECK_DOWNLOADED_RESOURCES_LOADING === false);
    return kept().map(({ title, isAccessible }) => `${title} ${isAccessible}`);
  };
  // The third one came while the platform was asked.
  expect(await check(1, 2, 99)).toEqual(['Evacuation plan true', 'Alarm drill true', 'Film 3 true', 'Film 99 false']);
  expect((await platform.requests()).at(-1)?.path).toMatch(
    /ids\?resourcesIds\[\]=1&resourcesIds\[\]=2&resourcesIds\[\]=99$/,
  );

  await platform.addFault({
    method: 'GET',
    path: '/api-mobile/resources/available-resources-ids',
    times: 1,
    status: 500,
  });
  expect(await check(1, 2)).toHaveLength(4);
  expect([flags().CHECK_DOWNLOADED_RESOURCES_ERROR, toasts]).toEqual([true, []]);
});

test.each([
  ['all', [], 2, '2 resources have been deleted'],
  ['one', [1], 1, 'Something went wrong when deleting 1 resource'],
  ['none', [1, 2], 0, 'Something went wrong when deleting resources, try again later'],
])('of two chosen resources %s can be deleted', async (_, locked: number[], deleteResources, told) => {
  await keep(1, 2);
  const { remove } = files;
  jest.spyOn(files, 'remove').mockImplementation(async (uri) => {
    if (locked.some((id) => uri.includes(`/${id}-`))) throw new Error('It is in use');
    return remove(uri);
  });
  const logEvent = jest.spyOn(AnalyticsService, 'logEvent');
  store.dispatch(deleteDownloadedResources(kept()));
  expect(flags().DELETE_OFFLINE_RESOURCES_LOADING).toBe(true);
  await until(() => flags().DELETE_OFFLINE_RESOURCES_LOADING === false);
  expect(kept().map(({ id }) => id)).toEqual(locked);
  expect(listFiles()).toHaveLength(locked.length);
  expect(toasts).toEqual([expect.stringContaining('are being deleted'), told]);
  expect(logEvent).toHaveBeenCalledWith('DownloadedResourceRemoved', { origin: 'MyDownloads', deleteResources });
});

test('all kept resources go at once, and steps stay', async () => {
  await keep(1, 2);
  const step = 'videos/step/video-7-1.mp4';
  await files.makeFolder(`${FILE_SYSTEM_PATH}videos/step`);
  await files.writeText(FILE_SYSTEM_PATH + step, 'film');
  store.dispatch(storeFile('videos', 'step', 'film 7', step));
  store.dispatch(storeStepOffline(7, 'terminated'));

  store.dispatch(removeDownloadedResources());
  await until(() => toasts.length > 0);
  expect([toasts, kept(), listFiles()]).toEqual([['Downloaded resources have been removed'], [], [step]]);
  expect(store.getState()).toMatchObject({
    media: { videos: { resources: {}, step: { 'film 7': step } } },
    steps: { items: { 7: { downloadState: 'terminated' } } },
  });
});

test('a browser saves the file under the title of the resource, with a new token if need be', async () => {
  const saved: string[] = [];
  const saveRemoteFile = async (address: string, name: string) => {
    const { status } = await fetch(address);
    saved.push(`${name} ${status}`);
    return status;
  };
  Object.assign(remoteFiles, { saveRemoteFile });
  await platform.addFault({ method: 'GET', path: `${DOWNLOAD}1`, times: 1, status: 401 });
  store.dispatch(downloadResourceFile(1));
  await until(() => saved.length === 2);
  store.dispatch(downloadResourceFile(3));
  await until(() => saved.length === 3);
  // The platform gives nothing of it.
  store.dispatch(downloadResourceFile(4));
  await until(() => toasts.length > 0);
  expect(saved).toEqual([
    'Evacuation plan.pdf 401',
    'Evacuation plan.pdf 200',
    'House rules.html 200',
    'Canteen.html 404',
  ]);
  expect(toasts).toEqual(['Something went wrong when downloading the resource, try again later']);
});

test('a device hands over an address with a new token', async () => {
  const open = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue();
  const openFile = async () => {
    open.mockClear();
    store.dispatch(downloadResourceFile(1));
    await until(() => open.mock.calls.length > 0);
    return String(open.mock.calls[0]?.[0]);
  };
  const addresses = [await openFile(), await openFile()];
  expect(new Set(addresses).size).toBe(2);
  expect(await Promise.all(addresses.map(async (address) => (await fetch(address)).status))).toEqual([200, 200]);

  store.dispatch(storeConnectionState(false));
  store.dispatch(downloadResourceFile(1));
  expect([open.mock.calls.length, toasts]).toEqual([1, []]);
});
