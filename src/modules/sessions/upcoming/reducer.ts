import { createReducer, original } from '@reduxjs/toolkit';
import { renewItemList } from '@/utils/itemLists';
import { storeUnsubscribeSession } from '../actions';
import { storeUpcomingSessions } from './actions';
import type { UpcomingSessionsState } from './types';

export const INITIAL_STATE: UpcomingSessionsState = { lastFetchDate: null, list: [], items: {} };

export const upcomingSessionsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeUpcomingSessions, (state, { payload }) => ({
      ...renewItemList(original(state), payload),
      lastFetchDate: Date.now(),
    }))
    .addCase(storeUnsubscribeSession, (state, { payload: { sessionId } }) => {
      state.list = state.list.filter((id) => id !== sessionId);
      delete state.items[sessionId];
    }),
);
