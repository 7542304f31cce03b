/*
 * Runs the step sagas against a test platform and checks how files are uploaded, handed in and
 * taken back. The tests dispatch the actions of the page, wait for a flag, a toast or a request,
 * and then compare three things: the lists in the store, the toasts in their order and the
 * requests that the platform received. Faults laid on the platform beforehand delay, drop or
 * replace answers. Each test begins with a new session in which the step is already loaded.
 */
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { cancelUploadTempMedia } from '@/modules/media/actions';
import { formatDocument, formatFile } from '@/modules/media/uploadFiles';
import { LOSSES, loseAnswer } from '@/modules/middleware/loseAnswer';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { addPickedFile } from '@/platform/files/pickedFiles';
import { tabs } from '@/platform/tabs';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { deleteSentFile, fetchStep, retryUploadFile, sendFiles, uploadFiles } from '../actions';
import { FLAGS, getSendFilesLoadingFlag, getStepFlag } from '../constants';
import { stepFilesGenerator, stepSelector, uploadedFilesSelector } from '../selectors/record';
import type { UploadedFile } from '../types';
import { stepsSagas } from '.';

// Jest lifts this call above the imports, so the sagas already load with these pauses.
jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 300] }));

/**
 * The tests count on PARCEL having no sent files at the start and LABEL having two. PACKING is
 * passed along with either when a step is fetched.
 */
const [PACKING, PARCEL, LABEL] = [115, 1152, 1153];
/**
 * A file passes these paths in order: it is created, its parts are sent, the temporary file
 * becomes a lasting one, and that one is validated for the step.
 */
const CREATE = { method: 'POST', path: '/api-mobile/files/filepond' };
const PARTS = { method: 'PATCH', path: '/api-mobile/files/filepond/chunks' };
const KEEP = { method: 'POST', path: '/api-mobile/files/transform/tmp-file-to-file' };
const VALIDATE = { method: 'POST', path: `/mw/step_fileupload/validate/${PARCEL}` };

/**
 * Asked for when the step opens, after a sending or deletion to renew the list, and when a lost
 * answer must be cleared up. Some tests count these calls.
 */
const CONTENT = { method: 'GET', path: `/mw/step_fileupload/${PARCEL}` };

const SENT = 'Your files have been successfully sent';
const DELETED = 'Your file has been successfully deleted';
const OFFLINE = 'No internet connection';
const WENT_WRONG = 'Something went wrong, please try again later';
const MAY_HAVE = 'No answer came. It may have gone through: please check before you try again.';

const platform = prepareTestPlatform();
let session: TestSession;
let toasts: unknown[];

const stepFilesOf = stepFilesGenerator();
/**
 * Read through functions, because the session is replaced before each test and once in the middle
 * of one.
 */
const state = () => session.store.getState();
const dispatch: typeof session.store.dispatch = (action) => session.store.dispatch(action);
const picked = () => Object.values(uploadedFilesSelector(state(), PARCEL));
const sentTo = (stepId: number) => stepFilesOf(state(), { stepId })?.sentFiles ?? [];
const isUploading = () => flagSelector(state(), FLAGS.FILES_UPLOAD_LOADING);

async function open(stepId: number): Promise<void> {
  // An earlier load has left this flag at false. Without clearing it, the wait below could end
  // before the new load has begun.
  dispatch(storeFlag(getStepFlag(stepId, 'LOADING'), undefined));
  dispatch(fetchStep(PACKING, stepId, false, false));
  await until(() => flagSelector(state(), getStepFlag(stepId, 'LOADING')) === false);
}

const pickDocument = (name: string) => formatDocument({ uri: addPickedFile(new File(['a'], name)), name });
const pickPicture = (fileName: string) =>
  formatFile({ uri: addPickedFile(new File(['a'], fileName)), fileName, type: 'image' });

async function upload(...files: UploadedFile[]): Promise<void> {
  dispatch(uploadFiles(PARCEL, files));
  await until(() => isUploading() === false);
}

async function send(): Promise<void> {
  dispatch(sendFiles(PARCEL, picked()));
  // The flag falls before the saga renews the list of sent files, so a test that needs the renewed
  // list must wait for it separately.
  await until(() => flagSelector(state(), getSendFilesLoadingFlag(PARCEL)) === false);
}

/** Bodies of the calls to one path. */
const bodiesOf = async ({ method, path }: typeof PARTS) =>
  (await platform.requests())
    .filter((call) => call.method === method && call.path.split('?')[0] === path)
    .map(({ body }) => body);

