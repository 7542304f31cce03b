import { isAnyOf } from '@reduxjs/toolkit';
import { all, call, delay, put, select, spawn } from 'typed-redux-saga';
import { leaveSession } from '@/modules/authentication/signals';
import { storeConnectionState } from '@/modules/connection/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { online } from '@/modules/offlineQueue/actions';
import { removeRecord } from '@/modules/outbox/actions';
import { withRecords } from '@/modules/outbox/storage';
import { stepSelector } from '@/modules/steps/selectors/record';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { watchLatestOfEach } from '@/modules/workflows/watchLatestOfEach';
import { createTimeout } from '@/utils/createTimeout';
import {
  deliverOfflineProgress,
  resetProgressScormSync,
  resetScorm,
  resetScormById,
  resetScormData,
  saveOfflineProgress,
  setupServer,
  stopServer,
  storeArrivedProgress,
  storeOfflineData,
  storeOfflineUI,
  storeScormData,
} from '../actions';
import { FLAGS, OFFLINE_SAVING_DELAY } from '../constants';
import { hasOfflineProgressSelector, stepsWithProgressSelector, waitingProgressSelector } from '../selectors';
import { deliverProgress, keepProgress, keepProgressInTurn, keepProgressNow } from '../sharedSagas';
import { awaitLastValues } from './awaitLastValues';

/** The step whose package is being played from the device. */
let openStep: number | undefined;

export const isPlayedFromDevice = (stepId: number): boolean => stepId === openStep;

/** Some ways lead out of a step without asking its player. */
function* changePackage(stepId?: number) {
  const former = openStep;
  openStep = stepId;
  if (former && former !== stepId) yield* call(keepProgress, former);
}

/** What an app that has ended and a refused call have left. A package that is open is saved when it is closed. */
function* keepLeftProgress() {
  for (const stepId of yield* select(stepsWithProgressSelector)) {
    if (stepId !== openStep) yield* call(keepProgress, stepId);
  }
}

/** Milliseconds without a change. */
const REST = 1000;

/** When each package has last said something, by its step. */
const lastWords = new Map<number, number>();

/** The app can end at any moment, and by its next start the session may have run out. */
function* keepWhilePlaying({ payload: { stepId } }: ReturnType<typeof storeOfflineData | typeof storeOfflineUI>) {
  lastWords.set(stepId, performance.now());
  yield* delay(REST);
  const isSaved = stepId !== openStep || (yield* select(isConnectedSelector));
  if (!isSaved) yield* call(keepProgress, stepId);
}

/** With the network the package is closed. The platform hears of it then, and only once. */
function* takeBack({ payload: { isConnected } }: ReturnType<typeof storeConnectionState>) {
  const stepId = openStep;
  if (!stepId || !isConnected || !(yield* select(hasOfflineProgressSelector, stepId))) return;
  yield* withRecords(function* removeUntried() {
    for (const { id, tries } of yield* select(waitingProgressSelector, stepId)) {
      if (tries === 0) yield* put(removeRecord(id));
    }
  });
}

/** The store is about to be emptied. All at once: the next turn would be too late. */
function* rescueProgress() {
  const stepIds = yield* select(stepsWithProgressSelector);
  yield* all(
    stepIds.map(function* rescue(stepId) {
      const { trainingId = 0 } = (yield* select(stepSelector, stepId)) ?? {};
      yield* call(keepProgressNow, trainingId, stepId);
    }),
  );
}

/** Milliseconds without a word from the package. */
const SILENCE = 500;

/** Milliseconds, whatever the package still has to say. */
const LONGEST_HEARING = 10_000;

/** A slow device hears the last values late. */
async function hearOut(stepId: number): Promise<void> {
  const end = performance.now() + LONGEST_HEARING;
  await createTimeout(OFFLINE_SAVING_DELAY);
  for (;;) {
    const silentAt = (lastWords.get(stepId) ?? 0) + SILENCE;
    const rest = Math.min(silentAt, end) - performance.now();
    if (rest <= 0) return;
    await createTimeout(rest);
  }
}

function* saveOfflineProgressSaga({ payload }: ReturnType<typeof saveOfflineProgress>) {
  const { callback, trainingId, stepId } = payload;
  const isPlaying = !(
    (yield* select(flagSelector, FLAGS.SCORM_SERVER_LOADING)) || (yield* select(flagSelector, FLAGS.SCORM_SERVER_ERROR))
  );
  if (isPlaying) {
    yield* put(storeFlag(FLAGS.SCORM_OFFLINE_PROGRESS_LOADING, true));
    yield* call(awaitLastValues, stepId, hearOut);
  }
  callback?.();
  // The end of the next visit must not cancel it.
  yield* spawn(keepProgressInTurn, trainingId, stepId);
}

function* deliverOfflineProgressSaga({ payload }: ReturnType<typeof deliverOfflineProgress>) {
  payload.callback((yield* call(deliverProgress, payload.stepId)) !== 'unanswered');
}

const isShared = isAnyOf(
  storeScormData,
  resetScormData,
  storeArrivedProgress,
  storeOfflineData,
  storeOfflineUI,
  resetScormById,
  resetScorm,
);

export const progressSagas = [
  // A tab that does not know what has arrived would send it once more.
  ...shareChanges('scorm', isShared),
  watchEvery(setupServer, ({ payload }: ReturnType<typeof setupServer>) => changePackage(payload.stepId)),
  watchEvery(stopServer, () => changePackage()),
  // The second one comes with every start.
  watchEvery(isAnyOf(online, resetProgressScormSync), keepLeftProgress),
  watchEvery(leaveSession, rescueProgress),
  // Another tab may play another package.
  watchLatestOfEach(isAnyOf(storeOfflineData, storeOfflineUI), ({ payload }) => payload.stepId, keepWhilePlaying),
  watchEvery(storeConnectionState, takeBack),
  watchLatest(saveOfflineProgress, saveOfflineProgressSaga),
  watchEvery(deliverOfflineProgress, deliverOfflineProgressSaga),
];
