import { createAction } from '@reduxjs/toolkit';
import type { CmiMap, OnlineState, ScormItem } from './types';

export const storeServerUrl = createAction('STORE_SCORM_SERVER_URL', (url: string) => ({ payload: { url } }));

/** Makes the package of a step ready to be played from the device. */
export const setupServer = createAction('SETUP_SCORM_SERVER', (stepId: number) => ({ payload: { stepId } }));

export const stopServer = createAction('STOP_SCORM_SERVER', () => ({ payload: {} }));

export const setupOnlineScorm = createAction('SETUP_ONLINE_SCORM', () => ({ payload: {} }));

export const storeScormData = createAction(
  'STORE_SCORM_DATA',
  (stepId: number, userstepstateId: ScormItem['userstepstateId'], data: CmiMap) => ({
    payload: { stepId, userstepstateId, data },
  }),
);

export const resetScormData = createAction('RESET_SCORM_DATA', (stepId: number, data: CmiMap) => ({
  payload: { stepId, data },
}));

/** The platform has what was sent, and only that goes: the package can have recorded more meanwhile. */
export const storeArrivedProgress = createAction(
  'STORE_SCORM_ARRIVED_PROGRESS',
  (stepId: number, data: CmiMap, sent: Pick<ScormItem, 'offlineData' | 'offlineUIs'>) => ({
    payload: { stepId, data, sent },
  }),
);

export const storeScormItemSyncState = createAction(
  'STORE_SCORM_ITEM_SYNC_STATE',
  (stepId: number, isSyncing = false) => ({ payload: { stepId, isSyncing } }),
);

export const storeScormItemQueuedState = createAction(
  'STORE_SCORM_ITEM_QUEUED_STATE',
  (stepId: number, isQueued = false) => ({ payload: { stepId, isQueued } }),
);

/** For marks that the former run of the app has left. */
export const resetProgressScormSync = createAction('RESET_PROGRESS_SCORM_SYNC', () => ({ payload: {} }));

export const resetScorm = createAction('RESET_SCORM', () => ({ payload: {} }));

export const resetScormById = createAction('RESET_SCORM_BY_ID', (stepId: number) => ({ payload: { stepId } }));

/** What was recorded on the device has to reach the platform. */
export const sendOfflineInfoToServer = createAction(
  'SEND_OFFLINE_SCORM_INFO_TO_SERVER',
  (trainingId: number, stepId: number) => ({ payload: { trainingId, stepId } }),
);

export const storeOfflineData = createAction('STORE_SCORM_OFFLINE_DATA', (stepId: number, data: CmiMap) => ({
  payload: { stepId, data },
}));

export const storeOfflineUI = createAction('STORE_SCORM_OFFLINE_UI', (stepId: number, UI: unknown) => ({
  payload: { stepId, UI },
}));

/** Leads the learner away once the package has saved. */
type Navigate = () => void;

/** Before the platform's player opens. It hears whether the platform has all that was recorded on the device. */
export const deliverOfflineProgress = createAction(
  'DELIVER_OFFLINE_SCORM_PROGRESS',
  (callback: (hasArrived: boolean) => void, stepId: number) => ({ payload: { callback, stepId } }),
);

export const saveOfflineProgress = createAction(
  'SAVE_OFFLINE_SCORM_PROGRESS',
  (callback: Navigate | undefined, trainingId: number, stepId: number) => ({
    payload: { callback, trainingId, stepId },
  }),
);

export const saveOnlineProgress = createAction(
  'SAVE_ONLINE_SCORM_PROGRESS',
  (callback: Navigate | undefined, trainingId: number, stepId: number) => ({
    payload: { callback, trainingId, stepId },
  }),
);

export const sendOnlineUI = createAction(
  'SEND_SCORM_ONLINE_UI',
  (userstepstateId: unknown, data: OnlineState | undefined, trainingId: number | undefined) => ({
    payload: { userstepstateId, data, trainingId },
  }),
);

export const sendOnlineData = createAction('SEND_SCORM_ONLINE_DATA', (topic: string, message: string) => ({
  payload: { topic, message },
}));

export const scormUIOnlineError = createAction('SCORM_UI_ONLINE_ERROR', () => ({ payload: {} }));

export const scormUIOnlineSuccess = createAction('SCORM_UI_ONLINE_SUCCESS', () => ({ payload: {} }));

export const saveOnlineProgressSkipped = createAction('SAVE_ONLINE_SCORM_PROGRESS_SKIPPED', () => ({ payload: {} }));
