import { call, put, select } from 'typed-redux-saga';
import { clearStore, clearStoreAll } from '@/modules/authentication/actions';
import { offline, online } from '@/modules/offlineQueue/actions';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { network } from '@/platform/network';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { waitForWorkflows } from '@/store/current';
import { setConnectionState, storeConnectionState, toggleConnectionState } from './actions';
import { isConnectedSelector } from './selectors';

function* changeConnectionState(isConnected: boolean) {
  yield* put(storeConnectionState(isConnected));
  yield* call(CrashReportService.captureConnectionBreadcrumb, isConnected);
  // The queue lets go of what it holds: whoever sends it to the platform has to be there.
  if (isConnected) yield* call(waitForWorkflows);
  yield* put((yield* select(isConnectedSelector)) ? online() : offline());
}

export function* setConnectionStateSaga({ payload }: ReturnType<typeof setConnectionState>) {
  yield* changeConnectionState(payload.isConnected);
}

export function* toggleConnectionStateSaga() {
  yield* changeConnectionState(!(yield* select(isConnectedSelector)));
}

export const connectionSagas = [
  watchLatest(toggleConnectionState, toggleConnectionStateSaga),
  watchLatest(setConnectionState, setConnectionStateSaga),
  // The next one to sign in may do so at other servers.
  watchEvery([clearStore.type, clearStoreAll.type], network.trust),
];
