import { createAction } from '@reduxjs/toolkit';
import type { UpcomingSessionsState } from './types';

/** `areNext`: there may be more behind them. */
export const storeUpcomingSessions = createAction(
  'STORE_UPCOMING_SESSIONS',
  (list: UpcomingSessionsState['list'], items: UpcomingSessionsState['items'], areNext = false) => ({
    payload: { list, items, areNext },
  }),
);

const withoutPayload = () => ({ payload: {} });

/** Asks for the sessions that the learner has booked. */
export const fetchUpcomingSessions = createAction('FETCH_UPCOMING_SESSIONS', withoutPayload);

export const refreshUpcomingSessions = createAction('REFRESH_UPCOMING_SESSIONS', withoutPayload);

export const addUpcomingSessionToCalendar = createAction(
  'ADD_UPCOMING_SESSIONS_TO_CALENDAR',
  (sessionId: number | string) => ({
    payload: { sessionId },
  }),
);
