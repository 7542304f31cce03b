/*
 * Holds for each list the chosen filters and the options on offer; an action replaces one of the
 * two as a whole.
 */
import { createReducer } from '@reduxjs/toolkit';
import { storeFilterOptions, storeSelectedFilters } from './actions';
import { FilterTypes } from './constants';
import type { FiltersState } from './types';

export const INITIAL_STATE = Object.fromEntries(
  Object.values(FilterTypes).map((entity) => [entity, { selectedFilters: {}, filtersOptions: {} }]),
) as FiltersState;

export const filtersReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeSelectedFilters, (state, { payload }) => {
      // Null or undefined becomes an empty record, so former choices vanish instead of being
      // merged.
      state[payload.meta.entity].selectedFilters = payload.filters || {};
    })
    .addCase(storeFilterOptions, (state, { payload }) => {
      state[payload.meta.entity].filtersOptions = payload.filtersOptions || {};
    }),
);
