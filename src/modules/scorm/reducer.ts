import { createReducer } from '@reduxjs/toolkit';
import { deepEqual } from '@/utils/deepEqual';
import {
  resetProgressScormSync,
  resetScorm,
  resetScormById,
  resetScormData,
  storeArrivedProgress,
  storeOfflineData,
  storeOfflineUI,
  storeScormData,
  storeScormItemQueuedState,
  storeScormItemSyncState,
  storeServerUrl,
} from './actions';
import type { ScormState } from './types';

export const INITIAL_STATE: ScormState = { serverUrl: null, items: {} };

export const scormReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeServerUrl, (state, { payload }) => {
      state.serverUrl = payload.url;
    })
    .addCase(storeScormData, ({ items }, { payload: { stepId, userstepstateId, data } }) => {
      items[stepId] = { userstepstateId, data, offlineData: {}, offlineUIs: [] };
    })
    .addCase(resetScormData, ({ items }, { payload: { stepId, data } }) => {
      const item = items[stepId];
      if (item) Object.assign(item, { data, offlineData: {}, offlineUIs: [] });
    })
    .addCase(storeArrivedProgress, ({ items }, { payload: { stepId, data, sent } }) => {
      const item = items[stepId];
      if (!item) return;
      const isNew = ([name, value]: [string, unknown]) => !deepEqual(value, sent.offlineData[name]);
      item.data = data;
      item.offlineData = Object.fromEntries(Object.entries(item.offlineData).filter(isNew));
      // Otherwise the package was stored anew since then, and none of its states was sent.
      const isBegun = deepEqual(item.offlineUIs.slice(0, sent.offlineUIs.length), sent.offlineUIs);
      if (isBegun) item.offlineUIs.splice(0, sent.offlineUIs.length);
    })
    .addCase(storeScormItemSyncState, ({ items }, { payload: { stepId, isSyncing } }) => {
      const item = items[stepId];
      if (item) item.isSyncing = isSyncing;
    })
    .addCase(storeScormItemQueuedState, ({ items }, { payload: { stepId, isQueued } }) => {
      const item = items[stepId];
      if (item) item.isQueued = isQueued;
    })
    .addCase(resetProgressScormSync, ({ items }) => {
      for (const item of Object.values(items)) delete item?.isSyncing;
    })
    .addCase(resetScorm, () => INITIAL_STATE)
    .addCase(resetScormById, ({ items }, { payload }) => {
      delete items[payload.stepId];
    })
    .addCase(storeOfflineData, ({ items }, { payload: { stepId, data } }) => {
      const item = items[stepId];
      if (item) item.offlineData = { ...item.offlineData, ...data };
    })
    .addCase(storeOfflineUI, ({ items }, { payload: { stepId, UI } }) => {
      const item = items[stepId];
      if (item && !deepEqual(item.offlineUIs.at(-1), UI)) item.offlineUIs.push(UI);
    }),
);
