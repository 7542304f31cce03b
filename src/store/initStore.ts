import {
  applyMiddleware,
  createAction,
  legacy_createStore as createStore,
  type Middleware,
  type Reducer,
  type UnknownAction,
} from '@reduxjs/toolkit';
import { reloadAppAsync } from 'expo';
import createSagaMiddleware, { type Saga } from 'redux-saga';
import { handOverWaitingLink } from '@/modules/authentication/launchLink';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { secureStorage } from '@/platform/secureStorage';
import { storage } from '@/platform/storage';
import { tabs } from '@/platform/tabs';
import { visibility } from '@/platform/visibility';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { loadOnce } from '@/utils/loadOnce';
import { getPersistor, getStore, setCurrent } from './current';
import { PREFIX } from './entries';
import { firstSlices } from './firstSlices';
import type { SavedSlices } from './migrations';
import { middleware as offlineQueue } from './offlineQueueMiddleware';
import { createRootReducer } from './rootReducer';
import { keepState } from './savedState';
import { withSecrets } from './secrets';
import type { RootState } from './state';
import type { SavedSlice } from './types';

const restore = createAction<SavedSlices>('store/restore');
const welcomeSlices = createAction('store/welcome-slices');

const TOKENS = ['accessToken', 'refreshToken'];
const API_TOKENS = ['jwtAccessToken', 'jwtRefreshToken'];

/** By entry of the saved state. */
const SECRETS = {
  [`${PREFIX}authentication/tokens`]: TOKENS,
  [`${PREFIX}authentication/apiTokens`]: API_TOKENS,
  // Before they had entries of their own.
  [`${PREFIX}authentication`]: [...TOKENS, ...API_TOKENS],
};

/** What has happened since the start, until it has happened to the slices that join later as well. */
let missed: UnknownAction[] | undefined;

let changeReducer = (_reducer: Reducer<RootState>) => {};
let restoreJoined = async () => {};

const noteMissed: Middleware = () => (next) => (action) => {
  missed?.push(action as UnknownAction);
  return next(action);
};

/** Creates the one store with the first slices, restores what is saved of them and starts the workflows. */
export function initStore(workflows: Saga): void {
  missed = [];
  restoreJoined = async () => {};
  const runner = createSagaMiddleware({ onError: CrashReportService.captureException });
  const chain = applyMiddleware(offlineQueue(), runner, noteMissed);
  const recorder = CrashReportService.createStoreEnhancer();
  let reduceSlices: Reducer<RootState> = createRootReducer(firstSlices);
  const store = chain(recorder ? recorder(createStore) : createStore)((state: RootState | undefined, action) =>
    state && restore.match(action) ? { ...state, ...action.payload } : reduceSlices(state, action),
  );
  // The store's own way would end the crash reports' record, which hangs on the first reducer.
  changeReducer = (reducer) => {
    reduceSlices = reducer;
    store.dispatch(welcomeSlices());
  };

  const persistor = keepState({
    storage: withSecrets(storage, secureStorage, SECRETS),
    slices: firstSlices,
    getState: store.getState,
    restore: (saved) => void store.dispatch(restore(saved)),
    subscribe: store.subscribe,
    isSignedIn: () => isUserAuthenticatedSelector(store.getState()),
    restart: () => {
      // Tests put one store after another, and a former one may still have something to write.
      if (getStore() !== store) return;
      // Whoever has signed in elsewhere still wants to see what the link of this tab leads to.
      void handOverWaitingLink()
        .catch(CrashReportService.captureException)
        .then(() => reloadAppAsync());
    },
    visibility,
    tabs,
    report: CrashReportService.captureException,
  });
  setCurrent({ store, persistor });
  runner.run(workflows);
}

/**
 * The other slices join, once. They begin as if nothing were saved. `restoreSlices` gives them the state that they would
 * have if they had been there from the start.
 */
export function addSlices(slices: Record<string, SavedSlice>): void {
  const [store, persistor] = [getStore(), getPersistor()];
  if (!store || !persistor || Object.keys(slices).every((name) => name in store.getState())) return;
  changeReducer(createRootReducer({ ...firstSlices, ...slices }));
  const restoreRest = persistor.add(slices, (restored) =>
    (missed ?? []).reduce<SavedSlices>(createRootReducer(slices), restored),
  );
  restoreJoined = loadOnce(async () => {
    await restoreRest();
    missed = undefined;
  });
}

/** To be awaited by whoever needs the other slices as the device holds them. The first one has them read. */
export const restoreSlices = (): Promise<void> => restoreJoined();
