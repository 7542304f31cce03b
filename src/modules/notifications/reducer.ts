import { createReducer } from '@reduxjs/toolkit';
import {
  clearNotificationCounter,
  incrementNotificationCounter,
  storeUnreadNotificationCount,
  storeUnreadNotificationGeneralCount,
} from './actions';
import type { NotificationsState } from './types';

export const INITIAL_STATE: NotificationsState = { info: { unreadNotificationCount: 0 }, unreadNotificationCount: 0 };

export const notificationsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeUnreadNotificationCount, (state, { payload }) => {
      state.unreadNotificationCount = payload.countGeneral;
      state.info.unreadNotificationCount = payload.countInformation;
    })
    .addCase(storeUnreadNotificationGeneralCount, (state, { payload }) => {
      state.unreadNotificationCount = payload.countGeneral;
    })
    .addCase(incrementNotificationCounter, (state) => {
      state.unreadNotificationCount += 1;
    })
    .addCase(clearNotificationCounter, (state) => {
      state.unreadNotificationCount = 0;
    }),
);
