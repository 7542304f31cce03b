import type { UnknownAction } from '@reduxjs/toolkit';
import { runSaga, stdChannel } from 'redux-saga';
import { all, type ForkEffect, takeEvery } from 'redux-saga/effects';
import { clearStore } from '@/modules/authentication/actions';
import { authenticationSagas } from '@/modules/authentication/sagas';
import { connectionSagas } from '@/modules/connection/sagas';
import { environmentSagas } from '@/modules/environment/sagas';
import { apiSagas } from '@/modules/mobileApi/sagas';
import { companySettingsSagas } from '@/modules/settings/sagas';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getStore, setWorkflowsToCome } from './current';

/**
 * The workflow lists that somebody needs before the sign-in. The first page waits for their code: all others stand in
 * workflows.ts and come with the signed-in screens.
 */
const firstWorkflows: ForkEffect[][] = [
  authenticationSagas,
  companySettingsSagas,
  environmentSagas,
  connectionSagas,
  apiSagas,
];

/** Brings the actions to the workflows that come later. */
const channel = stdChannel<UnknownAction>();

/** What has happened in this session before they were there. */
let missed: UnknownAction[] | undefined = [];

let announceStart = () => {};

function passOn(action: UnknownAction): void {
  if (!missed) channel.put(action);
  else if (clearStore.match(action)) missed = [];
  else missed.push(action);
}

export function* rootSaga() {
  setWorkflowsToCome(
    new Promise((resolve) => {
      announceStart = resolve;
    }),
  );
  yield all([...firstWorkflows.flat(), takeEvery('*', passOn)]);
}

/** Starts further lists, once. They hear of everything that they have missed. */
export function startWorkflows(lists: ForkEffect[][]): void {
  const store = getStore();
  if (!missed || !store) return;

  const { dispatch, getState } = store;
  runSaga({ channel, dispatch, getState, onError: CrashReportService.captureException }, function* () {
    yield all(lists.flat());
  });
  const actions = missed;
  missed = undefined;
  for (const action of actions) channel.put(action);
  announceStart();
}
