import { FLAGS, toListFlag } from '@/modules/catalog/constants';
import type { TrainingListType } from '@/modules/catalog/types';
import { useLocalFlag } from '@/modules/flags/selectors';

/** What is under way in one list, and what has failed. */
export const useListFlags = (type: TrainingListType) => ({
  isLoading: useLocalFlag(toListFlag(FLAGS.CATALOG_LOADING, type)),
  isRefreshing: useLocalFlag(toListFlag(FLAGS.CATALOG_REFRESHING, type)),
  isError: useLocalFlag(toListFlag(FLAGS.CATALOG_ERROR, type)),
  isFiltering: useLocalFlag(toListFlag(FLAGS.CATALOG_FILTERS_LOADING, type)),
  isFiltersError: useLocalFlag(toListFlag(FLAGS.CATALOG_FILTERS_ERROR, type)),
  isLoadingMore: useLocalFlag(toListFlag(FLAGS.CATALOG_IS_LOADING_MORE, type)),
  isLoadingMoreError: useLocalFlag(toListFlag(FLAGS.CATALOG_LOADING_MORE_ERROR, type)),
});
