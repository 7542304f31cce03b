/*
 * Replaces the whole news state whenever news are stored: the list, which keepEqual settles from
 * the old and the new one, and the time.
 */
import { createReducer, original } from '@reduxjs/toolkit';
import { keepEqual } from '@/utils/itemLists';
import { storeNews } from './actions';
import type { NewsState } from './types';

export const INITIAL_STATE: NewsState = { list: [] };

export const newsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder.addCase(storeNews, (state, { payload }) => ({
    list: keepEqual(original(state)?.list, payload.news),
    lastFetchDate: Date.now(),
  })),
);
