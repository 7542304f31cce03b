import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { clearStore } from '@/modules/authentication/actions';
import { startTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { downloadStep } from '@/modules/steps/actions';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { downloadFiles } from './actions';
import { mediaSagas } from './sagas';
import { downloadAndStoreFile, downloadAndStoreFiles, downloadAndStoreSubtitles } from './sharedDownloadSagas';
import type { FileToDownload, SubtitleTrack } from './types';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

let platform: Awaited<ReturnType<typeof startTestPlatform>>;
let session: TestSession;
let listFiles: ReturnType<typeof startMemoryFiles>;

/** Answers with the address itself. One that says "stall" never ends, "break" ends too early, and "hotel" is a web page. */
const isCut = jest.fn();
const server = createServer(({ url = '' }, response: ServerResponse) => {
  response.on('close', () => isCut(url));
  if (url.includes('hotel')) response.setHeader('Content-Type', 'text/html; charset=utf-8');
  if (!/stall|break/.test(url)) return response.end(url);
  response.setHeader('Content-Length', 100);
  response.write('half', () => url.includes('break') && response.destroy());
});
let host = '';

const request = jest.spyOn(files, 'download');
const media = () => session.store.getState().media;
const file = (name: string, more: Partial<FileToDownload> = {}): FileToDownload => ({
  remoteUri: `${host}/${name}`,
  fileName: 'text-7-a',
  ...more,
});

beforeAll(async () => {
  platform = await startTestPlatform();
  await new Promise<void>((resolve) => void server.listen(0, resolve));
  host = `http://localhost:${(server.address() as AddressInfo).port}`;
});
beforeEach(async () => {
  jest.clearAllMocks();
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  listFiles = startMemoryFiles();
  session = await startTestSession(mediaSagas);
});
afterAll(() => {
  server.close();
  server.closeAllConnections();
  return platform.close();
});

test('files are fetched with their query, recorded without it, and fetched again only by force', async () => {
  const list = [file('a.png?key=1'), file('b.png', { fileName: '' }), file('c.mov ', { fileName: 'text-7-c' })];
  const download = (force?: boolean) => session.run(() => downloadAndStoreFiles('images', 'step', list, force));
  expect(await download()).toBe(2);
  const first = media().images.step ?? {};
  expect(Object.keys(first)).toEqual(['a.png', 'c.mov'].map((name) => `http://localhost/${name}`));
  const [path = ''] = Object.values(first);
  expect(path).toMatch(/^images\/step\/text-7-a-\d{13}\.png$/);
  expect(await files.readText(FILE_SYSTEM_PATH + path)).toBe('/a.png?key=1');

  request.mockClear();
  expect(await download()).toBe(0);
  session.store.dispatch(downloadFiles('images', 'step', list));
  expect(request).not.toHaveBeenCalled();

  expect(await download(true)).toBe(2);
  const second = Object.values(media().images.step ?? {});
  expect(second).not.toContain(path);
  expect(listFiles().sort()).toEqual(second.sort());
});

test.each([
  ['of the address', 'a.mp4', {}, /-\d{13}\.mp4$/],
  ['of the caller', 'a', { extension: 'pdf' }, /-\d{13}\.pdf$/],
  ['in lower case', 'a.JPG', {}, /-\d{13}\.jpg$/],
  ['without one', 'v1.2/file', {}, /-\d{13}\.$/],
  ['that leads elsewhere', 'a', { fileName: '../../a', extension: 'x/../../b' }, /^videos\/step\/~2E~2E~2F[^/]*\.$/],
])('a name has the extension %s', async (_, address, details, expected) => {
  const store = () => downloadAndStoreFile('videos', 'step', file(address, details), true, 7);
  const path = await session.run(store);
  expect(path).toMatch(expected);
  expect([media().videos.step, listFiles()]).toEqual([{ 7: path }, [path]]);
});

test.each([
  ['breaks off', 'break.mp4'],
  ['brings the page of a hotel', 'hotel.mp4'],
])('nothing is left of a download that %s, and a former copy stays', async (_, name) => {
  const download = (address: string) =>
    session.run(() => downloadAndStoreFile('videos', 'step', file(address), true, 'film'));
  const former = await download('film.mp4');
  expect(await download(name)).toBeUndefined();
  expect([media().videos.step, listFiles()]).toEqual([{ film: former }, [former]]);
  expect(await download('hotel.html')).toMatch(/\.html$/);
});

test('a download ends with its session, and what it has written goes', async () => {
  const list = [file('a.png'), file('stall.png', { fileName: 'text-7-b' })];
  const outcome = session.run(() => downloadAndStoreFiles('images', 'step', list)).catch((error) => error);
  await until(() => listFiles().length === 2);
  session.store.dispatch(clearStore());
  expect(await outcome).toBe('cancelled');
  await until(() => listFiles().length === 0);
  await until(() => isCut.mock.calls.flat().includes('/stall.png'));
  expect(media().images).toEqual({});
});

test('a folder can be removed while a file is on its way into it', async () => {
  const outcome = session.run(() => downloadAndStoreFile('videos', 'step', file('stall.mp4')));
  await until(() => listFiles().length === 1);
  await files.remove(`${FILE_SYSTEM_PATH}videos`);
  expect([await outcome, listFiles()]).toEqual([undefined, []]);
});

test('subtitles lie in the folder of their step, whatever their labels say', async () => {
  const labels = ['English', 'Français / Québec', '../../9/English', '..', '.', ''];
  const tracks = labels.map((label, index) => ({ label, file: `${host}/${index}.vtt?key=1` }));
  const store = (list: SubtitleTrack[]) => session.run(() => downloadAndStoreSubtitles(7, 'step', list));
  const stored = () => media().subtitles.step?.[7] ?? [];
  await store(tracks);
  expect(stored().map(({ label }) => label)).toEqual(labels);
  expect(stored()[0]?.file).toBe('subtitles/step/7/English');
  for (const [index, { file: path = '' }] of stored().entries()) {
    expect(path).toMatch(/^subtitles\/step\/7\/[^/]+$/);
    expect(await files.readText(FILE_SYSTEM_PATH + path)).toBe(`/${index}.vtt?key=1`);
  }

  await store([...tracks.slice(0, 1), { label: 'Deutsch' }]);
  expect(stored()).toHaveLength(labels.length);
  await store(tracks.slice(1, 2));
  expect(listFiles()).toEqual(stored().map(({ file: path }) => path));
  expect(stored()).toHaveLength(1);
});

test('whoever takes something along asks the browser to keep it', () => {
  const persist = jest.spyOn(navigator.storage, 'persist');
  session.store.dispatch(downloadFiles('images', 'training', []));
  expect(persist).not.toHaveBeenCalled();
  session.store.dispatch(downloadStep(1, 2, 'text'));
  expect(persist).toHaveBeenCalledTimes(1);
});
