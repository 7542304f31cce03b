import { createSelector } from '@reduxjs/toolkit';
import {
  getDefaultFiltersValue,
  getValidFiltersValue,
  trainingsDefaultSortSelector,
} from '@/modules/trainings/filters';
import type { RootState } from '@/store/current';
import { isObject } from '@/utils/records';
import { shallowEqual } from '@/utils/shallowEqual';
import type { FilterRecord, FilterType, ListFilters } from './types';

/** Always the same one: a new record at each call would draw every reader again. */
const NOTHING: FilterRecord = {};

const read = (field: keyof ListFilters) => (entity: FilterType) => (state: RootState) =>
  state.filters?.[entity]?.[field] ?? NOTHING;

export const selectedFiltersSelector = read('selectedFilters');
export const filtersOptionsSelector = read('filtersOptions');

/** The same two for a list that may be unknown. */
export const selectedFiltersGenerator = selectedFiltersSelector;
export const filtersOptionsGenerator = filtersOptionsSelector;

export const hasFiltersOptionsGenerator = (entity: FilterType) => {
  const optionsSelector = filtersOptionsSelector(entity);
  return (state: RootState) => Object.keys(optionsSelector(state)).length > 0;
};

/** For lists of courses: what was chosen, completed by the company's defaults. */
export const selectedFiltersValueSelector = (entity: FilterType) =>
  createSelector(selectedFiltersSelector(entity), trainingsDefaultSortSelector, (selected, isChronological) =>
    getValidFiltersValue(selected, getDefaultFiltersValue(isChronological)),
  );

export const entitySearchResultsStatsSelector = (entity: FilterType) =>
  createSelector(selectedFiltersValueSelector(entity), ({ search }) => ({ searchTerm: search }));

function withoutMetadata(value: unknown): unknown {
  if (!isObject(value) || !('metadata' in value)) return value;
  const { metadata: _, ...fields } = value;
  return fields;
}

/** Whether anything was chosen that differs from the defaults. */
export const differsFrom = (defaults: object, filters: object): boolean => {
  const usual = new Map(Object.entries(defaults));
  return Object.entries(filters).some(
    ([name, value]) => value !== undefined && value !== null && !shallowEqual(withoutMetadata(value), usual.get(name)),
  );
};

/** Whether a list of courses is filtered by anything else than the defaults. */
export const entityHasFiltersSelector = (entity: FilterType, defaults: FilterRecord) =>
  createSelector(selectedFiltersValueSelector(entity), (filters) => differsFrom(defaults, filters));
