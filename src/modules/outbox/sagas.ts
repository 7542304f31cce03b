import type { Action, UnknownAction } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import { buffers, eventChannel } from 'redux-saga';
import { type ForkEffect, fork } from 'redux-saga/effects';
import { actionChannel, call, delay, flush, put, race, select, take } from 'typed-redux-saga';
import { clearStore } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { online } from '@/modules/offlineQueue/actions';
import type { ActionMeta } from '@/modules/offlineQueue/types';
import { storeProfile } from '@/modules/profile/actions';
import { isQueuedAction } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { hurrySender, storeRecord, wakeSender } from './actions';
import { releaseRecords } from './holds';
import { findKind, setKinds } from './kinds';
import { hearOutcomes } from './outcomes';
import { ownerSelector } from './selectors';
import { canSendSelector, NEVER, sendNext } from './sender';
import { keepWork } from './sharedSagas';
import { saveNewRecord, withRecords } from './storage';
import type { OutboxKinds } from './types';

type MarkedAction = Action & { meta?: ActionMeta };

/** What an earlier version has left in the offline queue was written down when it was done. */
const isWork = (action: MarkedAction): boolean => !isQueuedAction(action) && findKind(action.type) !== undefined;

/** They end all pauses: it may be better now. The flag falls with the end of the start's check. */
const HURRYING: string[] = [hurrySender.type, online.type, FLAGS.APP_DISPATCH_LOADING];
const WAKING: string[] = [...HURRYING, wakeSender.type, storeRecord.type, storeProfile.type, clearStore.type];

const wakes = (action: MarkedAction): boolean => WAKING.includes(action.type) || isQueuedAction(action);

/** Sends whatever is due, one record after the other. Gives the milliseconds until something else is. */
function* sendAll(endsPauses: boolean) {
  let isFirst = true;
  while (yield* select(canSendSelector)) {
    const pause = yield* withRecords(() => sendNext(endsPauses && isFirst));
    if (pause > 0) return pause;
    isFirst = false;
  }
  return NEVER;
}

/** Runs as long as the app. */
function* runSender() {
  const signals = yield* actionChannel<MarkedAction>(wakes, buffers.expanding());
  let owner: string | undefined;
  let pause = NEVER;
  for (;;) {
    const { signal } = yield* race({ signal: take(signals), ...(pause < NEVER && { end: delay(pause) }) });
    const heard = [signal, ...(yield* flush(signals))];
    const former = owner;
    owner = yield* select(ownerSelector);
    const endsPauses = owner !== former || heard.some((action) => action && HURRYING.includes(action.type));
    try {
      pause = yield* call(sendAll, endsPauses);
    } catch (error) {
      CrashReportService.captureException(error);
      pause = NEVER;
    }
  }
}

const listen = () =>
  eventChannel<UnknownAction>((emit) => {
    const view = AppState.addEventListener('change', (state) => {
      if (state === 'active') emit(hurrySender());
    });
    const endHearing = hearOutcomes(() => emit(wakeSender()));
    return () => {
      view.remove();
      endHearing();
    };
  }, buffers.expanding());

/** The app's return into view wakes the sender, and what another tab could not tell the learner. */
function* hearOutside() {
  const signals = yield* call(listen);
  for (;;) yield* put(yield* take(signals));
}

/** Start before those of all features: what they change must not change what is sent. */
export function createOutboxSagas(kinds: OutboxKinds): ForkEffect[] {
  setKinds(kinds);
  return [
    watchEvery<MarkedAction>(isWork, keepWork),
    watchEvery(storeRecord, saveNewRecord),
    watchEvery(clearStore, releaseRecords),
    fork(runSender),
    fork(hearOutside),
  ];
}
