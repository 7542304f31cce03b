import { type ComponentProps, useState } from 'react';
import { useSelector } from 'react-redux';
import { filtersGenerator, hasFiltersGenerator } from '@/modules/catalog/filterSelectors';
import type { TrainingListType } from '@/modules/catalog/types';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { FiltersDialog } from './FiltersDialog';

interface CatalogFiltersDialogContainerProps
  extends Omit<ComponentProps<typeof FiltersDialog>, 'filters' | 'hasFilters'> {
  show: boolean;
}

const createSelectors = (type: TrainingListType) => ({
  filters: filtersGenerator(type),
  hasFilters: hasFiltersGenerator(selectedFiltersGenerator(type)),
});

/** Of one list of the catalogue. Each time it shows, it begins with the filters in force. */
export function CatalogFiltersDialogContainer({ show, ...dialog }: CatalogFiltersDialogContainerProps) {
  const [selectors] = useState(() => createSelectors(dialog.filterType));
  const filters = useSelector(selectors.filters);
  const hasFilters = useSelector(selectors.hasFilters);
  return show && <FiltersDialog {...dialog} filters={filters} hasFilters={hasFilters} />;
}