beforeEach(async () => {
  session = await startTestSession(stepsSagas);
  dispatch(storeFrontUrl(platform.url));
  // The id comes back as iduser in the requests, and the time zone decides the creation date of
  // sent files.
  dispatch(storeProfile({ id: 7, timezone: 'Asia/Tokyo' }));
  toasts = [];
  // The toasts are collected in one list in the order they come, so a test can check their number
  // as well as their texts.
  for (const kind of ['showError', 'showSuccess'] as const) {
    jest.spyOn(ToastsService, kind).mockImplementation((text) => void toasts.push(text));
  }
  jest.spyOn(console, 'log').mockReturnValue();
  await open(PARCEL);
});
afterEach(() => jest.restoreAllMocks());

test('what was picked is handed in once, however often it is asked for', async () => {
  await upload(pickDocument('my plan.pdf'), pickPicture('IMG 1.jpg'));
  const names = picked().map(({ fileName }) => fileName);
  // Keeps the first sending under way while the second is asked for. The second finds the loading
  // flag set and returns, hence one toast and one lasting file for each picked one.
  await platform.addFault({ ...VALIDATE, delay: 100 });
  dispatch(sendFiles(PARCEL, picked()));
  await send();

  const files = await bodiesOf(KEEP);
  expect(files).toMatchObject(names.map((fileName) => ({ fileName, fileType: 'steps/file_uploads' })));
  // The list has the newest file first, the reverse of the order of sending.
  const [second, first] = sentTo(PARCEL);
  expect([second, first]).toMatchObject([
    { name: 'IMG 1.jpg', type: 'image' },
    { name: 'my plan.pdf', type: 'document' },
  ]);
  expect(await bodiesOf(VALIDATE)).toMatchObject(
    [first, second].map((file) => ({ state: 'success', idfile: String(file?.id), iduser: '7' })),
  );
  // The Swedish locale writes dates as year, month, day and time, like the stored date. The first
  // 13 characters reach as far as the hour, as in "2026-07-01 10", so the seconds between the two
  // readings do not matter.
  const inTokyo = new Date().toLocaleString('sv-SE', { timeZone: 'Asia/Tokyo' });
  expect(first?.createddate.slice(0, 13)).toBe(inTokyo.slice(0, 13));
  expect([picked(), toasts, stepSelector(state(), PARCEL)?.status]).toEqual([[], [SENT], 'success']);

  // Loading again compares what the store put together by itself with what the platform keeps.
  await open(PARCEL);
  expect(sentTo(PARCEL).map(({ id, url }) => [id, url])).toEqual([second, first].map((file) => [file?.id, file?.url]));
});

test('a file that cannot be handed in keeps back no other, and is made only once', async () => {
  await upload(pickDocument('a.pdf'), pickDocument('b.pdf'), pickDocument('c.pdf'));
  // An answer without an id strikes a.pdf, which then never gets as far as validation. The dropped
  // validation below therefore strikes b.pdf, and c.pdf goes through.
  await platform.addFault({ ...KEEP, status: 200, body: {} });
  await platform.addFault({ ...VALIDATE, drop: 'before' });
  await send();
  expect([picked().map(({ name }) => name), sentTo(PARCEL).length, toasts]).toEqual([
    ['a.pdf', 'b.pdf'],
    1,
    [WENT_WRONG],
  ]);

  await send();
  expect([picked(), toasts]).toEqual([[], [WENT_WRONG, SENT]]);
  // Three calls in the first round and one in the second: a.pdf needs a new lasting file, while
  // b.pdf has kept the id of its own.
  expect(await bodiesOf(KEEP)).toHaveLength(4);
  await open(PARCEL);
  // Handed in as c, a, b, and listed with the newest first. Only the first letter is compared,
  // since the platform gives names of its own.
  expect(sentTo(PARCEL).map(({ name }) => name.slice(0, 1))).toEqual(['b', 'a', 'c']);
});

test.each(LOSSES)('a file is handed in and taken back once, although the answer gets lost %s', async (loss) => {
  await upload(pickDocument('a.pdf'));
  // Making a lasting file has no check of its own, so the same request is asked again. Handing in
  // and taking back are checked by reading the content of the step.
  loseAnswer(platform, loss, KEEP, KEEP);
  loseAnswer(platform, loss, VALIDATE, CONTENT);
  await send();
  expect([picked(), sentTo(PARCEL).length, toasts]).toEqual([[], 1, [SENT]]);

  const [sent] = sentTo(PARCEL);
  const step = `/userstepstates/getCurrentUserstepstateByStepId/${PARCEL}?iduser=7`;
  // The change is sent to a path with the id of this record, so the test has to look it up before
  // it can lose that answer.
  const { id } = (await session.run(() => getFromMiddleware(step))) as { id: number };
  loseAnswer(platform, loss, { method: 'PUT', path: `/mw/userstepstates/${id}` }, CONTENT);
  dispatch(deleteSentFile(PARCEL, Number(sent?.id)));
  await until(() => toasts.length === 2);
  expect([sentTo(PARCEL), toasts]).toEqual([[], [SENT, DELETED]]);
});

