import { all, call, cancel, delay, put, race, type SagaGenerator, select, take, takeEvery } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeComplexFlag } from '@/modules/flags/actions';
import { COMPLEX_FLAGS } from '@/modules/flags/constants';
import { flagEntrySelector } from '@/modules/flags/selectors';
import { withinSession } from '@/modules/middleware/withinSession';
import { ResponseErrorType } from '@/platform/http';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import { cancelUploadTempMedia, clearCancelUploadList, uploadFileCompleted } from './actions';
import { FILES_AT_ONCE, type MediaFileType } from './constants';
import { sendFile } from './sendFile';
import type { UploadFile, UploadOptions, UploadProgress, UploadResult } from './types';

export { storeTempFile } from './sendFile';

const { FILE_TEMP_UPLOADING_LOADING, FILE_UPLOAD_LOADING } = COMPLEX_FLAGS;

/** The learner may try again after each of them, but not after one more. */
const FORGIVEN_FAILURES = 3;

/** Milliseconds for which a file is seen to be complete. */
const LAST_PAUSE = 200;

const progressOf = (fileName: string) => select(flagEntrySelector<UploadProgress>, FILE_UPLOAD_LOADING, fileName);

const storeProgress = (fileName: string, progress: UploadProgress) =>
  put(storeComplexFlag(FILE_UPLOAD_LOADING, fileName, { ...progress }));

const stopWaiting = (fileName: string) =>
  put(storeComplexFlag(FILE_TEMP_UPLOADING_LOADING, fileName, { value: false }));

const isCancelOf = (fileName: string) => (action: unknown) =>
  cancelUploadTempMedia.match(action) && action.payload.fileName === fileName;

interface Batch {
  folder: MediaFileType;
  options: UploadOptions;
  results: UploadResult[];
  /** What the platform did not want. */
  refused: string[];
}

function* showFailure(error: unknown, displayToastTop?: boolean) {
  const isNetworkIssue =
    getErrorMessage(error) === ResponseErrorType.RequestTimedOut || !(yield* select(isConnectedSelector));
  const text = t(isNetworkIssue ? 'network_issue_while_uploading_file' : 'something_went_wrong');
  ToastsService.showError(text, undefined, displayToastTop);
}

function* countFailure(fileName: string) {
  const { numRetries = 0 } = (yield* progressOf(fileName)) ?? {};
  const isRetry = numRetries < FORGIVEN_FAILURES;
  yield* storeProgress(fileName, { value: true, isRetry, numRetries: numRetries + 1, hasError: !isRetry });
}

/** Sends one file, unless somebody cancels it. */
function* uploadFile(file: UploadFile, { folder, options, results, refused }: Batch) {
  const { fileName } = file;
  let hasFailed = false;

  function* showProgress(percentage: number) {
    yield* storeProgress(fileName, { ...(yield* progressOf(fileName)), value: true, isRetry: false, percentage });
  }
  function* send() {
    const result = yield* sendFile(file, folder, options, showProgress);
    if (result) yield* delay(LAST_PAUSE);
    else refused.push(fileName);
    return result;
  }
  try {
    const { result } = yield* race({ result: call(send), cancel: take(isCancelOf(fileName)) });
    results.push(result ?? { fileName, status: false });
  } catch (error) {
    hasFailed = true;
    reportFailure('A file could not be uploaded:', error);
    yield* showFailure(error, options.displayToastTop);
    yield* countFailure(fileName);
    results.push({ ...file, isRetry: true });
  } finally {
    if (!hasFailed) yield* storeProgress(fileName, { value: false });
    yield* stopWaiting(fileName);
    yield* put(uploadFileCompleted(fileName));
  }
}

/**
 * Uploads files, and adds to `results` how each of them went, in the order in which they end. A file that was cancelled
 * before its turn has none. It never fails.
 */
export function* uploadAllFiles(
  files: UploadFile[],
  folder: MediaFileType,
  results: UploadResult[],
  options: UploadOptions = {},
): SagaGenerator<void> {
  const waiting = [...files];
  const batch: Batch = { folder, options, results, refused: [] };

  function* skip({ payload }: ReturnType<typeof cancelUploadTempMedia>) {
    const index = waiting.findIndex(({ fileName }) => fileName === payload.fileName);
    if (index < 0) return;
    waiting.splice(index, 1);
    yield* stopWaiting(payload.fileName);
  }
  function* uploadNext(): SagaGenerator<void> {
    for (let file = waiting.shift(); file; file = waiting.shift()) yield* call(uploadFile, file, batch);
  }

  yield* put(clearCancelUploadList());
  const cancels = yield* takeEvery(cancelUploadTempMedia, skip);
  try {
    yield* withinSession(all(Array.from({ length: FILES_AT_ONCE }, () => call(uploadNext))));
  } finally {
    yield* cancel(cancels);
    for (const { fileName } of waiting) yield* stopWaiting(fileName);
    yield* put(clearCancelUploadList());
  }
  if (batch.refused.length > 0) {
    ToastsService.showError(t('something_went_wrong'), undefined, options.displayToastTop);
  }
}
