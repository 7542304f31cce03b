/*
 * Keeps one record for each module id, which the course, the sessions and the downloads fill in
 * turn, each leaving the fields of the others alone. Resets and removals first gather the ids that
 * they concern from the state before the action and then delete on the draft.
 */
import { createReducer, type Draft, original } from '@reduxjs/toolkit';
import { DownloadState } from '@/modules/steps/constants';
import { merge } from '@/utils/merge';
import {
  removeModulesByTrainingIds,
  resetModuleOfflineById,
  resetModulesOffline,
  resetProgressModulesOffline,
  storeModule,
  storeModuleOffline,
  storeModules,
  storeSessionsList,
} from './actions';
import type { ModuleRecord, ModulesState } from './types';

export const INITIAL_STATE: ModulesState = { items: {} };

/** Begins the record with what is known of the module first. */
function update({ items }: Draft<ModulesState>, moduleId: number, fields: Partial<ModuleRecord>): void {
  // A module without a record gets one, so a download state can arrive before the course does.
  items[moduleId] = Object.assign(items[moduleId] ?? {}, fields);
}

/** Read from what was there before: a draft of each of thousands of modules takes its time. */
function idsOf(state: Draft<ModulesState>, isMeant: (module: ModuleRecord) => boolean): string[] {
  // This is the state before the action, so a change made earlier in the same case would not be
  // seen.
  const { items } = original(state) ?? state;
  return Object.keys(items).filter((id) => isMeant(items[id] ?? {}));
}

export const modulesReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeModules, ({ items }, { payload }) => {
      // Fields that the payload lacks stay as they are, while a list such as stepsList is
      // replaced.
      merge(items, payload.modules);
    })
    .addCase(storeModule, (state, { payload: { module } }) => update(state, module.id, module))
    .addCase(storeSessionsList, (state, { payload: { moduleId, list, nav } }) =>
      update(state, moduleId, { nav, sessions: { list, lastFetchDate: Date.now() } }),
    )
    .addCase(storeModuleOffline, (state, { payload: { moduleId, downloadState } }) =>
      update(state, moduleId, { downloadState }),
    )
    .addCase(resetModuleOfflineById, ({ items }, { payload }) => {
      // An id without a record is passed over.
      delete items[payload.id]?.downloadState;
    })
    .addCase(resetModulesOffline, (state) => {
      for (const id of idsOf(state, ({ downloadState }) => Boolean(downloadState)))
        delete state.items[id]?.downloadState;
    })
    .addCase(resetProgressModulesOffline, (state) => {
      // Downloads that have ended keep their state.
      const isCutOff = ({ downloadState }: ModuleRecord) => downloadState === DownloadState.InProgress;
      for (const id of idsOf(state, isCutOff)) delete state.items[id]?.downloadState;
    })
    .addCase(removeModulesByTrainingIds, (state, { payload: { trainingIds } }) => {
      // A module whose training is not known stays, even if it belongs to a removed one.
      const isRemoved = ({ trainingId }: ModuleRecord) => trainingId !== undefined && trainingIds.includes(trainingId);
      for (const id of idsOf(state, isRemoved)) delete state.items[id];
    }),
);
