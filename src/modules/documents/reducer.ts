import { createReducer } from '@reduxjs/toolkit';
import type { DocumentsState } from './types';

export const INITIAL_STATE: DocumentsState = {};

/** Filled by the downloads. */
export const documentsReducer = createReducer(INITIAL_STATE, () => undefined);
