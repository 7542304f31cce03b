import { createAction } from '@reduxjs/toolkit';
import type { UpcomingSessionsState } from './types';

export const storeUpcomingSessions = createAction(
  'STORE_UPCOMING_SESSIONS',
  (list: UpcomingSessionsState['list'], items: UpcomingSessionsState['items']) => ({ payload: { list, items } }),
);
