import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { resetModuleOfflineById, resetModulesOffline } from '@/modules/courseModules/actions';
import { trainingSelector } from '@/modules/trainings/selectors';
import { adoptTraining } from '@/modules/trainings/sharedSagas';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { tabs } from '@/platform/tabs';
import type { RootState } from '@/store/current';
import {
  addTempUploadedFiles,
  removeAllStepsByIds,
  removeDownloadedStep,
  removeSentFile,
  removeUploadedFile,
  resetStepsOffline,
  storeSentFile,
  storeStepOffline,
  storeSteps,
  storeTempUploadedFiles,
  takeOverDownload,
} from '../actions';
import { DownloadState } from '../constants';
import { stepDownloadStateSelector, stepSelector, uploadedFilesSelector } from '../selectors/record';
import { isAhead } from './loadStepOnce';

// A tab that has not heard of the others' changes would hand the same files in once more.

const FILES = 'steps/files';

/** What is still on its way can only be tried again in the tab that has the file. */
function* tellArrivals({ payload: { stepId, files } }: ReturnType<typeof storeTempUploadedFiles>) {
  const uploaded = yield* select(uploadedFilesSelector, stepId);
  const arrived = files.flatMap(({ fileName }) => uploaded[fileName] ?? []).filter(({ url }) => url);
  if (arrived.length > 0) tabs.tell(FILES, addTempUploadedFiles(stepId, arrived));
}

// Nor would it know what is on the device. It saves whole records, and would take the marks and contents away.

const DOWNLOADS = 'steps/downloads';

const isRemoval = isAnyOf(
  removeDownloadedStep,
  removeAllStepsByIds,
  resetStepsOffline,
  resetModuleOfflineById,
  resetModulesOffline,
);

const modulesOfSelector = ({ modules }: RootState, ids: number[] = []) =>
  Object.fromEntries(ids.flatMap((id) => (modules.items[id] ? [[id, modules.items[id]]] : [])));

/** A download that is under way concerns its own tab alone. */
function* tellDownload({ payload: { stepId, downloadState } }: ReturnType<typeof storeStepOffline>) {
  if (!downloadState) tabs.tell(DOWNLOADS, removeDownloadedStep(stepId));
  if (downloadState !== DownloadState.Terminated) return;
  const step = yield* select(stepSelector, stepId);
  if (!step) return;
  const training = yield* select(trainingSelector, step.trainingId);
  const modules = yield* select(modulesOfSelector, training?.modules);
  tabs.tell(DOWNLOADS, takeOverDownload(stepId, step, training, modules));
}

function* takeOver({ payload: { stepId, step, training, modules } }: ReturnType<typeof takeOverDownload>) {
  yield* call(adoptTraining, training, modules);
  const own = yield* select(stepDownloadStateSelector, stepId);
  const downloadState = own === DownloadState.InProgress ? own : DownloadState.Terminated;
  const isAheadHere = yield* select(isAhead, stepId);
  yield* put(storeSteps({ [stepId]: { ...(isAheadHere ? {} : step), downloadState } }));
}

export const tabSagas = [
  ...shareChanges(FILES, isAnyOf(removeUploadedFile, storeSentFile, removeSentFile)),
  watchEvery(storeTempUploadedFiles, tellArrivals),
  ...shareChanges(DOWNLOADS, isRemoval),
  watchEvery(storeStepOffline, tellDownload),
  watchEvery(takeOverDownload, takeOver),
];
