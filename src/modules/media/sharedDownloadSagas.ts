import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { withinSession } from '@/modules/middleware/withinSession';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { toFileName } from '@/platform/files/names';
import { beginWork, claimRest } from '@/platform/locks';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { RootState } from '@/store/current';
import { stripQueryString } from '@/utils/addresses';
import { getErrorMessage } from '@/utils/errors';
import { storeFile, storeFiles, storeSubtitles } from './actions';
import { downloadFile, getDirectoryPath, getRelativeDirectoryPath } from './files';
import { getFileExtensionFromUri } from './fileTypes';
import { systemRelativePathSelector } from './selectors';
import type { FileToDownload, KeyedKind, MediaKind, SubtitleTrack } from './types';

/** As it is called in all tabs. */
const DOWNLOADING = 'downloading';

/** Paths below the app's folder that a workflow writes to, or whose records it replaces. */
export type TouchedFiles = Set<string>;

/** The paths of all files that the store knows. */
function recordedPathsSelector({ media, documents }: RootState): Set<string | undefined> {
  const keyed = [media.images, media.videos, media.documents].flatMap((screens) =>
    Object.values(screens).flatMap((record = {}) => Object.values(record)),
  );
  const tracks = Object.values(media.subtitles).flatMap((record = {}) => Object.values(record).flat());
  const copies = Object.values(documents).flatMap((document) => [document?.fileUri, document?.originalFileUri]);
  return new Set([...keyed, ...tracks.map((track) => track?.file), ...copies]);
}

function* removeUnrecorded(touched: TouchedFiles) {
  if (touched.size === 0) return;
  const recorded = yield* select(recordedPathsSelector);
  for (const path of touched) {
    if (recorded.has(path)) continue;
    try {
      yield* call(files.remove, FILE_SYSTEM_PATH + path);
    } catch (error) {
      console.warn('A file that nobody needs stays on the device:', path, getErrorMessage(error));
    }
  }
}

function* runWithFiles<Result>(work: (touched: TouchedFiles) => SagaGenerator<Result>): SagaGenerator<Result> {
  const touched: TouchedFiles = new Set();
  const end = beginWork(DOWNLOADING);
  try {
    return yield* withinSession(work(touched));
  } finally {
    try {
      yield* call(removeUnrecorded, touched);
    } finally {
      end();
    }
  }
}

/**
 * Lets a workflow write files, for as long as its session lasts. However it ends, of all that it has touched only those
 * files stay that are recorded then.
 */
export function* withFiles<Result>(work: (touched: TouchedFiles) => SagaGenerator<Result>): SagaGenerator<Result> {
  // Called, not delegated to: a cancelled caller would go on once the files are removed.
  return yield* call(runWithFiles<Result>, work);
}

/** Removes what no record names, as an app that ends amid a download leaves it. Unless another tab is downloading now. */
export function* removeLeftFiles(folders: string[]): SagaGenerator<void> {
  const found: TouchedFiles = new Set();
  for (const folder of folders) {
    for (const path of yield* call(files.list, FILE_SYSTEM_PATH + folder)) found.add(`${folder}/${path}`);
  }
  if (found.size === 0) return;
  const end = yield* call(claimRest, DOWNLOADING);
  if (!end) return;
  try {
    yield* call(removeUnrecorded, found);
  } finally {
    end();
  }
}

/**
 * Each download gets a name of its own: what is there is needed until the new file has arrived. Its ending tells the
 * players what it is, and the platform may write that in capitals.
 */
export function buildFileName(base: string, extension = ''): string {
  const isExtension = /^[a-z\d]+$/i.test(extension);
  return `${toFileName(base)}-${Date.now()}.${isExtension ? extension.toLowerCase() : ''}`;
}

/** Whether the folder of a screen's files is there, or one in it. */
export async function checkDirectory(kind: MediaKind, screen: string, subfolder?: number | string): Promise<boolean> {
  try {
    const folder = getDirectoryPath(kind, screen);
    await files.makeFolder(subfolder === undefined ? folder : `${folder}/${subfolder}`);
    return true;
  } catch (error) {
    reportFailure('A folder for downloads could not be made:', error);
    return false;
  }
}

