/*
 * Runs the sagas for documents against a test platform and files held in memory, and compares
 * three things: the entry in the store, the list of files and the state of the step. `takeAlong`
 * fetches a document for use without a network, while `press` asks for the original as a learner
 * does and waits for the step's mark to go. Each test starts with a new session and new files, but
 * the mocked modules are shared, so their calls are cleared in between.
 */
import { Alert } from 'react-native';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFile } from '@/modules/media/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeSteps } from '@/modules/steps/actions';
import { stepSelector } from '@/modules/steps/selectors/record';
import type { StepRecord } from '@/modules/steps/types';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { openFile } from '@/platform/fileViewer';
import { launchRecord } from '@/platform/launch';
import * as platformLibrary from '@/platform/mediaLibrary';
import { permissions } from '@/platform/permissions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { downloadOriginalDocument, removeAllDocuments } from './actions';
import { BoxHelper } from './BoxHelper';
import { documentsSagas } from './sagas';
import { documentSelector, originalFileSelector } from './selectors';
import { downloadAndStoreDocumentForOfflineView, handleDeleteDocument } from './sharedSagas';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));
// Without a library, files go to `openFile`. The property is named although it is undefined, since
// `jest.replaceProperty` refuses one that does not exist.
jest.mock('@/platform/mediaLibrary', () => ({ __esModule: true, mediaLibrary: undefined }));
jest.mock('@/platform/fileViewer', () => ({ openFile: jest.fn(async () => undefined) }));

const KEY = 'demo-box-key';
const HANDBOOK = 7001;
const STEP = 1603;
/** Its document lies behind a link. */
const TICKET = 1604;

const platform = prepareTestPlatform();
let session: TestSession;
let listFiles: ReturnType<typeof startMemoryFiles>;
let toast: jest.SpyInstance;

const getState = () => session.store.getState();
/**
 * The empty object lets a test read fields of a document that is not stored, and compare a removed
 * one with {}.
 */
const entry = () => documentSelector(getState(), HANDBOOK) ?? {};

/** As it came when the step was opened. */
const storeLink = (path: string) =>
  session.store.dispatch(
    storeSteps({ [TICKET]: { content: { stepType: 'document', tempLink: platform.url + path } } as StepRecord }),
  );

/** As a step does that is taken along. */
async function takeAlong(allowDownload = true) {
  const info = await BoxHelper.getFileInfo(KEY, HANDBOOK);
  const file = info && BoxHelper.getOfflineFileToDownload(info);
  if (!file) throw new Error('There is nothing to keep');
  const { fileType, fileUrl, fileExtension, originalFileUrl, originalFileExtension } = file;
  const original = [allowDownload, originalFileUrl, originalFileExtension] as const;
  return session.run(() =>
    downloadAndStoreDocumentForOfflineView(HANDBOOK, fileType, fileUrl, fileExtension, ...original),
  );
}

async function press(box: number | string, stepId = STEP) {
  session.store.dispatch(downloadOriginalDocument(box, stepId));
  // The mark has to be there as soon as the action is dispatched. Otherwise the wait below would
  // end at once, before the download had begun.
  expect(stepSelector(getState(), stepId)?.isDocumentDownloading).toBe(true);
  await until(() => !stepSelector(getState(), stepId)?.isDocumentDownloading);
}

const failAt = (path: string) => platform.addFault({ method: 'GET', path, status: 500 });

beforeAll(() => {
  Object.assign(launchRecord.build, { BOX_TOKEN: KEY });
});
beforeEach(async () => {
  // `openFile` comes from a module mock that outlives a single test, so calls left from the one
  // before would spoil the counts.
  jest.clearAllMocks();
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  toast = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  listFiles = startMemoryFiles();
  session = await startTestSession(documentsSagas);
});
afterEach(() => jest.restoreAllMocks());

test('a document comes with its original, and newer copies take the place of both', async () => {
  const path = await takeAlong();
  expect(path).toMatch(/^documents\/7001-\d{13}\.pdf$/);
  expect(entry()).toEqual({
    fileType: 'document',
    fileUri: path,
    originalFileUri: expect.stringMatching(/^documents\/7001-\d{13}\.docx$/),
  });

  // This fault serves a single request: the next attempt fails and leaves the former copy and its
  // original in place, and the one after it succeeds.
  await failAt(`/box/content/${HANDBOOK}/handbook.pdf`);
  expect(await takeAlong()).toBeUndefined();
  expect(entry().fileUri).toBe(path);
  expect(listFiles()).toHaveLength(2);

  await takeAlong(false);
  // `toEqual` passes over undefined fields, so this also demands that the former original has left
  // the entry. The list below shows that both former files are gone.
  expect(entry()).toEqual({ fileType: 'document', fileUri: expect.not.stringContaining(String(path)) });
  expect(listFiles()).toEqual([entry().fileUri]);
});

