import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { deleteOfflineResource } from '@/modules/resources/actions';
import { removeDownloadedStep } from '@/modules/steps/actions';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { getErrorMessage } from '@/utils/errors';
import { removeFilesByList, storeSubtitles } from './actions';
import { downloadedFilesSelector, getItemScreen } from './selectors';
import type { FilesOfItem, ItemScreen, ScreenFiles } from './types';

function listPaths({ imgFiles, videoFiles, documentFiles, subtitleFiles }: FilesOfItem): Set<string> {
  const paths = [imgFiles, videoFiles, documentFiles].flatMap((record) => Object.values(record));
  const tracks = Object.values(subtitleFiles).flatMap((list = []) => list.map(({ file }) => file));
  return new Set([...paths, ...tracks].filter((path) => path !== undefined));
}

/** What could not be deleted keeps its record, or nobody would find it again. */
function* forget(screen: ItemScreen, id: number, item: FilesOfItem, gone: Set<string>) {
  const pick = (record: ScreenFiles) =>
    Object.fromEntries(Object.entries(record).filter(([, path = '']) => gone.has(path)));
  const { imgFiles, videoFiles, documentFiles, subtitleFiles } = item;
  const tracksLeft = subtitleFiles[id]?.filter(({ file = '' }) => !gone.has(file)) ?? [];
  const outdatedTracks = tracksLeft.length > 0 ? {} : subtitleFiles;
  yield* put(removeFilesByList(screen, pick(imgFiles), pick(videoFiles), pick(documentFiles), outdatedTracks));
  if (tracksLeft.length > 0) yield* put(storeSubtitles(screen, id, tracksLeft));
}

function* removeFiles(screen: ItemScreen, paths: Set<string>, gone: Set<string>) {
  for (const path of paths) {
    try {
      // One that is missing is as good as deleted.
      yield* call(files.remove, FILE_SYSTEM_PATH + path);
      gone.add(path);
    } catch (error) {
      console.warn(`Error on handleDeleteMedia local ${screen}: ${getErrorMessage(error)}`);
    }
  }
}

/**
 * Deletes what one step or resource has on the device, as chosen among the records; `prefix` is its type. Gives whether
 * all of it is gone. It never fails.
 */
export function* removeItemFiles(
  id: number,
  prefix: string,
  isResource = false,
  choose: typeof downloadedFilesSelector = downloadedFilesSelector,
): SagaGenerator<boolean> {
  const screen = getItemScreen(isResource);
  // What is chosen can depend on others, which may have gone meanwhile.
  for (;;) {
    const item = yield* select(choose, id, prefix, isResource);
    const paths = listPaths(item);
    if (paths.size === 0) return true;
    const gone = new Set<string>();
    try {
      yield* removeFiles(screen, paths, gone);
    } finally {
      yield* forget(screen, id, item, gone);
    }
    if (gone.size < paths.size) return false;
  }
}

/** Only when all files of a step or resource are gone, it counts as deleted and `onDone` is called. It never fails. */
export function* handleDeleteMedia(
  id: number,
  prefix: string,
  isResource = false,
  onDone?: () => void,
  choose?: typeof downloadedFilesSelector,
): SagaGenerator<void> {
  if (!(yield* call(removeItemFiles, id, prefix, isResource, choose))) return;
  try {
    yield* put(isResource ? deleteOfflineResource(id) : removeDownloadedStep(id));
    onDone?.();
  } catch (error) {
    console.warn(`Error on handleDeleteMedia ${getItemScreen(isResource)}: ${getErrorMessage(error)}`);
  }
}
