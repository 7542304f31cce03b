import type { FilterTypes } from './constants';

export type FilterType = (typeof FilterTypes)[keyof typeof FilterTypes];

/** Shaped by the feature that owns the list. */
export type FilterRecord = Record<string, unknown>;

export interface ListFilters {
  selectedFilters: FilterRecord;
  /** What the server offers to choose from. */
  filtersOptions: FilterRecord;
}

export type FiltersState = Record<FilterType, ListFilters>;
