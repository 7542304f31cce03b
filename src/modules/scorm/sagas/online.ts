import { isAnyOf } from '@reduxjs/toolkit';
import { fork as start } from 'redux-saga/effects';
import { call, cancel, delay, fork, join, put, race, select, spawn, take } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { initSocketIO } from '@/modules/authentication/signals';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { getAWSInstance } from '@/modules/environment/cloud';
import { storeFlag } from '@/modules/flags/actions';
import { withinSession } from '@/modules/middleware/withinSession';
import { online } from '@/modules/offlineQueue/actions';
import { hurrySender } from '@/modules/outbox/actions';
import { DownloadState } from '@/modules/steps/constants';
import { stepDownloadStateSelector } from '@/modules/steps/selectors/record';
import { refreshTraining } from '@/modules/trainings/actions';
import { updateTrainingViewDetails } from '@/modules/trainings/sharedSagas';
import { findOut } from '@/modules/workflows/lostAnswers';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { offerRandomValues } from '@/platform/randomValues';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { deepEqual } from '@/utils/deepEqual';
import { getErrorMessage } from '@/utils/errors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  resetScormData,
  saveOnlineProgress,
  saveOnlineProgressSkipped,
  scormUIOnlineError,
  scormUIOnlineSuccess,
  sendOnlineData,
  sendOnlineUI,
  setupOnlineScorm,
} from '../actions';
import { FLAGS, ONLINE_SAVING_DELAY } from '../constants';
import {
  hasOfflineProgressSelector,
  scormItemByPropsSelector,
  scormUserstepstateIdSelector,
  stepOfStateSelector,
  stepsWithCopySelector,
} from '../selectors';
import { dropPackage } from '../sharedPackageSagas';
import { askForScormData, inTurnOfState } from '../sharedSagas';
import type { OnlineState } from '../types';
import { awaitLastValues } from './awaitLastValues';
import { isPlayedFromDevice } from './progress';

function* setupOnlineScormSaga() {
  yield* put(storeFlag(FLAGS.SCORM_ONLINE_PROGRESS_LOADING, false));
}

/** A weak signal is what comes before a tunnel, so the platform is asked until it tells. */
function* findProgress(stepId: number) {
  try {
    return yield* findOut(() => askForScormData(stepId));
  } catch (error) {
    console.warn('The copy of a package stays as it is:', getErrorMessage(error));
    return undefined;
  }
}

/** The steps whose packages were opened online since their copies were refreshed last. */
const visited = new Set<number>();

/**
 * The copy on the device goes on from where the learner is now. If the platform has begun a new count since, it goes, but
 * not while nobody has opened the package.
 */
function* refreshCopy(stepId: number) {
  const isDownloaded = (yield* select(stepDownloadStateSelector, stepId)) === DownloadState.Terminated;
  const copy = yield* select(scormItemByPropsSelector, { stepId });
  const knownId = yield* select(scormUserstepstateIdSelector, stepId);
  if (!isDownloaded || !knownId || (yield* select(hasOfflineProgressSelector, stepId))) return;

  const current = yield* call(findProgress, stepId);
  // The learner may have gone on from it meanwhile.
  const isUsed = isPlayedFromDevice(stepId) || copy !== (yield* select(scormItemByPropsSelector, { stepId }));
  if (current === undefined || isUsed) return;
  const isVisited = visited.delete(stepId);
  if (current && (!current.userstepstateId || Number(current.userstepstateId) === Number(knownId))) {
    yield* put(resetScormData(stepId, current.data));
  } else if (isVisited) {
    yield* call(dropPackage, stepId);
  }
}

/** The steps whose copies are being refreshed, and whether that has to be done once more. */
const refreshed = new Map<number, boolean>();

/** Of those who ask while it goes on, only one more is needed. */
function* refreshDownloadedCopy(stepId: number) {
  const isRunning = refreshed.has(stepId);
  refreshed.set(stepId, isRunning);
  if (isRunning) return;
  try {
    do {
      refreshed.set(stepId, false);
      yield* call(refreshCopy, stepId);
    } while (refreshed.get(stepId));
  } finally {
    refreshed.delete(stepId);
  }
}

function* refreshVisitedCopy(stepId: number) {
  if (!(yield* select(scormItemByPropsSelector, { stepId }))) return;
  visited.add(stepId);
  yield* call(refreshDownloadedCopy, stepId);
}

/** Milliseconds after which the next copy is asked for as well, though the platform has not told of the one before. */
const PATIENCE = 1000;

/** The learner may have gone on with them on another device. One after the other: nobody waits for them. */
function* refreshDownloadedCopies() {
  if (!(yield* select(isConnectedSelector))) return;
  for (const stepId of yield* select(stepsWithCopySelector)) {
    const refreshing = yield* fork(refreshDownloadedCopy, stepId);
    yield* race([join(refreshing), delay(PATIENCE)]);
  }
}

