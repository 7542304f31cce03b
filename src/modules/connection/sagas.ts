import { call, put, select } from 'typed-redux-saga';
import { offline, online } from '@/modules/offlineQueue/actions';
import { watchLatest } from '@/modules/workflows/watchers';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { setConnectionState, storeConnectionState, toggleConnectionState } from './actions';
import { isConnectedSelector } from './selectors';

function* changeConnectionState(isConnected: boolean) {
  yield* put(storeConnectionState(isConnected));
  yield* put(isConnected ? online() : offline());
  yield* call(CrashReportService.captureConnectionBreadcrumb, isConnected);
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
];
