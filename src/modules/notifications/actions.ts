/*
 * Defines what can be asked for, stored and changed about notifications. Actions that concern one
 * tab name it in meta.entity and keep the data in the payload, so a reducer can pick the list
 * before it looks at the content. Answers to requests and their outcome name no tab. The counts
 * are stored, raised and cleared by actions apart from the lists, so storing a page does not by
 * itself say how many are unread.
 */
import { createAction } from '@reduxjs/toolkit';
import type { NotificationAction } from './answers';
import type { NotificationsPage, NotificationTab, RequestAnswer } from './types';

/**
 * A prepare callback has to return a payload, even where the tab in meta says everything.
 */
const ofTab = (entity: NotificationTab) => ({ payload: undefined, meta: { entity } });

/**
 * The default is worked out when the action is created, which keeps the clock out of the reducer.
 * A caller can pass a time of its own as the last argument.
 */
const pageOfTab = (
  entity: NotificationTab,
  list: NotificationsPage['list'],
  items: NotificationsPage['items'],
  currentPage: number,
  nbPage: number,
  lastFetchDate = Date.now(),
) => ({ payload: { list, items, currentPage, nbPage, lastFetchDate }, meta: { entity } });

// The lists.

/** Of all tabs that the user has. */
export const fetchNotifications = createAction('notifications/fetch-notifications');
export const fetchNotificationsByEntity = createAction('notifications/fetch-notifications-by-entity', ofTab);
export const refreshNotifications = createAction('notifications/refresh-notifications', ofTab);
export const loadMoreNotifications = createAction('notifications/load-more-notifications', ofTab);

/**
 * This and the next action have the same shape; only the type tells a reducer whether the page
 * starts the list or continues it.
 */
export const storeNotifications = createAction('notifications/store-notifications', pageOfTab);
export const storeMoreNotifications = createAction('notifications/store-more-notifications', pageOfTab);

// What somebody does with one of them.

export const markReadNotifications = createAction(
  'notifications/mark-read-notifications',
  (entity: NotificationTab, id: number | string) => ({ payload: { id }, meta: { entity } }),
);

/**
 * Carries the value to set, so the same action can mark a notification as read or as unread again.
 */
export const updateReadNotifications = createAction(
  'notifications/update-read-notifications',
  (entity: NotificationTab, id: number | string, value: boolean) => ({ payload: { id, value }, meta: { entity } }),
);

/** Answers a request. `id` is that of what it asks for. */
export const updateStateNotification = createAction(
  'notifications/update-state-notification',
  (
    notificationId: number | string,
    id: number,
    notificationdefinitionId: number,
    acceptNotification: RequestAnswer,
  ) => ({ payload: { notificationId, id, notificationdefinitionId, acceptNotification } }),
);

/**
 * Takes any outcome, also those that are no answer of the user's, such as "resolved" or "none".
 */
export const updateActionStatusNotification = createAction(
  'notifications/update-action-status-notification',
  (id: number | string, actionType: NotificationAction) => ({ payload: { id, actionType } }),
);

// The counts.

export const storeUnreadNotificationCount = createAction(
  'notifications/store-unread-notifications-counter',
  (countGeneral: number, countInformation: number) => ({ payload: { countGeneral, countInformation } }),
);

/** Of all tabs. */
export const storeUnreadNotificationGeneralCount = createAction(
  'notifications/store-unread-notifications-general-counter',
  (countGeneral: number) => ({ payload: { countGeneral } }),
);

/**
 * Sets the count of the informations alone; storeUnreadNotificationCount brings both counts in one
 * action.
 */
export const storeUnreadNotificationInformationCount = createAction(
  'notifications/store-unread-notifications-information-counter',
  (countInformation: number) => ({ payload: { countInformation } }),
);

/** One more has arrived. */
export const incrementNotificationCounter = createAction('notifications/increment-notification-counter');

/** For whoever has just looked behind the bell. */
export const clearNotificationCounter = createAction('notifications/clear-notifications-counter');

export const clearNotificationInformationCounter = createAction(
  'notifications/clear-notifications-information-counter',
);

/** The informations are in view. */
export const updateLastSeenNotificationInformation = createAction(
  'notifications/update-date-of-last-seen-information-tab',
);
