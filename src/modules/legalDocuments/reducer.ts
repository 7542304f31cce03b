import { createReducer } from '@reduxjs/toolkit';
import { joinPage } from '@/modules/workflows/joinPage';
import { storeLegalDocuments, storeLegalDocumentsSelectedFilters } from './actions';
import type { LegalDocumentsState } from './types';

export const INITIAL_STATE: LegalDocumentsState = {
  selectedFilters: {},
  filtersOptions: {},
  lastFetchDate: null,
  nextCursor: null,
  numberOfResults: 0,
  list: [],
  items: {},
};

export const legalDocumentsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeLegalDocuments, (state, { payload }) => {
      const { list, items, isInitialFetch, filtersOptions, nextCursor, numberOfResults, lastFetchDate } = payload;
      Object.assign(state, { nextCursor, numberOfResults, lastFetchDate });
      state.list = joinPage(state.list, list, isInitialFetch);
      for (const [id, item] of Object.entries(items)) {
        const known = state.items[id];
        // What is the same stays the same record, so that nobody draws it again.
        if (known) Object.assign(known, item);
        else state.items[id] = item;
      }
      if (Object.keys(filtersOptions).length > 0) state.filtersOptions = filtersOptions;
    })
    .addCase(storeLegalDocumentsSelectedFilters, (state, { payload: { filters } }) => {
      state.selectedFilters = filters;
    }),
);
