/*
 * Builds the actions that empty all persisted flags or write a single one.
 */
import { createAction } from '@reduxjs/toolkit';
import type { PersistedFlagName } from './types';

export const resetAllFlags = createAction('RESET_FLAGS_PERSISTED');

export const storeFlag = <Value>(name: PersistedFlagName, value: Value) => ({ type: name, payload: { value } });
