import { isAnyOf } from '@reduxjs/toolkit';
import { call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { getDocumentType, isReadable } from '@/modules/media/fileTypes';
import { downloadedFilesSelector } from '@/modules/media/selectors';
import { downloadAndStoreFile, withFiles } from '@/modules/media/sharedDownloadSagas';
import { resetStepsOffline, setDocumentDownloadState, storeStepOffline } from '@/modules/steps/actions';
import type { StepContentAnswer } from '@/modules/steps/answers';
import { DownloadState, StepType } from '@/modules/steps/constants';
import { getStepEndpoint } from '@/modules/steps/kinds';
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

type Link = Pick<StepContentAnswer, 'tempLink' | 'extension'>;

function* fetchLinked({ tempLink, extension }: Link, stepId: number): SagaGenerator<string | undefined> {
  if (!tempLink) return undefined;
  const kind = getDocumentType(extension, tempLink) ?? 'document';
  // The link may not tell what it leads to.
  const file = { remoteUri: tempLink, fileName: `${kind}-${stepId}`, extension: extension || undefined };
  const path = yield* downloadAndStoreFile('documents', 'step', file, true, stepId);
  if (path && isReadable(path)) yield* put(storeStepOffline(stepId, DownloadState.Terminated));
  return path && FILE_SYSTEM_PATH + path;
}

/** Nothing when the platform has none for us. */
function* renewLink(stepId: number): SagaGenerator<Link | undefined> {
  try {
    return yield* getFromMiddleware<StepContentAnswer>(getStepEndpoint(stepId, StepType.Document));
  } catch (error) {
    reportFailure(`The document of step ${stepId} has no new link:`, error);
    return undefined;
  }
}

/** The link that came with the step opens its file for a short time only. */
function* fetchByLink(stepId: number): SagaGenerator<string | undefined> {
  const content = yield* select(stepContentSelector, stepId);
  const path = content?.stepType === StepType.Document && (yield* call(fetchLinked, content, stepId));
  if (path) return path;
  const link = yield* call(renewLink, stepId);
  return link && (yield* call(fetchLinked, link, stepId));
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
    const copy = former?.fileUri === former?.originalFileUri ? undefined : former?.fileUri;
    const hasReadableCopy = copy !== undefined && isReadable(copy);
    const isShown = !hasReadableCopy && isReadable(path);
    yield* put(
      isShown ? storeDocument(boxId, getDocumentType(null, path), path, path) : storeOriginalFileUri(boxId, path),
    );
    if (hasReadableCopy || isShown) yield* put(storeStepOffline(stepId, DownloadState.Terminated));
    return FILE_SYSTEM_PATH + path;
  });

type Source = ReturnType<typeof downloadOriginalDocument>['payload']['box'];

function* findOriginal(box: Source, stepId: number): SagaGenerator<string | undefined> {
  const stored = yield* select(storedFileSelector, stepId);
  if (stored || !box) return stored;
  // The store's ids are numbers. This is the address of a copy that has gone meanwhile, or a link that may have run out.
  if (Number.isNaN(Number(box))) return yield* call(fetchByLink, stepId);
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
