import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS, getFolderFlag } from '@/modules/resources/constants';
import {
  filesGenerator,
  foldersGenerator,
  hasFiltersGenerator,
  hasLoadedAllGenerator,
  isSearchGenerator,
  resourcesSelectedFiltersSelector,
} from '@/modules/resources/selectors';

const isSearchSelector = isSearchGenerator(resourcesSelectedFiltersSelector);
const hasFiltersSelector = hasFiltersGenerator(resourcesSelectedFiltersSelector);

const createSelectors = (folderId: number) => ({
  folders: foldersGenerator(folderId),
  files: filesGenerator(folderId),
  hasLoadedAll: hasLoadedAllGenerator(folderId),
});

/** What is known of a folder of the library, what is under way for it, and what has failed. */
export function useFolder(folderId: number) {
  const [selectors] = useState(() => createSelectors(folderId));
  return {
    folderId,
    folders: useSelector(selectors.folders),
    files: useSelector(selectors.files),
    hasLoadedAll: useSelector(selectors.hasLoadedAll),
    isSearch: useSelector(isSearchSelector),
    hasFilters: useSelector(hasFiltersSelector),
    isLoading: useLocalFlag(getFolderFlag(FLAGS.FETCH_RESOURCES_LOADING, folderId)),
    isError: useLocalFlag(getFolderFlag(FLAGS.FETCH_RESOURCES_ERROR, folderId)),
    isRefreshing: useLocalFlag(getFolderFlag(FLAGS.RESOURCES_REFRESHING, folderId)),
    isLoadingMore: useLocalFlag(getFolderFlag(FLAGS.LOAD_MORE_RESOURCES_LOADING, folderId)),
    isLoadingMoreError: useLocalFlag(getFolderFlag(FLAGS.LOAD_MORE_RESOURCES_ERROR, folderId)),
  };
}

export type Folder = ReturnType<typeof useFolder>;
