import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { TextReader, Uint8ArrayWriter, ZipWriter } from '@zip.js/zip.js';
import { all } from 'typed-redux-saga';
import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFile, storeSubtitles } from '@/modules/media/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { online } from '@/modules/offlineQueue/actions';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { storeOfflineData } from '@/modules/scorm/actions';
import { getPackageFolder } from '@/modules/scorm/packageFolder';
import { scormItemByPropsSelector } from '@/modules/scorm/selectors';
import { handleDeleteScorm, importScormZip } from '@/modules/scorm/sharedPackageSagas';
import { deliverProgress } from '@/modules/scorm/sharedSagas';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { staticServer } from '@/platform/staticServer';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createOutboxWorkflows } from '@/store/testStore';
import type { Fault } from '../../../../server/platform';
import { downloadStep, storeStepOffline } from '../actions';
import { stepDownloadStateSelector } from '../selectors/record';
import { downloadSagas, leftoverSagas } from './downloads';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

const [CRANES, HANDS, RADIO] = [171, 1711, 1712];
const DOWNLOAD_URL = `/api-mobile/training/scorm/download-url/${50_000 + HANDS}`;

const platform = prepareTestPlatform();
let session: TestSession;
let listFiles: ReturnType<typeof startMemoryFiles>;
let toast: jest.SpyInstance;
const servers: Server[] = [];

const dispatch: typeof session.store.dispatch = (action) => session.store.dispatch(action);
const stateOf = (stepId: number) => stepDownloadStateSelector(session.store.getState(), stepId);
const itemOf = (stepId: number) => scormItemByPropsSelector(session.store.getState(), { stepId });

async function download(stepId: number) {
  dispatch(downloadStep(CRANES, stepId, 'scorm', true));
  await until(() => stateOf(stepId) !== 'in_progress');
  return stateOf(stepId);
}

const readFirstPage = (stepId: number) => files.readText(`${getPackageFolder(stepId)}/index.html`);

/** An archive at an outside address. A broken one ends in the middle. */
async function serveArchive(names: string[], isBroken = false) {
  const writer = new ZipWriter(new Uint8ArrayWriter(), { useWebWorkers: false });
  for (const name of names) await writer.add(name, new TextReader('changed'));
  const archive = await writer.close();
  const server = createServer((_, response) => {
    response.setHeader('Content-Length', archive.length);
    if (!isBroken) return response.end(archive);
    response.write(archive.subarray(0, archive.length / 2), () => response.destroy());
  });
  await new Promise<void>((resolve) => void server.listen(0, resolve));
  servers.push(server);
  return `http://localhost:${(server.address() as AddressInfo).port}/`;
}

const failAt = (path: string, fault: Partial<Fault> = { status: 500 }) =>
  platform.addFault({ method: 'GET', path, ...fault });

const giveArchive = async (...archive: Parameters<typeof serveArchive>) =>
  failAt(DOWNLOAD_URL, { status: 200, body: JSON.stringify(await serveArchive(...archive)) });

beforeEach(async () => {
  listFiles = startMemoryFiles();
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  // Browsers find the hosts of companies by themselves.
  const { download: fetchFile } = files;
  jest.spyOn(files, 'download').mockImplementation((url, uri) => fetchFile(url.replace('//acme.', '//'), uri));
  jest.spyOn(staticServer, 'prepare').mockResolvedValue();
  toast = jest.spyOn(ToastsService, 'showError');
  session = await startTestSession([...(await createOutboxWorkflows()), ...downloadSagas]);
  dispatch(storeFrontUrl(platform.url));
  dispatch(storeProfile({ id: 7 }));
});
afterEach(() => {
  for (const server of servers.splice(0)) server.close();
  jest.restoreAllMocks();
});

test('a package comes with its files and the learner’s progress, and is opened for the platform', async () => {
  expect(await download(HANDS)).toBe('terminated');
  expect(listFiles()).toContain('scorm/1711/Gr%C3%B6%C3%9Fe%202.html');
  expect(listFiles().filter((path) => !path.startsWith('scorm/1711/'))).toEqual([]);
  expect(itemOf(HANDS)).toMatchObject({ userstepstateId: expect.any(Number), offlineData: {} });
  expect(staticServer.prepare).toHaveBeenCalledTimes(1);
  expect(toast).not.toHaveBeenCalled();
});

test.each<[string, () => Promise<void>]>([
  ['the platform does not say where it is', () => failAt(DOWNLOAD_URL)],
  ['it breaks off', () => giveArchive(['index.html'], true)],
  ['it leads out of its folder', () => giveArchive(['index.html', '..\\1712\\index.html'])],
  ['the progress stays unknown', () => failAt(`/mw/scormdatas/getFromIdstep/${HANDS}`)],
])('a package is not there when %s, and one from before stays', async (_, breakDown) => {
  await breakDown();
  expect(await download(HANDS)).toBeUndefined();
  expect([listFiles(), itemOf(HANDS)]).toEqual([[], undefined]);
  expect(toast).toHaveBeenCalledWith('Something went wrong when downloading the step, try again later');

  expect(await download(HANDS)).toBe('terminated');
  const before = [listFiles(), itemOf(HANDS)];
  await breakDown();
  expect(await download(HANDS)).toBe('terminated');
  expect(toast).toHaveBeenCalledTimes(2);
  expect([listFiles(), itemOf(HANDS)]).toEqual(before);
});

