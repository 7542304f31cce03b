import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { fetchCatalogWithFilters } from '@/modules/catalog/actions';
import { defaultFiltersSelector } from '@/modules/catalog/filterSelectors';
import type { CatalogFiltersValue, TrainingListType } from '@/modules/catalog/types';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';

/**
 * The filters of one list are in force once their courses are there. Until then they can be asked for again, and are when
 * the network returns.
 */
export function useFilters(type: TrainingListType) {
  const dispatch = useDispatch();
  const defaults = useSelector(defaultFiltersSelector);
  const selected: Partial<CatalogFiltersValue> = useSelector(selectedFiltersGenerator(type));
  const [wanted, setWanted] = useState<CatalogFiltersValue>();
  if (wanted && wanted === selected) setWanted(undefined);

  const apply = (filters: CatalogFiltersValue) => {
    setWanted(filters);
    dispatch(fetchCatalogWithFilters(type, filters));
  };
  useNetworkReturn(() => {
    if (wanted) apply(wanted);
  });
  return {
    apply,
    search: (search: string) => apply({ ...defaults, search }),
    retry: () => apply(wanted ?? { ...defaults, ...selected }),
  };
}
