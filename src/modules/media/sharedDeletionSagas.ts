import { call, put, select } from 'typed-redux-saga';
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
 * Deletes what one step or resource has on the device; `prefix` is its type. Only when all of it is gone, the item
 * counts as deleted and `onDone` is called. It never fails.
 */
export function* handleDeleteMedia(id: number, prefix: string, isResource = false, onDone?: () => void) {
  const screen = getItemScreen(isResource);
  const item = yield* select(downloadedFilesSelector, id, prefix, isResource);
  const paths = listPaths(item);
  const gone = new Set<string>();
  try {
    yield* removeFiles(screen, paths, gone);
  } finally {
    yield* forget(screen, id, item, gone);
  }
  if (gone.size < paths.size) return;

  try {
    yield* put(isResource ? deleteOfflineResource(id) : removeDownloadedStep(id));
    onDone?.();
  } catch (error) {
    console.warn(`Error on handleDeleteMedia ${screen}: ${getErrorMessage(error)}`);
  }
}
