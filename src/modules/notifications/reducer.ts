/*
 * Holds the two notification lists and their unread counts. Each case changes the Immer draft in
 * place, and the cases for one list pick it by `meta.entity`. Pages are either put in place of the
 * old ones or appended, while read marks and answers are written into single records. The outer
 * `unreadNotificationCount` and the one within `info` are separate numbers.
 */
import { createReducer } from '@reduxjs/toolkit';
import {
  clearNotificationCounter,
  clearNotificationInformationCounter,
  incrementNotificationCounter,
  storeMoreNotifications,
  storeNotifications,
  storeUnreadNotificationCount,
  storeUnreadNotificationGeneralCount,
  storeUnreadNotificationInformationCount,
  updateActionStatusNotification,
  updateReadNotifications,
} from './actions';
import type { NotificationsState, NotificationsTabState } from './types';

/**
 * Both lists begin with this one object. That is harmless, since Immer copies what a case changes:
 * storing into `info` leaves `action` as it was.
 */
const NO_PAGES: NotificationsTabState = {
  lastFetchDate: null,
  list: [],
  items: {},
  currentPage: 1,
  unreadNotificationCount: 0,
  nbPage: 1,
};

export const INITIAL_STATE: NotificationsState = { action: NO_PAGES, info: NO_PAGES, unreadNotificationCount: 0 };

export const notificationsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeNotifications, (state, { payload, meta }) => {
      Object.assign(state[meta.entity], payload);
    })
    .addCase(storeMoreNotifications, (state, { payload, meta }) => {
      // `list` and `items` are taken out first, since assigning them with the rest would replace
      // the pages already held.
      const { list, items, ...page } = payload;
      const tab = state[meta.entity];
      Object.assign(tab, page);
      Object.assign(tab.items, items);
      tab.list.push(...list);
    })
    .addCase(updateReadNotifications, (state, { payload: { id, value }, meta }) => {
      // An id can be text, so "12" becomes 12. A record that is not held is passed over.
      const notification = state[meta.entity].items[Number(id)];
      if (notification) notification.isRead = value;
    })
    .addCase(updateActionStatusNotification, (state, { payload: { id, actionType } }) => {
      const request = state.action.items[Number(id)];
      if (request) request.actionStatus = actionType;
    })
    .addCase(storeUnreadNotificationCount, (state, { payload }) => {
      state.unreadNotificationCount = payload.countGeneral;
      state.info.unreadNotificationCount = payload.countInformation;
    })
    .addCase(storeUnreadNotificationGeneralCount, (state, { payload }) => {
      state.unreadNotificationCount = payload.countGeneral;
    })
    .addCase(storeUnreadNotificationInformationCount, (state, { payload }) => {
      state.info.unreadNotificationCount = payload.countInformation;
    })
    .addCase(incrementNotificationCounter, (state) => {
      state.unreadNotificationCount++;
    })
    .addCase(clearNotificationCounter, (state) => {
      state.unreadNotificationCount = 0;
    })
    .addCase(clearNotificationInformationCounter, (state) => {
      state.info.unreadNotificationCount = 0;
    }),
);
