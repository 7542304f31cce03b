import { createAction } from '@reduxjs/toolkit';
import type { DownloadState, Neighbours } from '@/modules/steps/types';
import type { ModuleRecord } from './types';

/** What a record lacks stays as it was stored before. */
export const storeModules = createAction('STORE_MODULES', (modules: Record<number, ModuleRecord>) => ({
  payload: { modules },
}));

export const storeModule = createAction('STORE_MODULE', (module: ModuleRecord & { id: number }) => ({
  payload: { module },
}));

/** The sessions of a classroom module, and what stands next to it in its course. */
export const storeSessionsList = createAction(
  'STORE_SESSIONS_LIST',
  (moduleId: number, list: number[], nav: Neighbours) => ({ payload: { moduleId, list, nav } }),
);

/** Without a state there is no copy on the device. */
export const storeModuleOffline = createAction(
  'STORE_MODULE_OFFLINE',
  (moduleId: number, downloadState?: DownloadState) => ({ payload: { moduleId, downloadState } }),
);

export const resetModulesOffline = createAction('RESET_MODULES_OFFLINE', () => ({ payload: {} }));

/** Forgets the downloads that were cut off when the app ended. */
export const resetProgressModulesOffline = createAction('RESET_PROGRESS_MODULES_OFFLINE', () => ({ payload: {} }));

export const resetModuleOfflineById = createAction('RESET_MODULE_OFFLINE_BY_ID', (id: number) => ({ payload: { id } }));

export const removeModulesByTrainingIds = createAction('REMOVE_MODULES_BY_TRAINING_IDS', (trainingIds: number[]) => ({
  payload: { trainingIds },
}));
