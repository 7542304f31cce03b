import { deepEqual } from '@/utils/deepEqual';
import type { ResourceFilterValue } from './types';

// Other pages reset these filters as well. Nothing heavy may come along.

export const getDefaultFiltersValue = (): ResourceFilterValue => ({
  search: '',
  types: [],
  lastUpdate: { from: '', to: '' },
});

const isDefault = ([name, value]: [string, unknown]): boolean =>
  deepEqual(value, Reflect.get(getDefaultFiltersValue(), name));

/** For requests: the search counts as well. */
export const compareFilters = (value: Partial<ResourceFilterValue>): boolean =>
  Object.entries(value).some((field) => field[1] !== undefined && !isDefault(field));

/** For screens, which show the search apart. */
export const hasChosenFilters = (value: Partial<ResourceFilterValue>): boolean =>
  Object.entries(value).some((field) => field[0] !== 'search' && !isDefault(field));
