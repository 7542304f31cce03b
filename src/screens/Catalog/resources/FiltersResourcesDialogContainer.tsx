import type { ComponentProps } from 'react';
import { useSelector } from 'react-redux';
import { FiltersResourcesDialog } from '@/components/filters/FiltersResourcesDialog/FiltersResourcesDialog';
import {
  filterResourceGenerator,
  hasFiltersGenerator,
  resourcesSelectedFiltersSelector,
} from '@/modules/resources/selectors';

const filtersSelector = filterResourceGenerator(resourcesSelectedFiltersSelector);
const hasFiltersSelector = hasFiltersGenerator(resourcesSelectedFiltersSelector);

/** Of the library. */
export const FiltersResourcesDialogContainer = (
  props: Omit<ComponentProps<typeof FiltersResourcesDialog>, 'filters' | 'hasFilters'>,
) => (
  <FiltersResourcesDialog
    {...props}
    filters={useSelector(filtersSelector)}
    hasFilters={useSelector(hasFiltersSelector)}
  />
);