test('the original is handed over, and the copy that can be read stays', async () => {
  const path = await takeAlong();
  const { originalFileUri: former } = entry();
  await press(HANDBOOK);
  expect(entry()).toMatchObject({ fileType: 'document', fileUri: path });
  expect(entry().originalFileUri).not.toBe(former);
  // Sorted on both sides, as the order of the list is of no interest here.
  expect(listFiles().sort()).toEqual([path, entry().originalFileUri].sort());
  expect(openFile).toHaveBeenCalledWith(originalFileSelector(getState(), HANDBOOK), { suggestsApps: true });

  // Without a connection the stored original is opened, which makes the second call. Once the
  // documents are removed there is nothing left to open, and the message is all that the learner
  // gets.
  session.store.dispatch(storeConnectionState(false));
  await press(HANDBOOK);
  expect(openFile).toHaveBeenCalledTimes(2);
  session.store.dispatch(removeAllDocuments());
  await press(HANDBOOK);
  expect(openFile).toHaveBeenCalledTimes(2);
  expect(toast.mock.calls).toEqual([['No internet connection']]);
});

test.each([
  ['handbook.docx', undefined],
  ['handbook.PDF', 'terminated'],
])('without another copy, %s alone makes the step %s', async (name, downloadState) => {
  const extension = name.split('.').at(-1);
  const answer = {
    extension,
    authenticated_download_url: `${platform.url}/box/content/${HANDBOOK}/${name.toLowerCase()}`,
  };
  // Names no other copies, so only the original can be fetched. It is served twice, once for each
  // round below.
  await platform.addFault({ method: 'GET', path: `/box/2.0/files/${HANDBOOK}`, times: 2, status: 200, body: answer });
  // The second round shows that a new original replaces the former one instead of lying beside it.
  for (const _ of ['first', 'second']) {
    await press(HANDBOOK);
    expect(listFiles()).toEqual([entry().originalFileUri]);
    // For 'docx' the state is undefined, and so must `fileUri` be: the original can be handed over
    // but not shown in the app. For 'PDF' the original serves as the readable copy too.
    expect(entry().fileUri).toBe(downloadState && entry().originalFileUri);
    expect(stepSelector(getState(), STEP)?.downloadState).toBe(downloadState);
  }
  expect(openFile).toHaveBeenCalledTimes(2);
});

test('a picture behind a link is fetched once, and belongs to its step', async () => {
  storeLink('/pictures/acme/metro-ticket.png?key=1');
  // The address in the action is outdated while the step's `tempLink` works, and the press has to
  // end with the picture all the same.
  await press('https://acme.example/older', TICKET);
  const [path = ''] = listFiles();
  // The name carries the id of the step, 1604, since a file behind a link has no id in the
  // document store.
  expect(path).toMatch(/^documents\/step\/image-1604-\d{13}\.png$/);
  expect(openFile).toHaveBeenLastCalledWith(FILE_SYSTEM_PATH + path, expect.anything());
  expect(stepSelector(getState(), TICKET)?.downloadState).toBe('terminated');

  // The step now offers its copy, whose address is one of a web page as well.
  await press(FILE_SYSTEM_PATH + path, TICKET);
  // Opened a second time, yet the list still holds the same single path, so the stored copy was
  // used.
  expect(openFile).toHaveBeenCalledTimes(2);
  expect(listFiles()).toEqual([path]);
});

test('a link that has run out is renewed, as long as the platform has one', async () => {
  // Taken before the spy goes in. Read later, it would be the spy itself, which would then call
  // itself without end.
  const { download } = files;
  // Browsers find the hosts of companies by themselves.
  jest.spyOn(files, 'download').mockImplementation((url, uri) => download(url.replace('//acme.', '//'), uri));
  storeLink('/demo/file?key=old');
  // The old link fails, and so does the request for a new one. That leaves no file and one
  // message; the second press finds the fault used up and gets its new link.
  await platform.addFault({ method: 'GET', path: `/mw/step_document/${TICKET}`, status: 500 });
  await press('https://acme.example/older', TICKET);
  expect([listFiles(), toast.mock.calls.length]).toEqual([[], 1]);

  await press('https://acme.example/older', TICKET);
  expect(listFiles()).toEqual([expect.stringMatching(/^documents\/step\/image-1604-\d{13}\.png$/)]);
  expect(openFile).toHaveBeenCalledTimes(1);
  expect(toast).toHaveBeenCalledTimes(1);
});

