import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { buildValues } from '@/config/buildValues';
import { buildFileName, type TouchedFiles, withFiles } from '@/modules/media/sharedDownloadSagas';
import type { FileKind } from '@/modules/media/types';
import { deleteOfflineResource } from '@/modules/resources/actions';
import { removeDownloadedStep } from '@/modules/steps/actions';
import { DownloadState } from '@/modules/steps/constants';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { RootState } from '@/store/current';
import { removeDocument, storeDocument } from './actions';
import { BoxHelper } from './BoxHelper';
import { DOCUMENT_DIRECTORY_PATH, RELATIVE_DOCUMENT_DIRECTORY_PATH } from './constants';
import { documentSelector } from './selectors';
import type { StoredDocument } from './types';

export async function checkDocumentsDirectory(): Promise<boolean> {
  try {
    await files.makeFolder(DOCUMENT_DIRECTORY_PATH);
    return true;
  } catch (error) {
    reportFailure('The folder for documents could not be made:', error);
    return false;
  }
}

/** Gives the path of the new file below the app's folder. Nothing after a failure. */
export function* downloadFile(
  name: number | string,
  url: string | null | undefined,
  extension: string | null | undefined,
  touched: TouchedFiles,
): SagaGenerator<string | undefined> {
  if (!url || !extension || !buildValues.boxToken) return undefined;
  const path = `${RELATIVE_DOCUMENT_DIRECTORY_PATH}/${buildFileName(String(name), extension)}`;
  touched.add(path);
  const isThere = yield* call(BoxHelper.downloadBoxFile, buildValues.boxToken, url, FILE_SYSTEM_PATH + path);
  return isThere ? path : undefined;
}

/** What no record names any more goes with the workflow that has touched it. */
export function touchCopies(document: StoredDocument | undefined, touched: TouchedFiles): void {
  for (const path of [document?.fileUri, document?.originalFileUri]) if (path) touched.add(path);
}

/**
 * Brings a document of the document store onto the device: a copy that can be read there, and the original beside it where
 * the learner may have that. Gives the path of the readable one. After a failure what was there before stays.
 */
export const downloadAndStoreDocumentForOfflineView = (
  boxId: number | string,
  fileType: FileKind,
  fileUrl: string,
  fileExtension: string,
  allowDownload?: boolean | number | string | null,
  originalFileUrl?: string | null,
  originalFileExtension?: string | null,
): SagaGenerator<string | undefined> =>
  withFiles(function* store(touched) {
    if (!(yield* call(checkDocumentsDirectory))) return undefined;
    const copy = yield* downloadFile(boxId, fileUrl, fileExtension, touched);
    if (!copy) return undefined;

    function* getOriginal() {
      if (!allowDownload) return undefined;
      if (originalFileUrl === fileUrl && originalFileExtension === fileExtension) return copy;
      return yield* downloadFile(boxId, originalFileUrl, originalFileExtension, touched);
    }
    const original = yield* getOriginal();
    touchCopies(yield* select(documentSelector, boxId), touched);
    // Of the former record nothing must stay, such as an original that is not to be had any more.
    yield* put(removeDocument(boxId));
    yield* put(storeDocument(boxId, fileType, copy, original));
    return copy;
  });

interface DeletedItem {
  id: number;
  content?: object | null;
}

const boxIdOf = (content: object | null | undefined): unknown =>
  content && 'boxid' in content ? content.boxid : undefined;

/** Whether another downloaded step shows the same document: there is one copy for all. */
const isNeededSelector = ({ steps }: RootState, boxId: number | string, stepId?: number): boolean =>
  Object.entries(steps.items).some(
    ([id, step]) =>
      Number(id) !== stepId &&
      step?.downloadState === DownloadState.Terminated &&
      String(boxIdOf(step.content)) === String(boxId),
  );

function* deleteCopies(boxId: number | string) {
  const { fileUri, originalFileUri } = (yield* select(documentSelector, boxId)) ?? {};
  for (const path of new Set([fileUri, originalFileUri])) {
    // One that is missing is as good as deleted.
    if (path) yield* call(files.remove, FILE_SYSTEM_PATH + path);
  }
  yield* put(removeDocument(boxId));
}

/** Calls `onDeleted` when the copies of a step's or resource's document are gone. It never fails. */
export function* handleDeleteDocument(
  { id, content }: DeletedItem,
  isResource = false,
  onDeleted?: () => void,
): SagaGenerator<void> {
  try {
    const boxId = boxIdOf(content);
    const isKnown = typeof boxId === 'number' || typeof boxId === 'string';
    if (isKnown && !(yield* select(isNeededSelector, boxId, isResource ? undefined : id)))
      yield* call(deleteCopies, boxId);
    yield* put(isResource ? deleteOfflineResource(id) : removeDownloadedStep(id));
    onDeleted?.();
  } catch (error) {
    reportFailure(`The document of ${id} could not be deleted:`, error);
  }
}
