import { isAnyOf } from '@reduxjs/toolkit';
import { call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { getDocumentType, getFileExtensionFromUri } from '@/modules/media/fileTypes';
import { downloadedFilesSelector } from '@/modules/media/selectors';
import { downloadAndStoreFile, withFiles } from '@/modules/media/sharedDownloadSagas';
import { resetStepsOffline, setDocumentDownloadState, storeStepOffline } from '@/modules/steps/actions';
import { DownloadState, StepType } from '@/modules/steps/constants';
import { stepContentSelector, stepSelector } from '@/modules/steps/selectors/record';
import { showDeviceFailure, showFailure } from '@/modules/workflows/failures';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchLatest } from '@/modules/workflows/watchers';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { openFile } from '@/platform/fileViewer';
import { mediaLibrary } from '@/platform/mediaLibrary';
import type { MediaLibrary } from '@/platform/mediaLibrary/types';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { displayPermissionDenied, requestWriteStorage } from '@/services/permissions';
import { ToastsService } from '@/services/toasts/ToastsService';
import type { RootState } from '@/store/current';
import { getErrorMessage } from '@/utils/errors';
import {
  downloadOriginalDocument,
  removeAllDocuments,
  removeDocument,
  storeDocument,
  storeOriginalFileUri,
} from './actions';
import { BoxHelper } from './BoxHelper';
import { documentSelector, originalFileSelector } from './selectors';
import { checkDocumentsDirectory, downloadFile, touchCopies } from './sharedSagas';

/** What the system's viewer says, after it has told the learner. */
const NO_APP = 'No app associated with this mime type';

async function saveInLibrary(library: MediaLibrary, uri: string): Promise<void> {
  if (await requestWriteStorage()) {
    await library.save(uri);
    ToastsService.showSuccess(t('downloaded_document'));
    return;
  }
  showDeviceFailure();
  displayPermissionDenied(t('access_photos_or_media_denied'));
}

/** Gives the learner a file on the device. */
async function handOver(uri: string): Promise<void> {
  // The library takes nothing else.
  const isMedia = !['document', undefined].includes(getDocumentType(null, uri));
  try {
    if (mediaLibrary && isMedia) await saveInLibrary(mediaLibrary, uri);
    else await openFile(uri, { suggestsApps: true });
  } catch (error) {
    reportFailure('A document could not be handed over:', error);
    if (getErrorMessage(error) !== NO_APP) showDeviceFailure();
  }
}

/** The address of the document's copy among the files of steps. */
function storedFileSelector(state: RootState, stepId: number): string | undefined {
  const [path] = Object.values(downloadedFilesSelector(state, stepId, 'document').documentFiles);
  return path && FILE_SYSTEM_PATH + path;
}

function* fetchLinked(address: string, stepId: number): SagaGenerator<string | undefined> {
  const content = yield* select(stepContentSelector, stepId);
  // The link may not tell.
  const told = content?.stepType === StepType.Document ? content.extension : undefined;
  const extension = told || getFileExtensionFromUri(address);
  const file = {
    remoteUri: address,
    fileName: `${getDocumentType(extension, address) ?? 'document'}-${stepId}`,
    extension,
  };
  const path = yield* downloadAndStoreFile('documents', 'step', file, true, stepId);
  if (!path) return undefined;
  yield* put(storeStepOffline(stepId, DownloadState.Terminated));
  return FILE_SYSTEM_PATH + path;
}

const fetchOriginal = (boxId: number | string, stepId: number): SagaGenerator<string | undefined> =>
  withFiles(function* fetchNewest(touched) {
    const canAsk = buildValues.boxToken && (yield* select(isConnectedSelector));
    if (!canAsk || !(yield* call(checkDocumentsDirectory))) return undefined;
    const info = yield* call(BoxHelper.getFileInfo, buildValues.boxToken, boxId);
    const path = yield* downloadFile(boxId, info?.authenticated_download_url, info?.extension, touched);
    if (!path) return undefined;

    const former = yield* select(documentSelector, boxId);
    touchCopies(former, touched);
    // The step shows the readable copy, and could show few originals.
    const hasReadableCopy = former?.fileUri && former.fileUri !== former.originalFileUri;
    const kind = getDocumentType(info?.extension, path);
    yield* put(hasReadableCopy ? storeOriginalFileUri(boxId, path) : storeDocument(boxId, kind, path, path));
    yield* put(storeStepOffline(stepId, DownloadState.Terminated));
    return FILE_SYSTEM_PATH + path;
  });

type Source = ReturnType<typeof downloadOriginalDocument>['payload']['box'];

function* findOriginal(box: Source, stepId: number): SagaGenerator<string | undefined> {
  const stored = yield* select(storedFileSelector, stepId);
  // In a browser such an address begins like one of another host. Without a record its file has gone.
  if (stored || !box || String(box).startsWith(FILE_SYSTEM_PATH)) return stored;
  if (/^https?:\/\//.test(String(box))) return yield* fetchLinked(String(box), stepId);
  return (yield* fetchOriginal(box, stepId)) ?? (yield* select(originalFileSelector, box));
}

function* downloadOriginalDocumentSaga({ payload }: ReturnType<typeof downloadOriginalDocument>) {
  const { box, stepId } = payload;
  yield* put(setDocumentDownloadState(stepId, true));
  let ending: { uri?: string; removal?: unknown } = {};
  try {
    // The sheet of options closes when the mark falls. It has to be drawn with it, also for a file that is there.
    yield* delay(0);
    // Whoever removes all downloads ends this one, too.
    ending = yield* race({ uri: call(findOriginal, box, stepId), removal: take(resetStepsOffline) });
  } finally {
    // After the end of the session there is no such step.
    const step = yield* select(stepSelector, stepId);
    if (step?.isDocumentDownloading) yield* put(setDocumentDownloadState(stepId, false));
  }
  if (ending.uri) yield* call(handOver, ending.uri);
  else if (!ending.removal) showFailure();
}

const isRecord = isAnyOf(storeDocument, storeOriginalFileUri, removeDocument, removeAllDocuments);

export const documentsSagas = [
  ...shareChanges('documents', isRecord),
  watchLatest(downloadOriginalDocument, downloadOriginalDocumentSaga),
];
