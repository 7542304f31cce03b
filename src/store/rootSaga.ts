import type { UnknownAction } from '@reduxjs/toolkit';
import { runSaga, stdChannel } from 'redux-saga';
import { all, type ForkEffect, takeEvery } from 'redux-saga/effects';
import { clearStore } from '@/modules/authentication/actions';
import { firstPageSagas } from '@/modules/authentication/sagas/firstPage';
import { connectionSagas } from '@/modules/connection/sagas';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getStore, setWorkflowsToCome } from './current';

/**
 * The workflow lists that the very first page needs, which waits for their code. Those of the sign-in come right after
 * it and stand in signInWorkflows.ts, all others in workflows.ts.
 */
const firstWorkflows: ForkEffect[][] = [firstPageSagas, connectionSagas];

/** Workflows whose code comes later. */
function createStage() {
  const channel = stdChannel<UnknownAction>();
  /** What has happened in this session before they were there. */
  let missed: UnknownAction[] | undefined = [];

  return {
    hear(action: UnknownAction): void {
      if (!missed) channel.put(action);
      else if (clearStore.match(action)) missed = [];
      else missed.push(action);
    },
    /** Starts the lists, once. They hear of everything that they have missed. */
    start(lists: ForkEffect[][]): void {
      const store = getStore();
      if (!missed || !store) return;

      const { dispatch, getState } = store;
      runSaga({ channel, dispatch, getState, onError: CrashReportService.captureException }, function* () {
        yield all(lists.flat());
      });
      const actions = missed;
      missed = undefined;
      for (const action of actions) channel.put(action);
    },
  };
}

const signIn = createStage();
const signedIn = createStage();

let announceStart = () => {};

function passOn(action: UnknownAction): void {
  signIn.hear(action);
  signedIn.hear(action);
}

export function* rootSaga() {
  setWorkflowsToCome(
    new Promise((resolve) => {
      announceStart = resolve;
    }),
  );
  yield all([...firstWorkflows.flat(), takeEvery('*', passOn)]);
}

export const startSignInWorkflows = signIn.start;

export function startWorkflows(lists: ForkEffect[][]): void {
  signedIn.start(lists);
  announceStart();
}
