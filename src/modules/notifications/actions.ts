import { createAction } from '@reduxjs/toolkit';

export const storeUnreadNotificationCount = createAction(
  'notifications/store-unread-notifications-counter',
  (countGeneral: number, countInformation: number) => ({ payload: { countGeneral, countInformation } }),
);

/** Of all tabs. */
export const storeUnreadNotificationGeneralCount = createAction(
  'notifications/store-unread-notifications-general-counter',
  (countGeneral: number) => ({ payload: { countGeneral } }),
);

export const incrementNotificationCounter = createAction('notifications/increment-notification-counter');

/** The same, for whoever has just seen them. */
export const clearNotificationCounter = createAction('notifications/clear-notifications-counter');
