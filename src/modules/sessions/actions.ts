import { createAction } from '@reduxjs/toolkit';
import { toWholeNumber } from '@/utils/numbers';

/** Keeps a classroom module for offline use. */
export const downloadSessions = createAction('@tarvion/sessions/download-sessions', (moduleId: number) => ({
  payload: { moduleId },
}));

/** Fetches the sessions of a module that is probably opened next, without a sign. */
export const tryCacheModuleSessions = createAction(
  '@tarvion/sessions/try-cache-module-sessions',
  (moduleId: number) => ({
    payload: { moduleId },
  }),
);

/** The platform has taken the learner off a session. */
export const storeUnsubscribeSession = createAction(
  '@tarvion/sessions/store-unsubscribe-session',
  // A link gives the id as a text.
  (sessionId: number | string) => ({ payload: { sessionId: toWholeNumber(sessionId) } }),
);
