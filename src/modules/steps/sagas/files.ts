import { call, cancel, put, type SagaGenerator, select, takeEvery } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeComplexFlag, storeFlag } from '@/modules/flags/actions';
import { COMPLEX_FLAGS } from '@/modules/flags/constants';
import { flagSelector } from '@/modules/flags/selectors';
import { uploadFileCompleted } from '@/modules/media/actions';
import { MediaFileType } from '@/modules/media/constants';
import { storeTempFile, uploadAllFiles } from '@/modules/media/sharedSagas';
import type { UploadFile, UploadResult } from '@/modules/media/types';
import { withinSession } from '@/modules/middleware/withinSession';
import { timeZoneSelector, userIdSelector } from '@/modules/profile/selectors';
import { showFailure, Untold } from '@/modules/workflows/failures';
import { inTurn } from '@/modules/workflows/inTurn';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { watchEvery } from '@/modules/workflows/watchers';
import { isUnanswered } from '@/platform/http';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { toFormData } from '@/utils/formData';
import { toPair } from '@/utils/query';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import {
  addTempUploadedFiles,
  deleteSentFile,
  removeSentFile,
  removeUploadedFile,
  retryUploadFile,
  sendFiles,
  setSentFiles,
  storeSentFile,
  storeTempUploadedFiles,
  uploadFiles,
} from '../actions';
import type { FilesStateAnswer, HandedInFile } from '../answers';
import { FLAGS, getDeleteLoadingFlag, getSendFilesErrorFlag, getSendFilesLoadingFlag, StepType } from '../constants';
import { formatFileUploadContent } from '../formatters/content';
import { sentFilesSelector, uploadedFilesSelector } from '../selectors/record';
import type { UploadedFile } from '../types';
import { fetchCurrentContent } from './load';

/** Files that are picked one after the other, or tried again, go up side by side. */
let uploadsUnderWay = 0;

function* upload(stepId: number, picked: UploadFile[]) {
  // A picked picture names its own file there. In a step, only what has arrived has an address.
  const files = picked.map((file) => ({ ...file, url: undefined }));
  const results: UploadResult[] = [];
  // Each as it comes: the app can end before the others arrive, and a file may be tried again beside them.
  const storeResults = () => put(storeTempUploadedFiles(stepId, results.splice(0)));
  const arrivals = yield* takeEvery(uploadFileCompleted, storeResults);
  uploadsUnderWay += 1;
  try {
    yield* put(storeFlag(FLAGS.FILES_UPLOAD_LOADING, true));
    for (const { fileName } of files) {
      yield* put(storeComplexFlag(COMPLEX_FLAGS.FILE_TEMP_UPLOADING_LOADING, fileName, { value: true }));
    }
    yield* put(addTempUploadedFiles(stepId, files));
    yield* call(uploadAllFiles, files, MediaFileType.FileUploadStep, results, { displayToastTop: true });
  } finally {
    yield* cancel(arrivals);
    yield* storeResults();
    uploadsUnderWay -= 1;
    if (uploadsUnderWay === 0) yield* put(storeFlag(FLAGS.FILES_UPLOAD_LOADING, false));
  }
}

/** Tells the learner when there is none. */
function* checkConnection() {
  const isConnected = yield* select(isConnectedSelector);
  if (!isConnected) ToastsService.showError(t('no_connection'));
  return isConnected;
}

/** The platform keeps one record of all files of a step: each change writes what the one before has left. */
const changeFiles = <Result>(stepId: number, change: () => SagaGenerator<Result>) =>
  withinSession(inTurn(`files/${stepId}`, change));

function* validateStep(stepId: number, fileId: number) {
  const content = {
    state: 'success',
    idfile: fileId,
    iduser: yield* select(userIdSelector),
    createddate: TimeHelper.currentDate(),
  };
  yield* sendToMiddleware('POST', `/step_fileupload/validate/${stepId}`, toFormData(content));
}

/** The files that the platform has for the step. */
function* fetchSentFiles(stepId: number) {
  const content = yield* fetchCurrentContent(stepId, StepType.FileUpload);
  return formatFileUploadContent(content).sentFiles ?? [];
}

/** Tells the page of a lost answer. */
function* noteLoss<Answer>(stepId: number, request: SagaGenerator<Answer>): SagaGenerator<Answer> {
  try {
    return yield* request;
  } catch (failure) {
    if (isUnanswered(failure)) yield* put(storeFlag(getSendFilesErrorFlag(stepId), true));
    throw failure;
  }
}

function* isHandedIn(stepId: number, fileId: number): SagaGenerator<boolean> {
  return (yield* fetchSentFiles(stepId)).some(({ id }) => id === fileId);
}

function* handIn(stepId: number, fileId: number) {
  yield* askIfLost(
    () => noteLoss(stepId, validateStep(stepId, fileId)),
    function* look(failure) {
      if (!(yield* isHandedIn(stepId, fileId))) throw failure;
    },
  );
}

/** Remembered with the file: when the next call fails, the learner's second try must not make another one. */
function* makeLastingFile(stepId: number, { url, fileName, fileId }: UploadedFile) {
  if (fileId) return { id: fileId, url };
  const file = { fileUrl: url, fileName, fileType: MediaFileType.FileUploadStep };
  // A second one that is never handed in does no harm.
  const lasting = yield* askIfLost(() => noteLoss(stepId, storeTempFile(file)));
  if (!lasting?.id) return undefined;

  const made = { id: lasting.id, url: lasting.url ?? url };
  yield* put(storeTempUploadedFiles(stepId, [{ fileName, fileId: made.id, url: made.url, isRetry: false }]));
  return made;
}

