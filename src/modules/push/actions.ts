import { createAction } from '@reduxjs/toolkit';

export const sendPushToken = createAction('push/send-push-token', () => ({ payload: {} }));
export const disablePushToken = createAction('push/disabled-push-token', () => ({ payload: {} }));
