import { createAction } from '@reduxjs/toolkit';
import type { QueuedAction } from './types';

/** Empties the queue and dispatches what it held. */
export const online = createAction('offlineQueue/ONLINE');
export const offline = createAction('offlineQueue/OFFLINE');
export const queueAction = createAction<QueuedAction>('offlineQueue/QUEUE_ACTION');