function* saveOnlineProgressSaga({ payload }: ReturnType<typeof saveOnlineProgress>) {
  const { callback, trainingId, stepId } = payload;
  yield* put(storeFlag(FLAGS.SCORM_ONLINE_PROGRESS_LOADING, true));
  yield* call(awaitLastValues, stepId, () => createTimeout(ONLINE_SAVING_DELAY));
  callback?.();
  if (!(yield* select(isConnectedSelector))) return;
  // The end of the next visit must not cancel it.
  yield* spawn(refreshVisitedCopy, stepId);
  yield* call(updateTrainingViewDetails, trainingId);
}

const PLAIN_ID = /^[\w-]+$/;

/** The page names the state. Nothing in it may lead the request elsewhere. */
function toStatePath(id: unknown): string {
  const text = String(id ?? '');
  if (!PLAIN_ID.test(text)) throw new Error('The state has no plain id');
  return `/scormitems/putUserScormState/${text}`;
}

function toForm({ scormtype, state, success, score }: OnlineState): string {
  const values = { scormtype: scormtype || '12', state: state || '', success: success ?? '', score: score ?? null };
  return Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');
}

/** By its path, what a page has told last of a state. */
const newest = new Map<string, OnlineState>();

function* tellState(path: string, data: OnlineState, trainingId?: number) {
  // Told again meanwhile. What differs goes: a test that was passed counts, although the learner has begun it anew.
  const latest = newest.get(path);
  if (latest !== data && deepEqual(latest, data)) return;

  const answer = yield* sendToMiddleware<{ state?: string } | null>('PUT', path, toForm(data));
  console.log('send online ui', answer);
  const isNews = Object.keys(data).length > 0 && answer && answer.state !== 'pending';
  if (trainingId && isNews) yield* put(refreshTraining(trainingId));
  yield* put(scormUIOnlineSuccess());
}

function* sendOnlineUISaga({ payload }: ReturnType<typeof sendOnlineUI>) {
  const { userstepstateId, data, trainingId } = payload;
  try {
    if (!data) throw new Error('The page has sent no state');
    const path = toStatePath(userstepstateId);
    newest.set(path, data);
    yield* withinSession(inTurnOfState(userstepstateId, () => tellState(path, data, trainingId)));
  } catch (error) {
    reportFailure('Error in sendOnlineUISaga:', error);
    yield* put(scormUIOnlineError());
  }
  // A tunnel does not wait until the learner leaves, and then the copy takes over.
  const stepId = yield* select(stepOfStateSelector, userstepstateId);
  if (stepId) yield* spawn(refreshVisitedCopy, stepId);
}

/** All topics are there, whatever the region of the credentials. */
const TOPICS_REGION = 'eu-west-1';

async function publish(topic: string, message: string): Promise<void> {
  offerRandomValues();
  // Hardly anybody needs it, and it is heavy.
  const { PublishCommand, SNSClient } = await import('@aws-sdk/client-sns');
  const client = new SNSClient({ ...getAWSInstance(), region: TOPICS_REGION });
  await client.send(new PublishCommand({ TopicArn: topic, Message: message }));
  client.destroy();
}

function* sendOnlineDataSaga({ payload: { topic, message } }: ReturnType<typeof sendOnlineData>) {
  try {
    yield* call(publish, topic, message);
  } catch (error) {
    console.warn('Error in sendOnlineDataSaga', getErrorMessage(error));
  }
}

/** In one visit, in a row or not. */
const MOST_ERRORS = 5;

function* handleUIOnlineError() {
  const isStillThere = NavigationService.rememberPlace();
  let errors = 0;
  while (errors < MOST_ERRORS || !isStillThere()) {
    yield* take(scormUIOnlineError);
    // Without a network the learner knows, and the page keeps everything until there is one.
    if (yield* select(isConnectedSelector)) errors += 1;
  }
  yield* call(NavigationService.goBack);
  yield* call(ToastsService.showError, t('no_connection'));
  yield* put(saveOnlineProgressSkipped());
}

/** A learner whose progress does not arrive must not go on for hours. */
function* watchUIOnlineError() {
  while (true) {
    yield* take(setupOnlineScorm);
    const count = yield* fork(handleUIOnlineError);
    yield* take([saveOnlineProgress, saveOnlineProgressSkipped]);
    yield* cancel(count);
  }
}

export const onlineSagas = [
  // With each start, each return of the app into view, and of the network.
  watchLatest(isAnyOf(initSocketIO, hurrySender, online), refreshDownloadedCopies),
  watchLatest(setupOnlineScorm, setupOnlineScormSaga),
  watchLatest(saveOnlineProgress, saveOnlineProgressSaga),
  watchEvery(sendOnlineUI, sendOnlineUISaga),
  watchEvery(sendOnlineData, sendOnlineDataSaga),
  start(watchUIOnlineError),
];
