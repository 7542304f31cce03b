import type { Action } from '@reduxjs/toolkit';
import type { Task } from 'redux-saga';
import { type ActionPattern, type ForkEffect, fork as forkEffect } from 'redux-saga/effects';
import { cancel, fork, take } from 'typed-redux-saga';
import { isolate, type Workflow } from './watchers';

/**
 * As `watchLatest`, for each of those that `keyOf` tells apart: what is asked of one course ends nothing for another.
 */
export const watchLatestOfEach = <Handled extends Action>(
  pattern: ActionPattern<Handled>,
  keyOf: (action: Handled) => unknown,
  workflow: Workflow<Handled>,
): ForkEffect =>
  forkEffect(function* watch() {
    const runs = new Map<unknown, Task>();
    while (true) {
      const action = yield* take(pattern);
      const key = keyOf(action);
      const former = runs.get(key);
      if (former) yield* cancel(former);
      runs.set(key, yield* fork(isolate(workflow), action));
    }
  });
