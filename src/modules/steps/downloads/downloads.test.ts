import { clearStore, storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { resetModuleOfflineById, storeModule } from '@/modules/courseModules/actions';
import { storeFile } from '@/modules/media/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { storeOfflineData } from '@/modules/scorm/actions';
import { updateTrainingViewDetails } from '@/modules/trainings/sharedSagas';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { launchRecord } from '@/platform/launch';
import { staticServer } from '@/platform/staticServer';
import { delayToast } from '@/services/toasts/delayToast';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createOutboxWorkflows } from '@/store/testStore';
import {
  checkDownloadSteps,
  deleteDownloadedSteps,
  downloadAllSteps,
  downloadStep,
  removeDowloadedSteps,
} from '../actions';
import type { StepContentAnswer } from '../answers';
import { FLAGS } from '../constants';
import { availabilitySagas } from '../sagas/availability';
import { downloadSagas } from '../sagas/downloads';
import { loadStepOnce } from '../sagas/loadStepOnce';
import { stepsOfflineListSelector } from '../selectors/offline';
import { stepDownloadStateSelector } from '../selectors/record';
import type { StepsTabItem, StepType } from '../types';
import { handleQuizDownload } from './quiz';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));
// Each would take seconds.
jest.mock('@/services/toasts/delayToast', () => ({ delayToast: jest.fn() }));

const UNDERGROUND = 160;
const [MAP, RIDE, TIMETABLE, TICKET, ANNOUNCEMENT, SIGNALS, DOORS, SAFETY, LOST] = [
  1601, 1602, 1603, 1604, 1605, 1606, 1607, 1608, 1609,
] as const;
/** A classroom module. */
const DRILL = 1022;

const platform = prepareTestPlatform();
let session: TestSession;
let listFiles: ReturnType<typeof startMemoryFiles>;
let fetched: jest.SpyInstance;
const showError = jest.spyOn(ToastsService, 'showError');
const showSuccess = jest.spyOn(ToastsService, 'showSuccess');

const dispatch: typeof session.store.dispatch = (action) => session.store.dispatch(action);
const getState = () => session.store.getState();
const stateOf = (stepId: number) => stepDownloadStateSelector(getState(), stepId);
const listDownloaded = () => stepsOfflineListSelector(getState()).map(({ id }) => id);

async function download(stepId: number) {
  const { type } = getState().steps.items[stepId] ?? {};
  if (!type) throw new Error('No such step');
  dispatch(downloadStep(UNDERGROUND, stepId, type));
  await until(() => stateOf(stepId) !== 'in_progress');
  return stateOf(stepId);
}

/** Without what is different each time. */
const listPaths = () => listFiles().map((path) => path.replace(/-\d{13}/, '').replace(/-_\w+/, '-_'));

/** How often a picture or film is on the device. */
const countFiles = (start: string) => listPaths().filter((path) => path.startsWith(start)).length;

const failAt = (path: string, status = 500, body?: unknown) =>
  platform.addFault({ method: 'GET', path, status, ...(body !== undefined && { body }) });

const notShown = (stepId: number) => `/mw/trainings/Training/getTrainingViewStepDetails/${UNDERGROUND}/${stepId}`;

beforeAll(() => {
  Object.assign(launchRecord.build, { BOX_TOKEN: 'demo-box-key' });
});
beforeEach(async () => {
  listFiles = startMemoryFiles();
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  // Browsers find the hosts of companies and recordings by themselves.
  const { download: fetchFile } = files;
  fetched = jest
    .spyOn(files, 'download')
    .mockImplementation((url, ...rest) =>
      fetchFile(url.replace('//acme.', '//').replace(/\/\/documents\.([^/]+)/, '//$1/demo'), ...rest),
    );
  jest.spyOn(staticServer, 'prepare').mockResolvedValue();
  session = await startTestSession([...(await createOutboxWorkflows()), ...downloadSagas, ...availabilitySagas]);
  dispatch(storeFrontUrl(platform.url));
  dispatch(storeProfile({ id: 7 }));
  await session.run(() => updateTrainingViewDetails(UNDERGROUND));
  jest.clearAllMocks();
});
afterEach(() => fetched.mockRestore());

