import { clearStore, storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { createFlagSelector } from '@/modules/flags/selectors';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { addPickedFile } from '@/platform/files/pickedFiles';
import * as http from '@/platform/http';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { cancelUploadTempMedia } from './actions';
import { MediaFileType } from './constants';
import { uploadAllFiles } from './sharedSagas';
import type { FileKind, UploadFile, UploadOptions, UploadProgress, UploadResult } from './types';

const FILES = '/api-mobile/files/filepond';
const PART = { method: 'PATCH', path: `${FILES}/chunks` };

const WENT_WRONG = 'Something went wrong, please try again later';
const NETWORK_ISSUE = 'A network issue occured while uploading a file. Try again later.';

const platform = prepareTestPlatform();
let session: TestSession;
let showError: jest.SpyInstance;

beforeEach(async () => {
  session = await startTestSession();
  session.store.dispatch(storeFrontUrl(platform.url));
  showError = jest.spyOn(ToastsService, 'showError');
  jest.spyOn(console, 'log').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

function pick(fileName: string, content: BlobPart = 'a', type: FileKind = 'document'): UploadFile {
  return { uri: addPickedFile(new File([content], fileName)), fileName, type };
}

/** Gives the results once all files have ended. */
async function upload(files: UploadFile[], options?: UploadOptions, folder: MediaFileType = MediaFileType.Exam) {
  const results: UploadResult[] = [];
  await session.run(() => uploadAllFiles(files, folder, results, options));
  return results;
}

const cancel = (fileName: string) => session.store.dispatch(cancelUploadTempMedia(fileName));
const progressSelector = createFlagSelector<Record<string, UploadProgress>>('FILE_UPLOAD_LOADING');
const progress = () => progressSelector(session.store.getState());
const toasts = () => showError.mock.calls.map(([text]) => text);

/** What was created on the platform and closed there, in this order. */
async function listFiles(): Promise<string[]> {
  const requests = (await platform.requests()).filter(
    ({ method, path }) => method === 'POST' && path.startsWith(FILES),
  );
  return requests.map(
    ({ path, body }) => (path === FILES ? '+' : '-') + (path.split('filename=')[1] ?? Object(body).filename),
  );
}

test.each([
  ['film', 'video', 17_000_000, ['0', '8000000', '16000000'], [0, 20, 60, 80, 100]],
  ['picture', 'image', 5_000_000, ['0'], [0, 33, 100]],
  ['document', 'document', 0, [], [0, 50]],
] as const)('a %s goes up in parts, byte for byte', async (name, type, size, offsets, percentages) => {
  const content = new Uint8Array(size).map((_, index) => index % 251);
  const shown: unknown[] = [];
  session.store.subscribe(() => {
    const { percentage } = progress()?.[name] ?? {};
    if (percentage !== undefined && percentage !== shown.at(-1)) shown.push(percentage);
  });

  const [result] = await upload([pick(name, content, type)]);
  expect(result).toMatchObject({ fileName: name, type, status: true });
  expect(shown).toEqual(percentages);
  expect(progress()).toEqual({});

  const parts = (await platform.requests()).filter(({ method }) => method === 'PATCH').map(({ headers }) => headers);
  expect(parts.map((headers) => headers['upload-offset'])).toEqual(offsets);
  for (const headers of parts) expect(headers).toMatchObject({ 'upload-length': String(size), 'upload-name': name });

  const stored = await fetch(platform.url + new URL(result?.url ?? '').pathname);
  expect(Buffer.from(await stored.arrayBuffer()).equals(content)).toBe(true);
});

test('a part has as long as a line of 40 KB/s needs for it', async () => {
  const call = jest.spyOn(http, 'fetchWithTimeout');
  await upload([pick('film', new Uint8Array(9_000_000), 'video')]);
  const limits = call.mock.calls.flatMap(([, options]) => (options?.method === 'PATCH' ? Number(options.timeout) : []));
  expect(limits).toHaveLength(2);
  for (const [index, bytes] of [8_000_000, 1_000_000].entries()) expect(limits[index]).toBeGreaterThan(bytes / 40);
});

test('two files go up at a time, without those that are taken away, whatever else is sent', async () => {
  await platform.addFault({ ...PART, times: 2, delay: 300 });
  const uploaded = upload(['1', '2', '3', '4', '5'].map((name) => pick(name)));
  await until(async () => (await listFiles()).length === 2);
  cancel('4');
  cancel('1');
  expect(await upload([])).toEqual([]);

  const results = await uploaded;
  expect(results.map(({ fileName, status }) => `${fileName} ${status}`).sort()).toEqual([
    '1 false',
    '2 true',
    '3 true',
    '5 true',
  ]);
  expect(await listFiles()).toEqual(expect.not.arrayContaining(['+4', '-1']));
  let open = 0;
  for (const line of await listFiles()) {
    // The first one was given up, and never closed.
    if (line !== '+1') open += line.startsWith('+') ? 1 : -1;
    expect(open).toBeLessThanOrEqual(2);
  }
  expect([progress(), toasts()]).toEqual([{}, []]);
});

test('a failure can be tried again three times, and ends nothing else', async () => {
  const file = pick('a');
  for (const failures of [1, 2, 3, 4]) {
    session.store.dispatch(storeConnectionState(failures !== 2));
    await platform.addFault({ ...PART, drop: 'before' });
    expect(await upload([file])).toEqual([{ ...file, isRetry: true }]);
    const isRetry = failures < 4;
    expect(progress().a).toEqual({ value: true, isRetry, hasError: !isRetry, numRetries: failures });
  }
  expect(toasts()).toEqual([WENT_WRONG, NETWORK_ISSUE, WENT_WRONG, WENT_WRONG]);

  const gone = { ...file, uri: 'blob:gone', fileName: 'gone' };
  expect(await upload([gone, file])).toMatchObject([
    { fileName: 'gone', isRetry: true },
    { fileName: 'a', status: true },
  ]);
});

test('what the platform refuses ends as if it was cancelled, and is told once', async () => {
  await platform.addFault({ ...PART, times: 2, status: 200, body: '' });
  expect(await upload([pick('a'), pick('b')], { displayToastTop: true })).toEqual([
    { fileName: 'a', status: false },
    { fileName: 'b', status: false },
  ]);
  expect(showError.mock.calls).toEqual([[WENT_WRONG, undefined, true]]);
  expect(progress()).toEqual({});
});

test.each([
  [MediaFileType.Exam, { isToSendAll: true }, {}, { fileType: 'steps/exams/files' }],
  [MediaFileType.Community, {}, { isStaticFile: true }, { fileType: 'editor', isStaticFile: true }],
])('a file for %s becomes a lasting one at once', async (folder, options, fields, sent) => {
  const [result] = await upload([{ ...pick('a'), name: 'A', ...fields }], options, folder);
  expect(result).toMatchObject({ fileName: 'a', name: 'A', fileId: expect.any(Number), status: true });
  expect((await platform.requests()).at(-1)?.body).toEqual({ fileUrl: expect.any(String), fileName: 'a', ...sent });
});

test('a logout ends all uploads without a word', async () => {
  await platform.addFault({ ...PART, times: 2, delay: 300 });
  const uploaded = expect(upload(['1', '2', '3'].map((name) => pick(name)))).rejects.toBe('cancelled');
  await until(async () => (await listFiles()).length === 2);
  session.store.dispatch(clearStore());
  await uploaded;
  await createTimeout(400);
  expect([(await listFiles()).length, toasts()]).toEqual([2, []]);
});