test('a file that nobody tells of is sent or still to send, never both, and others of its name stay', async () => {
  await upload(pickDocument('a.pdf'));
  // The platform has carried out this request, and only its answer is lost.
  await platform.addFault({ ...VALIDATE, drop: 'after' });
  // Together with the opening before the test this makes four requests for the content. The three
  // failing ones leave the saga without word of the file, so it stays in the list and the learner
  // is told that it may have gone through.
  await platform.addFault({ ...CONTENT, status: 503, times: 3 });
  await send();
  expect([picked().length, sentTo(PARCEL).length, toasts]).toEqual([1, 0, [MAY_HAVE]]);
  // The page asks once more.
  await until(async () => (await bodiesOf(CONTENT)).length === 4);

  await upload(pickDocument('a.pdf'));
  // Two files of the same name are kept apart, because the list goes by fileName and not by name.
  expect(picked()).toHaveLength(2);
  await open(PARCEL);
  // Now the platform answers: the first file moves to the sent ones, and its namesake is still to
  // send.
  expect([picked().length, sentTo(PARCEL).length]).toEqual([1, 1]);
});

test('only files that have arrived have an address and are handed in', async () => {
  await platform.addFault({ ...PARTS, drop: 'before' });
  await upload(pickPicture('a.jpg'));
  expect(picked()).toMatchObject([{ isRetry: true, url: undefined }]);
  await send();
  // A file without an address is passed over without an error, so the one toast here comes from
  // the failed upload.
  expect([await bodiesOf(KEEP), toasts]).toEqual([[], [WENT_WRONG]]);

  // Tried again beside another one, which is taken away.
  const [failed] = picked();
  const other = pickDocument('b.pdf');
  // Holds both uploads long enough for one to be taken away while it is under way.
  await platform.addFault({ ...PARTS, delay: 300, times: 2 });
  dispatch(uploadFiles(PARCEL, [other]));
  if (failed) dispatch(retryUploadFile(PARCEL, failed));
  await until(async () => (await bodiesOf(PARTS)).length === 3);
  dispatch(cancelUploadTempMedia(other.fileName));
  // Long enough for the cancellation to take effect, and far shorter than the delay of the
  // uploads.
  await createTimeout(20);
  expect([isUploading(), picked().length]).toEqual([true, 1]);
  await until(() => isUploading() === false);
  expect(picked()).toMatchObject([{ isRetry: false, url: expect.stringContaining('/files/') }]);
});

test('what has arrived stays so, whatever becomes of the files beside it', async () => {
  await platform.addFault({ ...CREATE, drop: 'before' });
  // One file fails at its creation while the other is still held up, so the retry and the third
  // file start beside an upload that has not ended.
  await platform.addFault({ ...PARTS, delay: 500 });
  const [first, second] = [pickDocument('a.pdf'), pickDocument('b.pdf')];
  dispatch(uploadFiles(PARCEL, [first, second]));
  await until(() => picked().some(({ isRetry }) => isRetry));
  const [failed] = picked().filter(({ isRetry }) => isRetry);
  if (failed) dispatch(retryUploadFile(PARCEL, failed));
  dispatch(uploadFiles(PARCEL, [pickDocument('c.pdf')]));
  await until(() => picked().filter(({ url }) => url).length === 2);
  // Three uploads share one flag, which falls only when the last of them has ended.
  expect(isUploading()).toBe(true);
  await until(() => isUploading() === false);
  // An upload empties its results each time it stores them. Otherwise the first one would write
  // its old failure over the retried file when it ends.
  expect(picked().map(({ url, isRetry }) => [Boolean(url), isRetry])).toEqual(Array(3).fill([true, false]));
});

