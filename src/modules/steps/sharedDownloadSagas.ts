import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { resetModulesOffline } from '@/modules/courseModules/actions';
import { removeAllDocuments } from '@/modules/documents/actions';
import { documentsSelector } from '@/modules/documents/selectors';
import { removeFilesByScreen } from '@/modules/media/actions';
import { getDirectoryPath } from '@/modules/media/files';
import { handleDeleteMedia, removeItemFiles } from '@/modules/media/sharedDeletionSagas';
import type { MediaKind } from '@/modules/media/types';
import { resetScorm } from '@/modules/scorm/actions';
import { SCORM_DIRECTORY } from '@/modules/scorm/constants';
import { secureAllProgress } from '@/modules/scorm/sharedPackageSagas';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { resetStepsOffline, storeStepOffline } from './actions';
import type { StepContentAnswer } from './answers';
import { DownloadState } from './constants';
import { ownFilesSelector } from './downloads/files';
import { DOWNLOADS } from './downloads/kinds';
import type { StoredStep } from './downloads/types';
import { getStepKind } from './readers';
import type { StepType } from './types';

/**
 * Brings onto the device what the player of a step needs, in place of what is there, and marks the step as "terminated".
 * Only `true` is success; a failure may also be thrown. The content is the one that the platform has sent.
 */
export function* handleDownload(
  stepId: number,
  stepType: StepType,
  content: StepContentAnswer,
): SagaGenerator<boolean> {
  if (!(yield* call(removeItemFiles, stepId, stepType, false, ownFilesSelector)))
    throw new Error('The former files cannot be deleted');
  const kind = DOWNLOADS[stepType];
  // Other kinds need no files.
  if (kind && (yield* call(kind.download, stepId, stepType, content)) !== true) return false;
  yield* put(storeStepOffline(stepId, DownloadState.Terminated));
  return true;
}

/** Calls `onDeleted` once the copy of a step is gone, and the step is no longer marked as downloaded. It never fails. */
export function* handleDeleteStep(step: StoredStep, onDeleted?: () => void): SagaGenerator<void> {
  const type = getStepKind(step);
  const kind = type && DOWNLOADS[type];
  if (!kind) return;
  if (kind.remove) yield* call(kind.remove, step, onDeleted);
  else yield* call(handleDeleteMedia, step.id, type, false, onDeleted, ownFilesSelector);
}

const KINDS: MediaKind[] = ['images', 'videos', 'documents', 'subtitles'];

/** Deletes everything that was downloaded of courses. Gives whether all of it is gone. */
export function* removeDownloadedSteps(): SagaGenerator<boolean> {
  try {
    yield* call(secureAllProgress);
    const documents = Object.values(yield* select(documentsSelector));
    const copies = documents.flatMap((document) => [document?.fileUri, document?.originalFileUri]);
    const places = [
      ...KINDS.map((kind) => getDirectoryPath(kind, 'step')),
      // They lie beside the files of the resource library.
      ...new Set(copies.flatMap((path) => (path ? FILE_SYSTEM_PATH + path : []))),
      SCORM_DIRECTORY,
    ];
    // First, as a step whose files are half gone must not count as downloaded.
    yield* put(resetStepsOffline());
    yield* put(resetModulesOffline());
    for (const place of places) yield* call(files.remove, place);
    yield* put(removeFilesByScreen('step'));
    yield* put(removeAllDocuments());
    yield* put(resetScorm());
    return true;
  } catch (error) {
    reportFailure('The downloads could not be removed:', error);
    return false;
  }
}
