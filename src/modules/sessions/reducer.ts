import { createReducer } from '@reduxjs/toolkit';
import type { SessionsState } from './types';

export const INITIAL_STATE: SessionsState = { items: {} };

export const sessionsReducer = createReducer(INITIAL_STATE, () => undefined);
