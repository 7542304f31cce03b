import type { Action } from '@reduxjs/toolkit';
import { buffers, eventChannel } from 'redux-saga';
import { type ForkEffect, fork } from 'redux-saga/effects';
import { call, put, take } from 'typed-redux-saga';
import { tabs } from '@/platform/tabs';
import { watchEvery } from './watchers';

type Change = Action & { meta?: { heardOf?: string } };

/** An action of the topic as the other tabs hear it. What was heard bears the topic's name. */
const listen = (topic: string) =>
  eventChannel<Change>(
    (emit) =>
      tabs.listen(topic, (content) => {
        const change = content as Change;
        emit({ ...change, meta: { ...change.meta, heardOf: topic } });
      }),
    buffers.expanding(),
  );

function* hearChanges(topic: string, isWanted: (change: Action) => boolean) {
  const changes = yield* call(listen, topic);
  for (;;) {
    const change = yield* take(changes);
    if (isWanted(change)) yield* put(change);
  }
}

/**
 * Every tab saves a slice as it knows it. With these workflows it knows of the changes that were made in another one, and
 * does not undo them. `isWanted` tells which of them it takes over.
 */
export const shareChanges = (
  topic: string,
  isChange: (action: Action) => boolean,
  isWanted: (change: Action) => boolean = () => true,
): ForkEffect[] => [
  fork(hearChanges, topic, isWanted),
  watchEvery(
    (action: Change) => action.meta?.heardOf !== topic && isChange(action),
    (change: Action) => tabs.tell(topic, change),
  ),
];
