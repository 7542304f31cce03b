import { createSelector } from '@reduxjs/toolkit';
import { getTypesOptions } from '@/modules/catalog/trainingTypes';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { reducerToSelector, toPathCards } from '@/modules/dashboard/selectors';
import { flagSelector } from '@/modules/flags/selectors';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { getSortOptions, trainingsDefaultSortSelector } from '@/modules/trainings/filters';
import { DeadlineType } from '@/modules/trainings/listTypes';
import type { RootState } from '@/store/current';
import { shallowEqual } from '@/utils/shallowEqual';
import { getFlag } from './constants';
import { getDefaultFiltersValue, getValidFiltersValue } from './filters';
import type { PathsProgress } from './types';

export const selectedFiltersSelector = (state: RootState) => state.paths.selectedFilters;

export const defaultFiltersSelector = createSelector(trainingsDefaultSortSelector, getDefaultFiltersValue);

export const selectedFiltersValueSelector = createSelector(
  selectedFiltersSelector,
  defaultFiltersSelector,
  getValidFiltersValue,
);

/** Whether the lists are filtered, or in another order than the company's. */
export const isSearchSelector = (state: RootState): boolean =>
  !shallowEqual(selectedFiltersValueSelector(state), defaultFiltersSelector(state));

const DEADLINES = Object.values(DeadlineType);

/** What the lists can be filtered by in this company, and what is chosen. */
export const filtersSelector = createSelector(
  selectedFiltersValueSelector,
  settingGenerator('mytrainings', 'filtertrainingtype'),
  currentLocaleSelector,
  ({ search, sort, type, deadlines }, hasTypes) => ({
    search: { value: search },
    sort: { value: sort, options: getSortOptions() },
    types: hasTypes ? { value: type, options: getTypesOptions() } : undefined,
    deadlines: { value: deadlines, options: DEADLINES },
  }),
);

/** Whether the list was last asked for with filters that no longer count. */
export function isOutdatedSelector(state: RootState, progress: PathsProgress): boolean {
  const filters = flagSelector(state, getFlag('FILTERS', progress));
  return filters !== undefined && !shallowEqual(filters, selectedFiltersValueSelector(state));
}

/** How much has been loaded of a list, and what of. */
export const currentPaginationSelector = (progress: PathsProgress) => (state: RootState) => state.paths[progress];

export const totalNbPathsByProgressGenerator = (progress: PathsProgress) => (state: RootState) =>
  state.paths[progress].nbResult;

export const pathsGenerator = (progress: PathsProgress) =>
  createSelector(currentPaginationSelector(progress), currentLocaleSelector, toPathCards);

/** Nothing while another path is the one that was opened last. */
export const pathDetailGenerator = (pathId: number) =>
  createSelector(
    (state: RootState) => state.paths.selectedPath,
    currentLocaleSelector,
    (path) => (path?.pathId === pathId ? reducerToSelector(path, pathId) : null),
  );
