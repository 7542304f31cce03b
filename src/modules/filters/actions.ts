/*
 * Builds the two actions that carry filter data for one list to the reducer; the list is named in
 * the payload's meta, not in the type.
 */
import { createAction } from '@reduxjs/toolkit';
import type { FilterRecord, FilterType } from './types';

/** Without filters it clears what was chosen for the list. */
export const storeSelectedFilters = createAction(
  'filters/store-selected-filters',
  (entity: FilterType, filters?: FilterRecord | null) => ({ payload: { filters, meta: { entity } } }),
);

export const storeFilterOptions = createAction(
  'filters/store-filter-options',
  (entity: FilterType, filtersOptions?: FilterRecord | null) => ({ payload: { filtersOptions, meta: { entity } } }),
);
