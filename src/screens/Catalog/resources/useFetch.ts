import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { isConnectedSelector, useIsConnected } from '@/modules/connection/selectors';
import { fetchResources, storeSelectedFilters } from '@/modules/resources/actions';
import { isFoundAsAskedSelector, resourcesSelectedFiltersSelector } from '@/modules/resources/selectors';
import type { ResourceFilterValue } from '@/modules/resources/types';
import type { RootState } from '@/store/current';
import type { Folder } from './useFolder';

/**
 * Loads a folder when it is opened. All folders share their filters: one that comes back into view, or gets its network
 * back, asks again if its list was found with others.
 */
export function useFetch({ folderId, folders, files, isError }: Folder, isInView: boolean) {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const isConnected = useIsConnected();
  const filters = useSelector(resourcesSelectedFiltersSelector);
  /** What the list was last asked for with. Equal filters are not enough: the answer to the former ones is dropped. */
  const asked = useRef<object>(undefined);

  const fetch = (isRefresh = false) => {
    const state = getState();
    if (!isConnectedSelector(state)) return;
    asked.current = resourcesSelectedFiltersSelector(state);
    dispatch(fetchResources({ folderId, isRefresh }));
  };
  const catchUp = useEffectEvent(() => {
    const isNew = asked.current === undefined;
    if (isNew || (isInView && (isError || asked.current !== filters))) {
      // What is held shows meanwhile, but not the hits of another day in the place of the folder.
      const isHeld = folders.length + files.length > 0 && isFoundAsAskedSelector(getState(), folderId);
      fetch(isNew && !isError && isHeld);
    }
  });
  // Before anything is painted: without content and loader the folder would look empty.
  // biome-ignore lint/correctness/useExhaustiveDependencies: These are the moments at which there may be something to do.
  useLayoutEffect(() => catchUp(), [isInView, isConnected, filters]);

  return {
    retry: () => fetch(),
    refresh: () => fetch(true),
    loadMore: () => dispatch(fetchResources({ folderId, isLoadMore: true })),
    apply: (chosen: Partial<ResourceFilterValue>) => {
      dispatch(storeSelectedFilters(chosen));
      fetch();
    },
  };
}

export type FolderRequests = ReturnType<typeof useFetch>;
