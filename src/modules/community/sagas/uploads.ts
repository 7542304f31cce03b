import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeDraft } from '@/modules/drafts/actions';
import { storeComplexFlag } from '@/modules/flags/actions';
import { COMPLEX_FLAGS } from '@/modules/flags/constants';
import { MediaFileType } from '@/modules/media/constants';
import { getFileExtensionFromUri } from '@/modules/media/fileTypes';
import { uploadAllFiles } from '@/modules/media/sharedSagas';
import type { UploadFile, UploadResult } from '@/modules/media/types';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { files } from '@/platform/files';
import { getErrorMessage } from '@/utils/errors';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import { retryUploadTempMedia, uploadTempMedia } from '../actions';
import type { DirectUploadAnswer } from '../answers';
import { applyResults } from '../attachments';
import { FLAGS } from '../constants';
import { attachmentsSelector, getFilesDraft, type WrittenPlace } from '../writing';

/** The writer holds how each of them went, whoever looks at it by then. */
function* upload(place: WrittenPlace, picked: UploadFile[]): SagaGenerator<void> {
  for (const { fileName } of picked) {
    yield* put(storeComplexFlag(COMPLEX_FLAGS.FILE_TEMP_UPLOADING_LOADING, fileName, { value: true }));
  }
  const results: UploadResult[] = [];
  yield* call(uploadAllFiles, picked, MediaFileType.Community, results, { displayToastTop: true });
  const attachments = yield* select(attachmentsSelector, place);
  yield* put(storeDraft(getFilesDraft(place), applyResults(attachments, results)));
}

function* uploadTemporaryMediaSagas({ payload: { place, files: picked } }: ReturnType<typeof uploadTempMedia>) {
  const isThread = place.threadId !== undefined;
  const flag = isThread ? FLAGS.COMMUNITY_THREAD_FILE_UPLOAD_LOADING : FLAGS.COMMUNITY_FILE_UPLOAD_LOADING;
  yield* call(whileLoading<void>, flag, () => upload(place, picked));
}

const retryUploadTempMediaSagas = ({ payload: { place, file } }: ReturnType<typeof retryUploadTempMedia>) =>
  upload(place, [file]);

/** Of the files that people attach without a detour. */
const MIME_TYPES: Record<string, string | undefined> = {
  gif: 'image/gif',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  mov: 'video/quicktime',
  mp4: 'video/mp4',
  pdf: 'application/pdf',
  png: 'image/png',
};

type DirectUpload =
  { status: true; data: { name: string; uri?: string; fileId: number } } | { status: false; message: string };

/** Sends one file in one go, named by the time and the suffix. It never fails. */
export function* uploadAttachment(suffix: string, fileUri: string): SagaGenerator<DirectUpload> {
  try {
    const extension = getFileExtensionFromUri(fileUri.toLowerCase()) ?? '';
    const name = `${TimeHelper.currentUtcDate(GlobalDateFormats.file)}${suffix}.${extension}`;
    const form = new FormData();
    form.append('file', yield* call(files.toFormField, fileUri, name, MIME_TYPES[extension]));
    form.append('bucket', 'picture');
    form.append('path', 'community/');
    const answer = yield* sendToMiddleware<DirectUploadAnswer | null>('POST', '/mobiles/uploadS3File', form);
    if (!answer?.fileId) throw new Error(t('something_went_wrong'));
    return { status: true, data: { name, uri: answer.url, fileId: answer.fileId } };
  } catch (error) {
    return { status: false, message: getErrorMessage(error) };
  }
}

// Batches of a talk and of a thread go side by side.
export const uploadsSagas = [
  watchEvery(uploadTempMedia, uploadTemporaryMediaSagas),
  watchEvery(retryUploadTempMedia, retryUploadTempMediaSagas),
];
