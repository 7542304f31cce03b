import { createReducer } from '@reduxjs/toolkit';
import { storePushToken } from './actions';
import type { PushState } from './types';

export const INITIAL_STATE: PushState = { pushToken: null };

export const pushReducer = createReducer(INITIAL_STATE, (builder) =>
  builder.addCase(storePushToken, (state, { payload }) => {
    state.pushToken = payload.pushToken;
  }),
);