test.each([
  [true, [['The document has been downloaded']], []],
  [false, [], [['Something went wrong, please try again later']]],
])(
  'where files go into the library, a picture does if the learner allows it: %p',
  async (isAllowed, successes, errors) => {
    const save = jest.fn(async () => undefined);
    // The whole module is imported under one name so that this property can be exchanged for a
    // single test.
    const library = jest.replaceProperty(platformLibrary, 'mediaLibrary', { save });
    jest.spyOn(permissions, 'check').mockResolvedValue(isAllowed ? 'granted' : 'blocked');
    const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
    const success = jest.spyOn(ToastsService, 'showSuccess').mockReturnValue();
    storeLink('/pictures/acme/metro-ticket.png');
    await press('https://acme.example/older', TICKET);
    // The mark of the step may go before the message appears, so the test waits for either
    // outcome: the success or the alert about the permission.
    await until(() => success.mock.calls.length + alert.mock.calls.length > 0);
    expect([success.mock.calls, toast.mock.calls]).toEqual([successes, errors]);
    expect(save).toHaveBeenCalledTimes(isAllowed ? 1 : 0);

    // It takes no documents.
    await press(HANDBOOK);
    // With the permission, the handbook is opened rather than saved. Without it, nothing is opened
    // at all.
    expect(openFile).toHaveBeenCalledTimes(isAllowed ? 1 : 0);
    library.restore();
  },
);

test('a newer wish ends the one before, with its mark and its file', async () => {
  // The delay keeps the first download under way while the second wish arrives.
  await platform.addFault({ method: 'GET', path: `/box/content/${HANDBOOK}/handbook.docx`, delay: 500 });
  const download = jest.spyOn(files, 'download');
  session.store.dispatch(downloadOriginalDocument(HANDBOOK, STEP));
  // The download has to have begun, or there would be nothing to abort and no first result to look
  // at below.
  await until(() => download.mock.calls.length === 1);
  expect(stepSelector(getState(), STEP)?.isDocumentDownloading).toBe(true);
  // Only the store learns of this path, and no file is written. The empty list at the end
  // therefore speaks for the aborted download alone.
  session.store.dispatch(storeFile('documents', 'step', '12', 'documents/step/document-12-1.pdf'));
  await press('', 12);
  expect(stepSelector(getState(), STEP)?.isDocumentDownloading).toBe(false);
  // The download itself must be aborted; ending the saga alone would let the file arrive later.
  await expect(download.mock.results[0]?.value).rejects.toThrow('aborted');
  expect(openFile).toHaveBeenCalledTimes(1);
  expect([entry(), listFiles()]).toEqual([{}, []]);
});

test.each<[string, unknown, number]>([
  ['tells nothing', new Error('No app associated with this mime type'), 0],
  ['is told', new Error('The file is broken'), 1],
])('a file that cannot be opened %s', async (_, error, times) => {
  // Rejects one call only. A device without a fitting app is passed over in silence, while other
  // errors lead to a message.
  jest.mocked(openFile).mockRejectedValueOnce(error);
  await press(HANDBOOK);
  await until(() => jest.mocked(openFile).mock.calls.length === 1);
  expect(toast).toHaveBeenCalledTimes(times);
});

test('a document goes with the last step that shows it, and a missing one is gone', async () => {
  const content = { boxid: HANDBOOK };
  const record = { content, downloadState: 'terminated' } as StepRecord;
  // Both steps show the same document, so removing it from the first must leave its two files for
  // the second.
  session.store.dispatch(storeSteps({ 1: record, 2: record }));
  await takeAlong();
  const onDeleted = jest.fn();
  const remove = (id: number) => session.run(() => handleDeleteDocument({ id, content }, false, onDeleted));
  await remove(1);
  expect([onDeleted.mock.calls.length, listFiles().length]).toEqual([1, 2]);

  // When a file cannot be removed, the entry stays and `onDeleted` is not called, so that the
  // removal can be tried again.
  jest.spyOn(files, 'remove').mockRejectedValueOnce(new Error('It is in use'));
  await remove(2);
  expect([onDeleted.mock.calls.length, entry().fileType]).toEqual([1, 'document']);
  await remove(2);
  expect([onDeleted.mock.calls.length, listFiles(), entry()]).toEqual([2, [], {}]);
  // A document that is already gone counts as deleted: `onDeleted` is called a third time, with no
  // files left to remove.
  await remove(2);
  expect(onDeleted).toHaveBeenCalledTimes(3);
  expect(stepSelector(getState(), 2)?.downloadState).toBeUndefined();
});
