import { createAction } from '@reduxjs/toolkit';

export const startSessionTimeTrackingWithSocket = createAction(
  'socketio/start-session-time-tracking-with-socket',
  (stepId: number, trainingId: number) => ({ payload: { stepId, trainingId } }),
);
