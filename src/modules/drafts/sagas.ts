import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { fork } from 'redux-saga/effects';
import { put, select } from 'typed-redux-saga';
import { removeRecord } from '@/modules/outbox/actions';
import { ownerSelector } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery } from '@/modules/workflows/watchers';
import { dropDraft, isOfFiles, returnDrafts, storeDraft } from './actions';
import { leftRecordsSelector } from './selectors';

/** Whoever signs in finds what they had typed when their last session ended by itself. What others had typed goes. */
function* takeLeftDrafts() {
  const owner = yield* select(ownerSelector);
  if (!owner) return;
  for (const record of yield* select(leftRecordsSelector)) {
    if (record.owner === owner) yield* put(returnDrafts(record.content));
    yield* put(removeRecord(record.id));
  }
}

/** Files go up in the tab in which they were picked. Another one can be the first to see that they have arrived. */
const isShared = (action: Action): boolean =>
  storeDraft.match(action) ? !isOfFiles(action.payload.name) : isAnyOf(dropDraft, returnDrafts)(action);

export const draftsSagas = [
  ...shareChanges('drafts', isShared),
  // The app can have ended right after the sign-in.
  fork(takeLeftDrafts),
  watchEvery(storeProfile, takeLeftDrafts),
];
