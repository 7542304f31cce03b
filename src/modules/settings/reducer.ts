import { createReducer } from '@reduxjs/toolkit';
import { storeCustomFieldsAuth, storeLanguages } from './actions';
import type { SettingsState } from './types';

export const INITIAL_STATE: SettingsState = {};

export const settingsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeLanguages, (state, { payload }) => void Object.assign(state, payload))
    .addCase(storeCustomFieldsAuth, (state, { payload }) => void Object.assign(state, payload)),
);