interface Arrival {
  /** The address without its query, which may be a signature. */
  reference: string;
  uri: string;
}

interface Order {
  kind: KeyedKind;
  screen: string;
  /** Also what is on the device already. */
  force: boolean;
  touched: TouchedFiles;
}

function* fetchFile(
  { remoteUri, fileName, extension, onRefusal }: FileToDownload,
  { kind, screen, force, touched }: Order,
): SagaGenerator<Arrival | undefined> {
  if (!remoteUri || !fileName) return undefined;
  const address = remoteUri.trim();
  const reference = stripQueryString(address);
  const former = yield* select(systemRelativePathSelector, kind, screen, reference);
  if (former && !force) return undefined;

  const name = buildFileName(fileName, extension || getFileExtensionFromUri(address));
  const uri = `${getRelativeDirectoryPath(kind, screen)}/${name}`;
  touched.add(uri);
  const isThere = yield* call(downloadFile, address, FILE_SYSTEM_PATH + uri, onRefusal);
  return isThere ? { reference, uri } : undefined;
}

/** What is about to be recorded under the same keys takes the place of these. */
function* touchFormer(keys: string[], { kind, screen, touched }: Order) {
  for (const key of keys) {
    const former = yield* select(systemRelativePathSelector, kind, screen, key);
    if (former) touched.add(former);
  }
}

/**
 * Gives the path of the new file below the app's folder. Nothing after a failure, nor for a file that was there before,
 * unless it is forced. The record's key is the address without its query, or one of the caller's choice.
 */
export const downloadAndStoreFile = (
  kind: KeyedKind,
  screen: string,
  file: FileToDownload,
  force = false,
  key: number | string | null = null,
): SagaGenerator<string | undefined> =>
  withFiles(function* store(touched) {
    if (!(yield* call(checkDirectory, kind, screen))) return undefined;
    const order = { kind, screen, force, touched };
    const arrival = yield* fetchFile(file, order);
    if (!arrival) return undefined;

    const ownKey = String(key ?? arrival.reference);
    yield* touchFormer([ownKey], order);
    yield* put(storeFile(kind, screen, ownKey, arrival.uri));
    return arrival.uri;
  });

/** Gives the number of new files. Nothing when none could be written or recorded. */
export const downloadAndStoreFiles = (
  kind: KeyedKind,
  screen: string,
  list: FileToDownload[],
  force = false,
): SagaGenerator<number | undefined> =>
  withFiles(function* store(touched) {
    if (!(yield* call(checkDirectory, kind, screen))) return undefined;
    const order = { kind, screen, force, touched };
    const arrivals: Arrival[] = [];
    try {
      for (const file of list) {
        const arrival = yield* fetchFile(file, order);
        if (arrival) arrivals.push(arrival);
      }
      yield* touchFormer(
        arrivals.map(({ reference }) => reference),
        order,
      );
      yield* put(storeFiles(kind, screen, arrivals));
      return arrivals.length;
    } catch (error) {
      reportFailure('Error in downloadAndStoreFiles', error);
      return undefined;
    }
  });

/** In place of the step's former tracks. When one of them has no file, none is recorded. */
export const downloadAndStoreSubtitles = (
  stepId: number,
  screen: string,
  tracks: (SubtitleTrack | null | undefined)[],
): SagaGenerator<void> =>
  withFiles(function* store(touched) {
    if (!(yield* call(() => checkDirectory('subtitles', screen, stepId)))) return;
    const arrivals: SubtitleTrack[] = [];
    for (const track of tracks) {
      if (!track?.file) return;
      const path = `${getRelativeDirectoryPath('subtitles', screen)}/${stepId}/${toFileName(track.label)}`;
      touched.add(path);
      if (yield* call(downloadFile, track.file, FILE_SYSTEM_PATH + path)) arrivals.push({ ...track, file: path });
    }
    if (arrivals.length === 0) return;

    const former = yield* select(({ media }: RootState) => media.subtitles[screen]?.[stepId]);
    for (const { file } of former ?? []) if (file) touched.add(file);
    yield* put(storeSubtitles(screen, stepId, arrivals));
  });
