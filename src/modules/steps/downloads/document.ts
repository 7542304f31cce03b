import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { buildValues } from '@/config/buildValues';
import { BoxHelper } from '@/modules/documents/BoxHelper';
import { documentSelector } from '@/modules/documents/selectors';
import { downloadAndStoreDocumentForOfflineView, handleDeleteDocument } from '@/modules/documents/sharedSagas';
import { handleDeleteMedia, removeItemFiles } from '@/modules/media/sharedDeletionSagas';
import { downloadAndStoreFile } from '@/modules/media/sharedDownloadSagas';
import { storeStepOffline } from '../actions';
import type { StepContentAnswer } from '../answers';
import { DownloadState, StepType } from '../constants';
import { stepDownloadStateSelector } from '../selectors/record';
import type { StepType as Kind } from '../types';
import type { DownloadKind } from './types';

function* downloadFromStore(boxId: number | string, { allowdownload }: StepContentAnswer): SagaGenerator<boolean> {
  const { boxToken } = buildValues;
  if (!boxToken || Number.isNaN(Number(boxId))) throw new Error('The document store cannot be asked for this document');

  const info = yield* call(BoxHelper.getFileInfo, boxToken, boxId);
  const file = info && BoxHelper.getOfflineFileToDownload(info);
  if (!file) throw new Error('The document store has nothing that can be read on the device');
  const path = yield* call(
    downloadAndStoreDocumentForOfflineView,
    boxId,
    file.fileType,
    file.fileUrl,
    file.fileExtension,
    Boolean(allowdownload),
    file.originalFileUrl,
    file.originalFileExtension,
  );
  return Boolean(path);
}

export function* handleDocumentDownload(
  stepId: number,
  stepType: Kind,
  content: StepContentAnswer,
): SagaGenerator<boolean> {
  const { boxid, tempLink, extension } = content;
  if (boxid) {
    try {
      const isThere = yield* call(downloadFromStore, boxid, content);
      // What an earlier link has brought would be taken for the step's document.
      if (isThere) yield* call(removeItemFiles, stepId, stepType);
      return isThere;
    } finally {
      // One that was there before can still be read, unless the learner has removed the step meanwhile.
      const isWanted = yield* select(stepDownloadStateSelector, stepId);
      if (isWanted && (yield* select(documentSelector, boxid))?.fileUri)
        yield* put(storeStepOffline(stepId, DownloadState.Terminated));
    }
  }
  // A document without a file has nothing to fetch.
  if (!tempLink) return true;
  const file = { remoteUri: tempLink, fileName: `${stepType}-${stepId}`, extension: extension || undefined };
  return Boolean(yield* downloadAndStoreFile('documents', 'step', file, true, stepId));
}

export const document: DownloadKind = {
  download: handleDocumentDownload,
  // What came by a temporary link is one of the step's own files.
  remove: (step, onDeleted) =>
    step.content?.stepType === StepType.Document && step.content.boxid
      ? handleDeleteDocument(step, false, onDeleted)
      : handleDeleteMedia(step.id, StepType.Document, false, onDeleted),
};
