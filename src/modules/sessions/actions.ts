import { createAction } from '@reduxjs/toolkit';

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
