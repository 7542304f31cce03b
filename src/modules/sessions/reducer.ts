import { createReducer } from '@reduxjs/toolkit';
import { merge } from '@/utils/merge';
import { storeSessions, storeSubscribeSession, storeUnsubscribeSession } from './actions';
import type { SessionsState } from './types';

export const INITIAL_STATE: SessionsState = { items: {} };

export const sessionsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeSessions, ({ items }, { payload }) => {
      merge(items, payload.items);
    })
    .addCase(storeSubscribeSession, ({ items }, { payload: { sessionId } }) => {
      const session = items[sessionId];
      if (session) session.sessionRegistered = true;
    })
    .addCase(storeUnsubscribeSession, ({ items }, { payload: { sessionId } }) => {
      const session = items[sessionId];
      if (session) session.sessionRegistered = false;
    }),
);
