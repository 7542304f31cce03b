import { applyMiddleware, createAction, legacy_createStore as createStore, type Reducer } from '@reduxjs/toolkit';
import { reloadAppAsync } from 'expo';
import createSagaMiddleware, { type Saga } from 'redux-saga';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { secureStorage } from '@/platform/secureStorage';
import { storage } from '@/platform/storage';
import { tabs } from '@/platform/tabs';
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

const TOKENS = ['accessToken', 'refreshToken'];
const API_TOKENS = ['jwtAccessToken', 'jwtRefreshToken'];

/** By entry of the saved state. */
const SECRETS = {
  [`${PREFIX}authentication/tokens`]: TOKENS,
  [`${PREFIX}authentication/apiTokens`]: API_TOKENS,
  // Before they had entries of their own.
  [`${PREFIX}authentication`]: [...TOKENS, ...API_TOKENS],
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
    isSignedIn: () => isUserAuthenticatedSelector(store.getState()),
    restart: () => void reloadAppAsync(),
    visibility,
    tabs,
    report: CrashReportService.captureException,
  });
  setCurrent({ store, persistor });
  runner.run(workflows);
}
