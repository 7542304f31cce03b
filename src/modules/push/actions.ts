import { createAction } from '@reduxjs/toolkit';
import type { NotificationData } from '@/services/notifications/types';

export const storePushToken = createAction('push/store-push-token', (pushToken: string) => ({
  payload: { pushToken },
}));

export const sendPushToken = createAction('push/send-push-token', () => ({ payload: {} }));
export const disablePushToken = createAction('push/disabled-push-token', () => ({ payload: {} }));

/** Somebody has pressed a notification. */
export const handleNotification = createAction('push/handle-notification', (data: NotificationData) => ({
  payload: { data },
}));

/** A message has come while the app is in front. */
export const filterNotification = createAction(
  'push/filter-notification',
  (title: string, body: string, data: NotificationData) => ({ payload: { title, body, data } }),
);