test('an answer that was late takes no file out of the list', async () => {
  const isAsked = async () => (await bodiesOf(CONTENT)).length;
  await upload(pickDocument('a.pdf'));
  await platform.addFault({ ...CONTENT, delay: 400, status: 200, body: { id: PARCEL, data: [] } });
  // Not awaited, so that the file is handed in while the old answer, which knows nothing of it, is
  // still on its way.
  const opened = open(PARCEL);
  await until(async () => (await isAsked()) === 2);
  await send();
  await opened;
  // Two requests had been made before the sending. The renewal after it is one of the other two,
  // and the file is still listed.
  expect([sentTo(PARCEL).length, await isAsked()]).toEqual([1, 4]);
});

test('what another device has handed in shows after each change, and keeps the step done', async () => {
  const theirs = {
    id: 99,
    name: 'b',
    extension: 'pdf',
    createddate: '2026-07-01 10:00:00',
    url: 'https://files/b.pdf',
  };
  // This answer names only the other device's file, so the list shows whether the platform's word
  // has replaced what was held.
  const addTheirs = () => platform.addFault({ ...CONTENT, status: 200, body: { id: PARCEL, data: [theirs] } });
  await upload(pickDocument('a.pdf'));
  await addTheirs();
  await send();
  await until(() => sentTo(PARCEL)[0]?.name === 'b.pdf');

  await addTheirs();
  // The id is taken from the request, because the renewed list no longer contains the file.
  const [{ idfile }] = (await bodiesOf(VALIDATE)) as [{ idfile: string }];
  dispatch(deleteSentFile(PARCEL, Number(idfile)));
  await until(() => toasts.includes(DELETED));
  expect(sentTo(PARCEL).map(({ name }) => name)).toEqual(['b.pdf']);
  // The other device's file is left after the deletion, so the step does not open again.
  expect(stepSelector(state(), PARCEL)?.status).toBe('success');
});

test('other tabs hear what has arrived, and do not hand it in again', async () => {
  const tell = jest.spyOn(tabs, 'tell');
  const listen = jest.spyOn(tabs, 'listen');
  // Returns the calls so far and empties the record, so each stage gives only its own words.
  const takeWords = () => tell.mock.calls.splice(0);
  const hear = (words: ReturnType<typeof takeWords>) => {
    // The newest listener of the topic is used, which belongs to the session started last.
    for (const [topic, content] of words) listen.mock.calls.findLast(([heard]) => heard === topic)?.[1](content);
  };
  await upload(pickDocument('a.pdf'));
  const arrival = takeWords();
  await send();
  const sending = takeWords();

  // Stands for a second tab: its store knows nothing of the file until it hears the words of the
  // first.
  session = await startTestSession(stepsSagas);
  await open(PARCEL);
  takeWords();
  hear(arrival);
  expect(picked()).toMatchObject([{ name: 'a.pdf', url: expect.any(String) }]);
  hear(sending);
  // The empty list at the end shows that a tab does not pass on what it has heard, or two tabs
  // would answer each other without end.
  expect([picked(), sentTo(PARCEL).length, takeWords()]).toEqual([[], 1, []]);
});

test('files that are deleted at once are gone for good, and the step is open again', async () => {
  await open(LABEL);
  const [second, first] = sentTo(LABEL).map(({ id }) => id);
  // All three are asked for without waiting, and the saga takes them in turn. The id 1 belongs to
  // no file of the step, and taking it back counts as done.
  for (const id of [second, first, 1]) dispatch(deleteSentFile(LABEL, Number(id)));
  await until(() => toasts.length === 3);
  expect([sentTo(LABEL), toasts]).toEqual([[], [DELETED, DELETED, DELETED]]);
  expect(stepSelector(state(), LABEL)?.status).toBe('pending');

  const changes = (await platform.requests()).filter(({ method }) => method === 'PUT').map(({ body }) => body);
  const none = { data: 'null', disabled: '1' };
  // The first change leaves one file, written with its id as a string. The second and third have
  // none left and send null with the disabled mark.
  expect(changes).toEqual([{ data: JSON.stringify({ [`file_${first}`]: { idfile: String(first) } }) }, none, none]);
  await open(LABEL);
  expect(sentTo(LABEL)).toEqual([]);
});

test('without a network nothing is sent or deleted', async () => {
  await upload(pickDocument('a.pdf'));
  dispatch(storeConnectionState(false));
  const count = (await platform.requests()).length;
  dispatch(sendFiles(PARCEL, picked()));
  dispatch(deleteSentFile(PARCEL, 1));
  // There is no event to wait for when nothing happens, so a request gets a short time in which it
  // would show.
  await createTimeout(50);
  expect([toasts, (await platform.requests()).length, picked().length]).toEqual([[OFFLINE, OFFLINE], count, 1]);
});