test.each<[string, number, string[]]>([
  ['a text', MAP, ['images/step/text-1601-_.png', 'images/step/text-1601-_.png', 'videos/step/text-1601-_.mp4']],
  [
    'a film',
    RIDE,
    ['subtitles/step/1602/English', expect.stringContaining('subtitles/step/1602/Fran'), 'videos/step/video-1602.mp4'],
  ],
  ['a document of the store', TIMETABLE, ['documents/7004.docx', 'documents/7004.pdf']],
  ['a document behind a temporary link', TICKET, ['documents/step/document-1604.png']],
  ['a recording', ANNOUNCEMENT, ['videos/step/webcast-1605.mp3']],
  ['a screencast', DOORS, ['videos/step/screencast_omatic-1607.mp4']],
])('%s comes with its files, and they go with it', async (_, stepId, paths) => {
  expect(await download(stepId)).toBe('terminated');
  expect(listPaths().sort()).toEqual(paths);
  // Another time, no file is left of the first one.
  expect(await download(stepId)).toBe('terminated');
  expect(listPaths().sort()).toEqual(paths);

  // What is missing already can be deleted as well.
  await files.remove(FILE_SYSTEM_PATH + listFiles()[0]);
  dispatch(deleteDownloadedSteps([stepId]));
  await until(() => showSuccess.mock.calls.length > 0);
  expect([stateOf(stepId), listFiles()]).toEqual([undefined, []]);
  expect(showError).not.toHaveBeenCalled();
});

test.each<[string, number, (address: string) => StepContentAnswer, string]>([
  ['step_text', MAP, (address) => ({ content: `<img src="${address}">` }), 'images/step/text-1601-_.png'],
  ['step_document', TIMETABLE, () => ({ type: 'upload', boxid: 7001 }), 'documents/7001.pdf'],
  ['step_document', TIMETABLE, (tempLink) => ({ type: 'upload', tempLink }), 'documents/step/document-1603.png'],
])(
  'what an author puts into a downloaded %s comes onto the device once it is opened',
  async (name, stepId, change, path) => {
    await download(stepId);
    const former = listPaths();
    const body = change(`${platform.url}/pictures/acme/burn.png`);
    await platform.addFault({ method: 'GET', path: `/mw/${name}/${stepId}`, status: 200, body, times: 2 });
    fetched.mockClear();
    for (let visit = 0; visit < 2; visit += 1) {
      await session.run(() => loadStepOnce(UNDERGROUND, stepId));
      await until(() => listPaths().length > former.length);
    }
    expect([stateOf(stepId), listPaths().sort()]).toEqual(['terminated', [...former, path].sort()]);
    expect(fetched).toHaveBeenCalledTimes(1);
  },
);

test('a step that is deleted while its new document comes does not return, though another one shows the same', async () => {
  const body = { type: 'upload', boxid: 7001 };
  await download(TIMETABLE);
  for (const stepId of [TIMETABLE, TICKET])
    await platform.addFault({ method: 'GET', path: `/mw/step_document/${stepId}`, status: 200, body });
  // Nobody waits for the first of them.
  await platform.addFault({ method: 'GET', path: '/box/content/7001/handbook.pdf', delay: 20_000 });
  await session.run(() => loadStepOnce(UNDERGROUND, TIMETABLE));
  await until(() => fetched.mock.calls.some(([address]) => address.includes('/7001/')));
  expect(await download(TICKET)).toBe('terminated');
  dispatch(deleteDownloadedSteps([TIMETABLE], true));
  await until(() => !stateOf(TIMETABLE));
  expect(listDownloaded()).toEqual([TICKET]);
});

test('a document of the store takes the place of one that came by a link, also where the device has it', async () => {
  await download(TIMETABLE);
  const documents = listPaths().sort().join();
  await download(TICKET);
  const body = { type: 'upload', boxid: 7004, allowdownload: true };
  await platform.addFault({ method: 'GET', path: `/mw/step_document/${TICKET}`, status: 200, body });
  await session.run(() => loadStepOnce(UNDERGROUND, TICKET));
  await until(() => listPaths().sort().join() === documents);
});

