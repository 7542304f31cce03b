import { applyMiddleware, createAction, legacy_createStore as createStore, type Reducer } from '@reduxjs/toolkit';
import createSagaMiddleware, { type Saga } from 'redux-saga';
import { secureStorage } from '@/platform/secureStorage';
import { storage } from '@/platform/storage';
import { visibility } from '@/platform/visibility';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { setCurrent } from './current';
import { PREFIX } from './entries';
import type { SavedSlices } from './migrations';
import { middleware as offlineQueue } from './offlineQueueMiddleware';
import { keepState } from './savedState';
import { withSecrets } from './secrets';
import { slices } from './slices';
import type { RootState } from './types';

const restore = createAction<SavedSlices>('store/restore');

/** By entry of the saved state. */
const SECRETS = {
  [`${PREFIX}authentication`]: ['accessToken', 'refreshToken', 'jwtAccessToken', 'jwtRefreshToken'],
};

const restorable =
  (reducer: Reducer<RootState>): Reducer<RootState> =>
  (state, action) =>
    state && restore.match(action) ? { ...state, ...action.payload } : reducer(state, action);

/** Creates the one store, restores what is saved and starts the workflows. */
export function initStore(reducer: Reducer<RootState>, workflows: Saga): void {
  const runner = createSagaMiddleware({ onError: CrashReportService.captureException });
  const chain = applyMiddleware(offlineQueue(), runner);
  const recorder = CrashReportService.createStoreEnhancer();
  const store = chain(recorder ? recorder(createStore) : createStore)(restorable(reducer));

  const persistor = keepState({
    storage: withSecrets(storage, secureStorage, SECRETS),
    slices,
    getState: store.getState,
    restore: (saved) => void store.dispatch(restore(saved)),
    subscribe: store.subscribe,
    onHidden: visibility.onHidden,
    report: CrashReportService.captureException,
  });
  setCurrent({ store, persistor });
  runner.run(workflows);
}
