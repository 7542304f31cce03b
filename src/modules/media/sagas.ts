import { isAnyOf } from '@reduxjs/toolkit';
import { call } from 'typed-redux-saga';
import { downloadOriginalDocument } from '@/modules/documents/actions';
import { downloadResourceOffline } from '@/modules/resources/actions';
import { downloadSessions } from '@/modules/sessions/actions';
import { downloadAllSteps, downloadStep } from '@/modules/steps/actions';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { files } from '@/platform/files';
import {
  downloadFiles,
  removeFilesByList,
  removeFilesByScreen,
  storeFile,
  storeFiles,
  storeSubtitles,
} from './actions';
import { downloadAndStoreFiles } from './sharedDownloadSagas';

function* downloadFilesSaga({ payload: { type, screen, files: list } }: ReturnType<typeof downloadFiles>) {
  yield* downloadAndStoreFiles(type, screen, list);
}

/** By these, learners take something along. A picture that comes in passing is not worth a question. */
const DOWNLOADS = [
  downloadStep,
  downloadAllSteps,
  downloadSessions,
  downloadOriginalDocument,
  downloadResourceOffline,
].map(({ type }) => type);

function* keepFiles() {
  yield* call(files.keep);
}

const isRecord = isAnyOf(storeFile, storeFiles, storeSubtitles, removeFilesByList, removeFilesByScreen);

export const mediaSagas = [
  // A tab that does not know a file would forget it for all.
  ...shareChanges('media', isRecord),
  watchEvery(downloadFiles, downloadFilesSaga),
  watchEvery(DOWNLOADS, keepFiles),
];
