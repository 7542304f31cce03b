/*
 * Carries two unread counts, general first and information second, in one action.
 */
import { createAction } from '@reduxjs/toolkit';

export const storeUnreadNotificationCount = createAction(
  'notifications/store-unread-notifications-counter',
  (countGeneral: number, countInformation: number) => ({ payload: { countGeneral, countInformation } }),
);
