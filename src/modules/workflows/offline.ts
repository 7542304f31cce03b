import type { Action } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import { call, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import type { ActionMeta } from '@/modules/offlineQueue/types';
import { getPersistor } from '@/store/current';
import { showFailure } from './failures';

/** Features note things of their own there, too. */
type MarkedAction = Action & { meta?: object };

export function isQueuedAction({ meta = {} }: MarkedAction): boolean {
  const { skipOptimist }: ActionMeta = meta;
  return skipOptimist === true;
}

/** In the background the system may end the app at any moment, so what a replay changed is written now. */
export function* flushPersistor(isReplay: boolean) {
  const persistor = getPersistor();
  const isOutOfSight = AppState.currentState === 'inactive' || AppState.currentState === 'background';
  if (isReplay && isOutOfSight && persistor) yield* call(persistor.flush);
}

/** Lets the workflow run only while connected, or for a replay from the offline queue. */
export const offlineSagaGenerator = <Handled extends MarkedAction>(
  workflow: (action: Handled) => unknown,
  needsConnection = true,
) =>
  function* whenPossible(action: Handled) {
    const isReplay = isQueuedAction(action);
    if (needsConnection && !isReplay && !(yield* select(isConnectedSelector))) return;
    yield* call(workflow, action);
    yield* call(flushPersistor, isReplay);
  };

/** The same for what somebody has pressed: without a network they read why nothing happens. */
export const onlineOrTell = <Handled extends MarkedAction>(workflow: (action: Handled) => unknown) => {
  const whenPossible = offlineSagaGenerator(workflow);
  return function* orTell(action: Handled) {
    if (!isQueuedAction(action) && !(yield* select(isConnectedSelector))) showFailure();
    else yield* call(whenPossible, action);
  };
};
