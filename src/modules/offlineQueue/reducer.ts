import { createReducer } from '@reduxjs/toolkit';
import { offline, online, queueAction } from './actions';
import type { OfflineQueueState } from './types';

export const INITIAL_STATE: OfflineQueueState = { queue: [], isOnline: true };

export const offlineQueueReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(online, (state) => {
      state.isOnline = true;
      if (state.queue.length > 0) state.queue = [];
    })
    .addCase(offline, (state) => {
      state.isOnline = false;
    })
    .addCase(queueAction, (state, { payload }) => {
      state.queue.push(payload);
    }),
);