test('of a quiz come the pictures of its cards, each under its place', async () => {
  const img = `${platform.url}/pictures/acme/burn.png`;
  const content = {
    questions: [
      {
        questionType: 'dragndrop',
        questionanswerId: 5,
        idStep: SIGNALS,
        response: { top: [{ img: `${img}?1` }, { text: 'Stop' }, { img }], bottom: [{ img }, { img }] },
      },
    ],
  } satisfies StepContentAnswer;
  expect(await session.run(() => handleQuizDownload(SIGNALS, 'quiz', content))).toBe(true);
  const names = fetched.mock.calls.map(([, uri]) => /quiz-1606-5-\d/.exec(uri)?.[0]);
  expect(names).toEqual(['quiz-1606-5-0', 'quiz-1606-5-2', 'quiz-1606-5-3', 'quiz-1606-5-4']);

  fetched.mockClear();
  const [asked] = content.questions;
  const response = { top: [{ img: `${platform.url}/pictures/acme/lost-property.png` }], bottom: [{ img }] };
  const answered = { ...content, originalQuestions: [{ ...asked, response }] } as StepContentAnswer;
  expect(await session.run(() => handleQuizDownload(SIGNALS, 'quiz', answered))).toBe(true);
  expect(fetched.mock.calls.at(-1)?.[1]).toContain('quiz-1606-5-0-next');

  fetched.mockClear();
  expect(await session.run(() => handleQuizDownload(SIGNALS, 'quiz', {}))).toBe(true);
  expect(fetched).not.toHaveBeenCalled();
});

test('a picture that cannot be had fails a quiz, and not a text', async () => {
  await failAt('/pictures/acme/burn.png', 404);
  expect(await download(SIGNALS)).toBeUndefined();
  expect(showError.mock.calls).toEqual([['Something went wrong when downloading the step, try again later']]);

  await failAt('/pictures/acme/metro-map.png', 404);
  expect(await download(MAP)).toBe('terminated');
  expect(countFiles('images/step/text-1601')).toBe(1);
});

test('a copy stays as long as nothing of it was touched', async () => {
  await download(RIDE);
  await failAt(notShown(RIDE));
  expect(await download(RIDE)).toBe('terminated');
  expect(countFiles('videos')).toBe(1);
  expect(showError).toHaveBeenCalledTimes(1);

  await failAt('/demo/small/film.mp4');
  expect(await download(RIDE)).toBeUndefined();
  expect(countFiles('videos')).toBe(0);
});

test('a picture that two steps show goes with the last of them', async () => {
  const remove = async (...stepIds: number[]) => {
    dispatch(deleteDownloadedSteps(stepIds, true));
    await until(() => stepIds.every((stepId) => !stateOf(stepId)));
  };
  await download(MAP);
  await download(LOST);
  expect(countFiles('images')).toBe(2);
  await remove(LOST);
  expect(countFiles('images')).toBe(2);
  await remove(MAP);
  expect(listFiles()).toEqual([]);

  for (const stepId of [MAP, DOORS, LOST]) await download(stepId);
  await remove(MAP, DOORS, LOST);
  expect(listFiles()).toEqual([]);
});

const toItem = (id: number, type: StepsTabItem['type'], canDownload = true) =>
  ({ id, type, canDownload }) as StepsTabItem;

test('all of a course comes step after step, and one that fails does not hold up the others', async () => {
  const kinds = new Map<number, StepType>([
    [MAP, 'text'],
    [TIMETABLE, 'document'],
    [LOST, 'text'],
  ]);
  const steps = [...kinds].map(([id, type]) => toItem(id, type));
  const [sessions, locked] = [toItem(DRILL, 'sessions'), toItem(RIDE, 'video', false)];
  const start = () =>
    dispatch(downloadAllSteps(UNDERGROUND, [...kinds.keys(), DRILL, RIDE], [{ data: [...steps, sessions, locked] }]));
  const isOver = () => until(() => !getState().flags[FLAGS.STEPS_OFFLINE_DOWNLOADING]);

  await failAt(notShown(TIMETABLE));
  // Who presses twice, or a single step as well, gets it once.
  for (let press = 0; press < 2; press += 1) dispatch(downloadStep(UNDERGROUND, LOST, 'text', true));
  start();
  await isOver();
  expect(fetched.mock.calls.filter(([, uri]) => uri.includes('text-1609'))).toHaveLength(1);
  expect(jest.mocked(delayToast).mock.calls).toEqual([[5000]]);
  expect(listDownloaded()).toEqual([MAP, LOST]);
  expect(getState().modules.items[DRILL]?.downloadState).toBe('terminated');
  expect(showError.mock.calls).toEqual([['The selected steps couldn’t be downloaded, please try again.']]);

  // A newer request ends the one before, and the step on which that was working.
  showError.mockClear();
  await platform.addFault({ method: 'GET', path: notShown(TIMETABLE), delay: 500 });
  dispatch(downloadAllSteps(UNDERGROUND, [TIMETABLE], [{ data: steps }]));
  await until(() => stateOf(TIMETABLE) === 'in_progress');
  dispatch(downloadAllSteps(UNDERGROUND, [LOST], [{ data: steps }]));
  expect(stateOf(TIMETABLE)).toBeUndefined();
  await isOver();
  expect(listDownloaded()).toEqual([MAP, LOST]);
  expect(showError).not.toHaveBeenCalled();
});

