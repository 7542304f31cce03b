import type { RootState } from '@/store/current';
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
