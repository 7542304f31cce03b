import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { fetchCatalogWithFilters } from '@/modules/catalog/actions';
import {
  defaultFiltersSelector,
  heldFiltersGenerator,
  isHeldGenerator,
  isSearchGenerator,
} from '@/modules/catalog/filterSelectors';
import type { CatalogFiltersValue, TrainingListType } from '@/modules/catalog/types';
import { useIsConnected } from '@/modules/connection/selectors';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import type { RootState } from '@/store/current';

/**
 * The filters of one list are in force once their courses are there. Until then they can be asked for again, and are when
 * the network returns. `load` loads the list as its page does when it opens.
 */
export function useFilters(type: TrainingListType, load: () => void) {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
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

  const isConnected = useIsConnected();
  const showHeld = useEffectEvent(() => {
    const held = heldFiltersGenerator(type)(getState());
    if (isConnected || !held || isHeldGenerator(type)(getState())) return;
    // A link may have asked for them.
    if (!wanted && Object.keys(selected).length > 0) setWanted({ ...defaults, ...selected });
    dispatch(storeSelectedFilters(type, held));
  });
  // Without a network a list stands below the search that has found it, if only on another day.
  // biome-ignore lint/correctness/useExhaustiveDependencies: The network may go while the list is loaded.
  useLayoutEffect(() => showHeld(), [isConnected]);

  return {
    /** From the dialog, which has no search field: the search stays, also one whose results are still to come. */
    apply: (chosen: CatalogFiltersValue) => apply({ ...chosen, search: (wanted ?? chosen).search }),
    search: (search: string) => apply({ ...defaults, search }),
    retry: () => {
      // After a failed search only its results are loaded again, otherwise the whole page.
      if (wanted && isSearchGenerator(() => wanted)(getState())) return apply(wanted);
      if (wanted) dispatch(storeSelectedFilters(type, wanted));
      load();
    },
  };
}