test('an archive that leads out changes no other package, and does not stay', async () => {
  await download(HANDS);
  await download(RADIO);
  const before = listFiles();
  const url = await serveArchive(['index.html', '../1712/index.html']);
  expect(await session.run(() => importScormZip(HANDS, url))).toBe(false);
  expect(listFiles()).toEqual(before);
  for (const stepId of [HANDS, RADIO]) expect(await readFirstPage(stepId)).not.toBe('changed');

  const newer = await serveArchive(['index.html']);
  expect(await session.run(() => importScormZip(HANDS, newer))).toBe(getPackageFolder(HANDS));
  expect(await readFirstPage(HANDS)).toBe('changed');
  expect(listFiles().filter((path) => path.startsWith('scorm/1711'))).toEqual(['scorm/1711/index.html']);
});

const PROGRESS = { 'cmi.core.lesson_location': 'page-2.html' };

test('a newer package waits until the progress in the former one has arrived', async () => {
  await download(HANDS);
  const { userstepstateId } = itemOf(HANDS) ?? {};
  dispatch(storeOfflineData(HANDS, PROGRESS));
  const sync = { method: 'POST', path: `/mw/scormitems/syncFromMobile/${userstepstateId}` };
  await platform.addFault({ ...sync, times: 9, drop: 'before' });
  expect(await download(HANDS)).toBe('terminated');
  expect(toast).toHaveBeenCalledTimes(1);
  expect(itemOf(HANDS)?.offlineData).toEqual(PROGRESS);
});

test('progress that the platform refuses does not hold up a newer package', async () => {
  const success = jest.spyOn(ToastsService, 'showSuccess');
  await download(HANDS);
  dispatch(storeOfflineData(HANDS, PROGRESS));
  const path = `/mw/scormitems/syncFromMobile/${itemOf(HANDS)?.userstepstateId}`;
  const body = { success: false, error_message: 'uss_not_found' };
  await platform.addFault({ method: 'POST', path, status: 200, body });
  dispatch(downloadStep(CRANES, HANDS, 'scorm', true));
  await until(() => success.mock.calls.length === 2);
  expect([stateOf(HANDS), itemOf(HANDS)?.offlineData]).toEqual(['terminated', {}]);

  dispatch(storeOfflineData(HANDS, PROGRESS));
  await platform.addFault({ method: 'POST', path, status: 200, body });
  expect(await session.run(() => deliverProgress(HANDS))).toBe('refused');
  expect([stateOf(HANDS), listFiles()]).toEqual([undefined, []]);
  await until(() => toast.mock.calls.length === 2);
  expect(toast).toHaveBeenLastCalledWith('Hand signals: Something went wrong, please try again later');
});

test('a package can be deleted when its folder is missing, and its progress still arrives', async () => {
  await download(HANDS);
  await files.remove(getPackageFolder(HANDS));
  dispatch(storeOfflineData(HANDS, PROGRESS));
  dispatch(storeConnectionState(false));
  const onDeleted = jest.fn();
  await session.run(() => handleDeleteScorm(HANDS, onDeleted));
  expect([onDeleted.mock.calls.length, stateOf(HANDS), itemOf(HANDS)]).toEqual([1, undefined, undefined]);

  dispatch(storeConnectionState(true));
  dispatch(online());
  const isSync = ({ path }: { path: string }) => path.includes('/syncFromMobile/');
  await until(() => ownRecordsSelector(session.store.getState()).length === 0);
  const sync = (await platform.requests()).find(isSync);
  expect(sync?.body).toMatchObject({ 'offlineData[cmi.core.lesson_location]': 'page-2.html' });
});

test('what a download has left when the app ended goes with the next start', async () => {
  await files.makeFolder(`${getPackageFolder(HANDS)}.new`);
  await files.writeText(`${getPackageFolder(HANDS)}.new/half.zip`, 'PK');
  const [film, track] = ['videos/step/film-1712-1.mp4', 'subtitles/step/1712/Fran~C3~A7ais'];
  for (const path of [film, track, 'videos/step/film-1711-2.mp4.part', 'documents/7001-3.pdf']) {
    await files.writeText(FILE_SYSTEM_PATH + path, '');
  }
  dispatch(storeFile('videos', 'step', 'https://acme.example/film', film));
  dispatch(storeSubtitles('step', RADIO, [{ label: 'Français', file: track }]));
  dispatch(storeStepOffline(HANDS, 'in_progress'));
  await session.run(function* start() {
    yield* all(leftoverSagas);
  });
  expect(listFiles()).toEqual([film, track]);
});
