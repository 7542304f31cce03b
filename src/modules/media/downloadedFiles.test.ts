import { startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { storeStepOffline } from '@/modules/steps/actions';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { removeFilesByList, removeFilesByScreen, storeFile, storeFiles, storeSubtitles } from './actions';
import { downloadedFilesSelector, fileUriSelector } from './selectors';
import { handleDeleteMedia } from './sharedDeletionSagas';
import type { KeyedKind } from './types';

let session: TestSession;

beforeEach(async () => {
  session = await startTestStore();
});
afterEach(() => jest.restoreAllMocks());

test('records go by kind, screen and key', () => {
  const { dispatch, getState } = session.store;
  const [kept, gone] = ['https://acme.example/kept', 'https://acme.example/gone'];
  const list = [kept, gone].map((reference) => ({ reference, uri: 'images/a.png' }));
  dispatch(storeFiles('images', 'step', list));
  dispatch(storeFiles('images', 'training', list));
  dispatch(storeFiles('videos', 'step', list));
  dispatch(removeFilesByList('step', { [gone]: '' }, {}, {}, {}));
  dispatch(removeFilesByScreen('training'));

  const hasCopies = (kind: KeyedKind, screen: string) =>
    [kept, gone].map((uri) => fileUriSelector(getState(), kind, screen, `${uri}?key=2`) !== `${uri}?key=2`);
  expect(hasCopies('images', 'step')).toEqual([true, false]);
  expect(hasCopies('images', 'training')).toEqual([false, false]);
  expect(hasCopies('videos', 'step')).toEqual([true, true]);
});

test('the files of an item are found by its id, with which others may begin', () => {
  const { dispatch, getState } = session.store;
  const [own, , named] = ['42-a-1', '421-a-1', 'film-42-2', 'film-421-2'].map((name, index) => {
    const path = `videos/resources/${name}.mp4`;
    dispatch(storeFile('videos', 'resources', `film ${index}`, path));
    return path;
  });
  dispatch(storeFile('videos', 'step', 'film 4', 'videos/step/film-42-1.mp4'));
  dispatch(storeFile('documents', 'resources', '42', 'documents/resources/document-42-1.pdf'));
  const tracks = [{ file: 'subtitles/resources/42/English', label: 'English' }];
  dispatch(storeSubtitles('resources', 42, tracks));

  expect(downloadedFilesSelector(getState(), 42, 'film', true)).toEqual({
    imgFiles: {},
    videoFiles: { 'film 0': own, 'film 2': named },
    documentFiles: { 42: 'documents/resources/document-42-1.pdf' },
    subtitleFiles: { 42: tracks },
  });
});

const PICTURES = ['images/step/7-a.png', 'images/step/7-b.png'];
const TRACKS = ['English', 'French'].map((label) => ({ file: `subtitles/step/7/${label}`, label }));

test.each([
  ['goes with all of them, missing ones too', [], [], [], 1],
  ['stays while one of them cannot be deleted', [PICTURES[1], TRACKS[0]?.file], [PICTURES[1]], [TRACKS[0]], 0],
])('a step with files %s', async (_, locked, picturesLeft, tracksLeft, times) => {
  const { dispatch, getState } = session.store;
  dispatch(
    storeFiles(
      'images',
      'step',
      PICTURES.map((uri) => ({ reference: uri, uri })),
    ),
  );
  dispatch(storeSubtitles('step', 7, TRACKS));
  dispatch(storeStepOffline(7, 'terminated'));
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const remove = jest.spyOn(files, 'remove').mockImplementation(async (uri) => {
    if (locked.includes(uri.slice(FILE_SYSTEM_PATH.length))) throw new Error('It is in use');
    return false;
  });
  const onDone = jest.fn();
  await session.run(() => handleDeleteMedia(7, 'text', false, onDone));

  expect(remove).toHaveBeenCalledTimes(4);
  expect(warn).toHaveBeenCalledTimes(locked.length);
  expect(onDone).toHaveBeenCalledTimes(times);
  const { imgFiles, subtitleFiles } = downloadedFilesSelector(getState(), 7, 'text');
  expect(Object.values(imgFiles)).toEqual(picturesLeft);
  expect(subtitleFiles[7] ?? []).toEqual(tracksLeft);
  expect(getState().steps.items[7]?.downloadState).toBe(times ? undefined : 'terminated');
});
