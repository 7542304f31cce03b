import { createReducer } from '@reduxjs/toolkit';
import type { ScormState } from './types';

export const INITIAL_STATE: ScormState = { serverUrl: null, items: {} };

export const scormReducer = createReducer(INITIAL_STATE, () => {});
