import { createReducer } from '@reduxjs/toolkit';
import { deepEqual } from '@/utils/deepEqual';
import { dropDraft, storeDraft } from './actions';
import type { Drafts } from './types';

export const INITIAL_STATE: Drafts = {};

export const draftsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeDraft, (state, { payload: { name, draft } }) => {
      Object.assign(state, { [name]: draft });
    })
    .addCase(dropDraft, (state, { payload: { name, draft } }) => {
      if (deepEqual(state[name], draft)) delete state[name];
    }),
);
