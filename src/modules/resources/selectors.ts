import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { FilterTypes } from '@/modules/filters/constants';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import type { RootState } from '@/store/current';
import { deepEqual } from '@/utils/deepEqual';
import { ResourceType, ROOT_FOLDER_ID } from './constants';
import { getDefaultFiltersValue, hasChosenFilters } from './filters';
import { formatFilters } from './formatters';
import type {
  OfflineResource,
  RecentlyViewedResource,
  ResourceContent,
  ResourceFile,
  ResourceFiltersDescriptor,
  ResourceFilterValue,
  ResourceFolderListItem,
  ResourceListItem,
  ResourcesState,
  ResourceTreeEntry,
  ResourceTypeOption,
} from './types';

/** What the learner has chosen so far, which may be nothing. */
type Filters = Partial<ResourceFilterValue>;
type FiltersSelector = (state: RootState) => Filters;

const activatedSelector = settingGenerator('catalog', 'activated_resourcelibrary');

/** Whether the company has a library. */
export const isResourcesActivatedSelector = (state: RootState): boolean => Boolean(activatedSelector(state));

// The filters.

/** Always the same one: a new record at each call would draw every reader again. */
const NO_FILTERS: Filters = {};

export const resourcesSelectedFiltersSelector: FiltersSelector = ({ resources }) =>
  resources.selectedFilters ?? NO_FILTERS;

export const isSearchGenerator = (selector: FiltersSelector) => (state: RootState) => Boolean(selector(state).search);

/** Whether a list is filtered by anything else than the search. */
export const hasFiltersGenerator = (selector: FiltersSelector) => createSelector(selector, hasChosenFilters);

const { folder, document, video, iframe, text } = ResourceType;

/** In the order in which they are offered. */
const TYPES = [folder, document, video, iframe, text] as const;
const DOWNLOADED_TYPES = [document, video, text] as const;

const toOption = (id: (typeof TYPES)[number]): ResourceTypeOption => ({
  id,
  name: t(id === folder ? id : `step_types.${id}`),
});

const toDescriptor = ({ types, lastUpdate }: Filters, offered: typeof TYPES | typeof DOWNLOADED_TYPES) => {
  const defaults = getDefaultFiltersValue();
  return {
    types: { value: types ?? defaults.types, options: offered.map(toOption) },
    lastUpdate: { value: lastUpdate ?? defaults.lastUpdate },
  };
};

/** For the dialog of the library. */
export const filterResourceGenerator = (selector: FiltersSelector) =>
  createSelector(
    selector,
    (filters): ResourceFiltersDescriptor => ({ ...toDescriptor(filters, TYPES), search: filters.search ?? '' }),
  );

/** What the downloads are filtered by. */
export const downloadFiltersSelector: FiltersSelector = selectedFiltersGenerator(FilterTypes.download_resources);

/** For the dialog of the downloads. */
export const filterDownloadResourceGenerator = () =>
  createSelector(
    downloadFiltersSelector,
    (filters): ResourceFiltersDescriptor => toDescriptor(filters, DOWNLOADED_TYPES),
  );

// The folders.

type Items<Value> = Record<number, Value | undefined>;

/** A row stays the same as long as its record does: a page that arrives draws only what is new. */
const toListItem = weakMapMemoize(
  (
    { title, creationDate, userName, type, canDownload, imageUrl }: ResourceFile | RecentlyViewedResource,
    id: number,
  ): ResourceListItem => ({ id, title, creationDate, userName, type, canDownload, imageUrl: imageUrl ?? '' }),
);

/** Those whose records are known. */
const getResources = (
  items: Items<ResourceFile | RecentlyViewedResource>,
  ids: readonly number[],
): ResourceListItem[] =>
  ids.flatMap((id) => {
    const record = items[id];
    return record ? toListItem(record, id) : [];
  });

const NOTHING: number[] = [];

const treeEntrySelector = ({ resources }: RootState, folderId: number): ResourceTreeEntry | undefined =>
  resources.tree[folderId];

/** Whether what is held of the folder was found by the filters in force. */
export const isFoundAsAskedSelector = (state: RootState, folderId: number): boolean =>
  deepEqual(
    formatFilters(treeEntrySelector(state, folderId)?.filters ?? NO_FILTERS),
    formatFilters(resourcesSelectedFiltersSelector(state)),
  );

export const foldersGenerator = (folderId = ROOT_FOLDER_ID) =>
  createSelector(
    ({ resources }: RootState) => resources.folders.items,
    (state: RootState) => treeEntrySelector(state, folderId)?.folders ?? NOTHING,
    (items, ids): ResourceFolderListItem[] => ids.flatMap((id) => items[id] ?? []),
  );

export const filesGenerator = (folderId = ROOT_FOLDER_ID) =>
  createSelector(
    ({ resources }: RootState) => resources.files.items,
    (state: RootState) => treeEntrySelector(state, folderId)?.files ?? NOTHING,
    getResources,
  );

/** Without a title as long as the folder around it was not loaded. */
export const folderGenerator = (folderId = ROOT_FOLDER_ID) =>
  createSelector(
    ({ resources }: RootState) => resources.folders.items[folderId]?.title,
    (title) => (title === undefined ? {} : { title }),
  );

export const resourcesListCurrentPageSelector = (state: RootState, folderId: number): number =>
  treeEntrySelector(state, folderId)?.page ?? 1;

/** Whether the last page of the folder is there. */
export const hasLoadedAllGenerator =
  (folderId: number) =>
  (state: RootState): boolean => {
    const entry = treeEntrySelector(state, folderId);
    return entry !== undefined && entry.page === entry.nbPages;
  };

/** Null before the platform has told it for the first time. */
const numberOfResourcesGenerator =
  (folderId = ROOT_FOLDER_ID) =>
  (state: RootState): number | null => {
    const entry = treeEntrySelector(state, folderId);
    return entry ? entry.nbResults : 0;
  };

export const searchResultsStatsGenerator = (folderId = ROOT_FOLDER_ID) =>
  createSelector(
    (state: RootState) => resourcesSelectedFiltersSelector(state).search ?? '',
    numberOfResourcesGenerator(folderId),
    (searchTerm, numberOfResults) => ({ searchTerm, numberOfResults }),
  );

export const recentlyViewedResourcesSelector = createSelector(
  ({ resources }: RootState) => resources.recentlyViewed.items,
  ({ resources }: RootState) => resources.recentlyViewed.list,
  getResources,
);

// One resource.

const isContent = (resource: ResourcesState['currentResource']): resource is ResourceContent => 'id' in resource;

/** Never the content of the one that was open before. */
export function currentResourceSelector({ resources }: RootState, id: number): ResourceContent | null {
  const { currentResource } = resources;
  return isContent(currentResource) && currentResource.id === id ? currentResource : null;
}

const NOTHING_KEPT: Items<OfflineResource> = {};

/** Workflows can ask before the slice is there. */
export const offlineItemsSelector = ({ resources }: RootState): Items<OfflineResource> =>
  resources?.offlineItems ?? NOTHING_KEPT;

export const isOfflineItemSelector = (state: RootState, id: number): boolean =>
  Boolean(offlineItemsSelector(state)[id]);

export const offlineItemContentSelector = (state: RootState, id: number): ResourceContent | undefined =>
  offlineItemsSelector(state)[id]?.content;

/** In the order of their ids. */
export const offlineListItemsSelector = createSelector(offlineItemsSelector, (items) =>
  Object.values(items).filter((resource) => resource !== undefined),
);
