import { FLAGS, toListFlag } from '@/modules/catalog/constants';
import type { TrainingListType } from '@/modules/catalog/types';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';

/**
 * What is under way in one list, and what has failed. Without a network nobody waits for a list, and nothing can be tried
 * again: what is held is better than nothing.
 */
export function useListFlags(type: TrainingListType) {
  const isConnected = useIsConnected();
  return {
    isLoading: useLocalFlag(toListFlag(FLAGS.CATALOG_LOADING, type)) && isConnected,
    isUpdating: useLocalFlag(toListFlag(FLAGS.CATALOG_UPDATE_LOADING, type)) && isConnected,
    isRefreshing: useLocalFlag(toListFlag(FLAGS.CATALOG_REFRESHING, type)),
    isError: useLocalFlag(toListFlag(FLAGS.CATALOG_ERROR, type)) && isConnected,
    isFiltering: useLocalFlag(toListFlag(FLAGS.CATALOG_FILTERS_LOADING, type)) && isConnected,
    isFiltersError: useLocalFlag(toListFlag(FLAGS.CATALOG_FILTERS_ERROR, type)) && isConnected,
    isLoadingMore: useLocalFlag(toListFlag(FLAGS.CATALOG_IS_LOADING_MORE, type)),
    isLoadingMoreError: useLocalFlag(toListFlag(FLAGS.CATALOG_LOADING_MORE_ERROR, type)),
  };
}
