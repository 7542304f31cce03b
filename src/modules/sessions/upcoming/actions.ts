import { createAction } from '@reduxjs/toolkit';
import type { UpcomingSessionsState } from './types';

export const storeUpcomingSessions = createAction(
  'STORE_UPCOMING_SESSIONS',
  (list: UpcomingSessionsState['list'], items: UpcomingSessionsState['items']) => ({ payload: { list, items } }),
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
