import { createAction } from '@reduxjs/toolkit';

/** Keeps a classroom module for offline use. */
export const downloadSessions = createAction('@tarvion/sessions/download-sessions', (moduleId: number) => ({
  payload: { moduleId },
}));
