import { isAnyOf } from '@reduxjs/toolkit';
import { select } from 'typed-redux-saga';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { tabs } from '@/platform/tabs';
import {
  addTempUploadedFiles,
  removeSentFile,
  removeUploadedFile,
  storeSentFile,
  storeTempUploadedFiles,
} from '../actions';
import { uploadedFilesSelector } from '../selectors/record';

// A tab that has not heard of the others' changes would hand the same files in once more.

const TOPIC = 'steps/files';

/** What is still on its way can only be tried again in the tab that has the file. */
function* tellArrivals({ payload: { stepId, files } }: ReturnType<typeof storeTempUploadedFiles>) {
  const uploaded = yield* select(uploadedFilesSelector, stepId);
  const arrived = files.flatMap(({ fileName }) => uploaded[fileName] ?? []).filter(({ url }) => url);
  if (arrived.length > 0) tabs.tell(TOPIC, addTempUploadedFiles(stepId, arrived));
}

export const tabSagas = [
  ...shareChanges(TOPIC, isAnyOf(removeUploadedFile, storeSentFile, removeSentFile)),
  watchEvery(storeTempUploadedFiles, tellArrivals),
];
