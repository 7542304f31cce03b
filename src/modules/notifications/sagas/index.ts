/*
 * Gathers the sagas of the notifications into one array and names the changes handed to
 * `shareChanges`. These are read marks, answers to requests and the unread counts. The actions
 * that store pages are not among them, so a list loaded in one tab is not passed on by this
 * predicate.
 */
import { isAnyOf } from '@reduxjs/toolkit';
import { shareChanges } from '@/modules/workflows/otherTabs';
import {
  clearNotificationCounter,
  clearNotificationInformationCounter,
  incrementNotificationCounter,
  storeUnreadNotificationCount,
  storeUnreadNotificationGeneralCount,
  storeUnreadNotificationInformationCount,
  updateActionStatusNotification,
  updateReadNotifications,
} from '../actions';
import { listSagas } from './lists';
import { readingSagas } from './reading';
import { requestSagas } from './requests';

/** Each tab of a browser has pages of its own. A message reaches one of them alone. */
const isShared = isAnyOf(
  updateReadNotifications,
  updateActionStatusNotification,
  storeUnreadNotificationCount,
  storeUnreadNotificationGeneralCount,
  storeUnreadNotificationInformationCount,
  incrementNotificationCounter,
  clearNotificationCounter,
  clearNotificationInformationCounter,
);

export const notificationsSagas = [
  ...shareChanges('notifications', isShared),
  ...listSagas,
  ...readingSagas,
  ...requestSagas,
];
