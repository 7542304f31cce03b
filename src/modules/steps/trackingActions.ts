import { createAction } from '@reduxjs/toolkit';
import { storeFlag } from '@/modules/flags/persisted/actions';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import type { StepType } from './types';

export const initStepTracking = createAction(
  'INIT_STEP_TRACKING',
  (trainingId: number, stepId: number, stepType: StepType) => ({ payload: { trainingId, stepId, stepType } }),
);

export const stopStepTracking = createAction('STOP_STEP_TRACKING', (stepId: number) => ({ payload: { stepId } }));

/** Reports that the step was opened. */
export const sendUserstepstate = createAction(
  'SEND_USERSTEPSTATE',
  (stepId: number, stepType: StepType, trainingId: number) => ({ payload: { stepId, stepType, trainingId } }),
);

/** The platform may go on calling a step not started until its course is loaded again. */
export const noteOpenedStep = createAction('tracking/note_opened_step', (stepId: number) => ({ payload: { stepId } }));

/** Reports that the step is done. */
export const updateUserstepstate = createAction(
  'UPDATE_USERSTEPSTATE',
  (stepId: number, stepType: StepType, trainingId: number, hasTimeToSpend?: boolean) => ({
    payload: { stepId, stepType, trainingId, hasTimeToSpend },
  }),
);

export const sendStepData = createAction('SEND_STEP_DATA', (stepId: number, name: string, value: string) => ({
  payload: { stepId, name, value },
}));

export const startSessionTimeTracking = createAction(
  'START_SESSION_TIME_TRACKING',
  (stepId: number, trainingId: number) => ({ payload: { stepId, trainingId } }),
);

/** Without a step it stops the time of whichever is open. */
export const stopSessionTimeTracking = createAction('STOP_SESSION_TIME_TRACKING', (stepId?: number) => ({
  payload: { stepId },
}));

/** Reports ten more seconds. */
export const updateSessionTime = createAction('UPDATE_SESSION_TIME', (stepId: number) => ({ payload: { stepId } }));

const toQueued = <Payload>(payload: Payload) => ({ payload, meta: { queueIfOffline: true } });

/** Counts the reports of time that did not arrive. */
export const failedTrackingTime = createAction('FAILED_TRACKING_TIME', (stepId: number) => toQueued({ stepId }));

export const cleanFailedTrackingTime = createAction('CLEAN_FAILED_TRACKING_TIME', (stepId: number) =>
  toQueued({ stepId }),
);

/** Keeps where a film was left, in milliseconds; -1 forgets it. The flag tells what the key is made of. */
export const storeVideoProgress = (key: string, value: number) =>
  storeFlag(ALLOWED_FLAGS.STEP_VIDEO_PROGRESS, { key, value });
