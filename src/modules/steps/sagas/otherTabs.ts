import { type Action, isAnyOf, type UnknownAction } from '@reduxjs/toolkit';
import { buffers, eventChannel } from 'redux-saga';
import { fork } from 'redux-saga/effects';
import { call, put, select, take } from 'typed-redux-saga';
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

// Every tab saves the files of a step as it knows them. One that has not heard of the others' changes would undo them,
// and hand the same files in once more.

const TOPIC = 'steps/files';

const isChange = isAnyOf(removeUploadedFile, storeSentFile, removeSentFile);

/** What was heard bears the topic's name. */
const isOwnChange = (action: Action & { meta?: unknown }): boolean => action.meta !== TOPIC && isChange(action);

/** What is still on its way can only be tried again in the tab that has the file. */
function* tellArrivals({ payload: { stepId, files } }: ReturnType<typeof storeTempUploadedFiles>) {
  const uploaded = yield* select(uploadedFilesSelector, stepId);
  const arrived = files.flatMap(({ fileName }) => uploaded[fileName] ?? []).filter(({ url }) => url);
  if (arrived.length > 0) tabs.tell(TOPIC, addTempUploadedFiles(stepId, arrived));
}

const listen = () =>
  eventChannel<UnknownAction>(
    (emit) => tabs.listen(TOPIC, (content) => emit({ ...(content as UnknownAction), meta: TOPIC })),
    buffers.expanding(),
  );

function* hearChanges() {
  const changes = yield* call(listen);
  for (;;) yield* put(yield* take(changes));
}

export const tabSagas = [
  fork(hearChanges),
  watchEvery(isOwnChange, (change: Action) => tabs.tell(TOPIC, change)),
  watchEvery(storeTempUploadedFiles, tellArrivals),
];