const CHECK = '/mw/steps/getStepsAvailable';

test('the check removes what the platform no longer has, and a course with the last that was kept of it', async () => {
  for (const stepId of [RIDE, TICKET]) await download(stepId);
  const isKnown = () => getState().trainings.all.some(({ id }) => id === UNDERGROUND);
  const check = async () => {
    dispatch(checkDownloadSteps(listDownloaded()));
    await until(() => !getState().flags[FLAGS.CHECK_DOWNLOADED_STEPS_LOADING]);
    return [getState().flags[FLAGS.CHECK_DOWNLOADED_STEPS_ERROR], listDownloaded(), isKnown()];
  };
  expect(await check()).toEqual([false, [RIDE, TICKET], true]);
  for (const body of ['', 'null', '{"success":false}']) {
    await failAt(CHECK, 200, body);
    expect(await check()).toEqual([true, [RIDE, TICKET], true]);
  }

  await failAt(CHECK, 200, [{ stepId: String(TICKET), stepTitle: 'Pass' }]);
  expect(await check()).toEqual([false, [TICKET], true]);
  await until(() => countFiles('') === 1);

  dispatch(storeModule({ id: DRILL, type: 'physical', trainingId: UNDERGROUND, downloadState: 'terminated' }));
  await failAt(CHECK, 200, []);
  expect(await check()).toEqual([false, [], true]);
  await until(() => countFiles('') === 0);
  dispatch(resetModuleOfflineById(DRILL));
  await download(TICKET);
  await failAt(CHECK, 200, []);
  expect(await check()).toEqual([false, [], false]);
  await until(() => countFiles('') === 0);
  // The app can end at any moment.
  expect([jest.mocked(delayToast), showError, showSuccess].map(({ mock }) => mock.calls)).toEqual([[], [], []]);
});

test('all downloads can be removed, but not those of the library, and no progress is lost', async () => {
  for (const stepId of [MAP, RIDE, TIMETABLE, SAFETY]) expect(await download(stepId)).toBe('terminated');
  await files.makeFolder(`${FILE_SYSTEM_PATH}documents/resources`);
  await files.writeText(`${FILE_SYSTEM_PATH}documents/resources/3-a.pdf`, 'PDF');
  dispatch(storeFile('documents', 'resources', '3', 'documents/resources/3-a.pdf'));
  dispatch(storeConnectionState(false));
  dispatch(storeOfflineData(SAFETY, { 'cmi.core.lesson_location': 'page-2.html' }));

  dispatch(removeDowloadedSteps());
  await until(() => showSuccess.mock.calls.length > 0);
  expect(listFiles()).toEqual(['documents/resources/3-a.pdf']);
  expect(listDownloaded()).toEqual([]);
  const { media, documents, scorm } = getState();
  expect([media.documents.resources, media.images.step, documents, scorm.items]).toEqual([
    { 3: 'documents/resources/3-a.pdf' },
    {},
    {},
    {},
  ]);
  expect(ownRecordsSelector(getState())).toHaveLength(1);
});

test.each([
  ['its session', clearStore()],
  ['the removal of all downloads', removeDowloadedSteps()],
])('a download ends with %s, and leaves nothing', async (_, end) => {
  const pictures = ['metro-map', 'lost-property'].map((name) => `/pictures/acme/${name}.png`);
  const paths = ['/demo/small/film.mp4', '/demo/film.mp4', ...pictures];
  // So late that none is complete at the end: what is would stay, until a logout empties the folders. Nobody waits for them.
  for (const path of paths) await platform.addFault({ method: 'GET', path, delay: 20_000 });
  dispatch(downloadStep(UNDERGROUND, RIDE, 'video', true));
  dispatch(downloadStep(UNDERGROUND, MAP, 'text', true));
  await until(() => paths.every((path) => fetched.mock.calls.some(([address]) => address.endsWith(path))));
  dispatch(end);
  await Promise.allSettled(fetched.mock.results.map(({ value }) => value));
  await until(() => listFiles().length === 0);
  const films = Object.values(getState().media.videos).flatMap((records = {}) => Object.keys(records));
  expect([stateOf(RIDE), stateOf(MAP), films]).toEqual([undefined, undefined, []]);
  expect(showError).not.toHaveBeenCalled();
  expect(showSuccess).not.toHaveBeenCalledWith('Step successfully downloaded');
});