/** Whether the file was handed in. */
function* sendOneFile(stepId: number, file: UploadedFile): SagaGenerator<boolean> {
  const { fileName, fileRealName, name, type } = file;
  const lasting = yield* makeLastingFile(stepId, file);
  if (!lasting) return false;

  yield* handIn(stepId, lasting.id);
  const zone = yield* select(timeZoneSelector);
  yield* put(
    storeSentFile(stepId, {
      id: lasting.id,
      name: fileRealName || name || fileName,
      createddate: TimeHelper.currentTimeZonedDate(zone, GlobalDateFormats.mysql),
      url: lasting.url ?? '',
      type,
    }),
  );
  yield* put(removeUploadedFile(stepId, fileName));
  return true;
}

/** Gives the number of files that were handed in. One that fails keeps none of the others back. */
function* sendAllFiles(stepId: number): SagaGenerator<number> {
  const names = Object.keys(yield* select(uploadedFilesSelector, stepId));
  const failures: unknown[] = [];
  let count = 0;
  for (const name of names) {
    // The file may have been taken away meanwhile.
    const file = (yield* select(uploadedFilesSelector, stepId))[name];
    if (!file?.url) continue;
    try {
      if (yield* call(sendOneFile, stepId, file)) count += 1;
    } catch (error) {
      failures.push(error);
      reportFailure('A file could not be handed in:', error);
    }
  }
  // One of which nobody tells was not refused.
  if (failures.length > 0) showFailure(failures.find((failure) => failure instanceof Untold) ?? failures[0]);
  return count;
}

/** Another device may have handed in some, or taken some back. When the platform does not tell, what shows stays. */
function* renewSentFiles(stepId: number) {
  try {
    const sentFiles = yield* withinSession(fetchSentFiles(stepId));
    const held = yield* select(sentFilesSelector, stepId);
    // The platform gives its own names to what was handed in here.
    const files = sentFiles.map((file) => held?.find(({ id }) => id === file.id) ?? file);
    yield* put(setSentFiles(stepId, files));
  } catch (error) {
    reportFailure(`The files of step ${stepId} could not be loaded:`, error);
  }
}

function* sendFilesSaga({ payload: { stepId, files } }: ReturnType<typeof sendFiles>) {
  const loading = getSendFilesLoadingFlag(stepId);
  if ((yield* select(flagSelector, loading)) === true || !(yield* checkConnection())) return;

  yield* put(storeFlag(getSendFilesErrorFlag(stepId), false));
  yield* put(storeFlag(loading, true));
  try {
    const count = yield* changeFiles(stepId, () => sendAllFiles(stepId));
    if (count === files.length) ToastsService.showSuccess(t('step_file_upload.sending_success'));
  } finally {
    yield* put(storeFlag(loading, false));
  }
  yield* call(renewSentFiles, stepId);
}

/** Whether the platform has confirmed it. */
function* takeBack(stepId: number, fileId: number): SagaGenerator<boolean> {
  const userId = yield* select(userIdSelector);
  const path = `/userstepstates/getCurrentUserstepstateByStepId/${stepId}?iduser=${userId}`;
  const state = yield* getFromMiddleware<FilesStateAnswer | null>(path);
  if (!state) throw new Error('The platform keeps nothing of the step');

  const files: Record<string, HandedInFile> = JSON.parse(state.data || 'null') ?? {};
  const others = Object.entries(files)
    .filter(([, { idfile }]) => Number(idfile) !== Number(fileId))
    .map(([key, file]) => [key, { ...file, idfile: String(file.idfile) }]);
  const body = others.length > 0 ? toPair('data', JSON.stringify(Object.fromEntries(others))) : 'data=null&disabled=1';
  return Boolean(yield* sendToMiddleware('PUT', `/userstepstates/${state.id}`, body));
}

function* deleteSentFileSaga({ payload: { stepId, fileId } }: ReturnType<typeof deleteSentFile>) {
  if (!(yield* checkConnection())) return;

  const loading = getDeleteLoadingFlag(fileId);
  yield* put(storeFlag(loading, true));
  try {
    const look = function* look() {
      return !(yield* isHandedIn(stepId, fileId)) || (yield* takeBack(stepId, fileId));
    };
    if (!(yield* changeFiles(stepId, () => askIfLost(() => takeBack(stepId, fileId), look)))) return;
    yield* call(renewSentFiles, stepId);
    // The step is open again only where nothing else is left.
    yield* put(removeSentFile(stepId, fileId));
    ToastsService.showSuccess(t('step_file_upload.remove_success'));
  } catch (error) {
    reportFailure('A file could not be taken back:', error);
    showFailure(error);
  } finally {
    yield* put(storeFlag(loading, false));
  }
}

/** What the learner hands in. */
export const fileSagas = [
  watchEvery(uploadFiles, ({ payload }) => upload(payload.stepId, payload.files)),
  watchEvery(retryUploadFile, ({ payload }) => upload(payload.stepId, [payload.file])),
  watchEvery(sendFiles, sendFilesSaga),
  watchEvery(deleteSentFile, deleteSentFileSaga),
];
