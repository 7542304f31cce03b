import { createAction } from '@reduxjs/toolkit';
import type {
  OfflineResource,
  RecentlyViewedResource,
  ResourceContent,
  ResourceFile,
  ResourceFilterValue,
  ResourceFolder,
  ResourceListItem,
  ResourceType,
} from './types';

interface FolderRequest {
  folderId: number;
  /** Asks for the next page. */
  isLoadMore?: boolean;
  /** A link has asked for the folder, which opens. */
  fromDeepLink?: boolean;
  isRefresh?: boolean;
}

export const fetchResources = createAction(
  'resources/fetch-resources-migrated',
  ({ folderId, isLoadMore = false, fromDeepLink = false, isRefresh = false }: FolderRequest) => ({
    payload: { folderId, isLoadMore, fromDeepLink, isRefresh },
  }),
);

/** One page of a folder, as the platform has answered. */
export interface FolderPage {
  /** The folder. */
  parentId: number;
  foldersList: number[];
  foldersItems: Record<number, ResourceFolder>;
  filesList: number[];
  filesItems: Record<number, ResourceFile>;
  numberOfFiles: number;
  numberOfFolders: number;
  page: number;
  nbPages: number;
  nbResults: number;
  limitExceeded: boolean;
}

export const storeResources = createAction('resources/store-resources', (page: FolderPage) => ({ payload: page }));

export const storeRecentlyViewedResources = createAction(
  'resources/store-recently-viewed-resources',
  (recentlyViewedList: number[], recentlyViewedItems: Record<number, RecentlyViewedResource>) => ({
    payload: { recentlyViewedList, recentlyViewedItems },
  }),
);

/** `fromDeepLink`: a link has asked for the resource, which opens. */
export const fetchResourceMigrated = createAction(
  'resources-migrated/fetch-resource',
  (resourceId: number, fromDeepLink = false) => ({ payload: { resourceId, fromDeepLink } }),
);

export const setCurrentResource = createAction('resources/set-current-resource', (resource: ResourceContent) => ({
  payload: { resource },
}));

/** Opens a resource on its page. */
export const pressResourceFile = createAction(
  'resources-migrated/press-resource-file',
  (id: number, type: ResourceType, title: string, resource: ResourceListItem) => ({
    payload: { id, type, title, resource },
  }),
);

/** The page of a resource is open. A link knows the resource's id alone. */
export const openFile = createAction('resources/open-resource-file', (id: number, resource?: ResourceListItem) => ({
  payload: { id, resource },
}));

export const viewResource = createAction('resources/view-resource', (id: number, resource?: ResourceListItem) => ({
  payload: { id, resource },
}));

export const storeSelectedFilters = createAction(
  'resources/store-selected-filters',
  (filters: Partial<ResourceFilterValue>) => ({ payload: { filters } }),
);

export const setHasFilters = createAction('resources/set-has-filters', (hasFilters: boolean) => ({
  payload: { hasFilters },
}));

/** Keeps a resource on the device. */
export const downloadResourceOffline = createAction(
  'resources/download-resource-offline',
  (resource: ResourceListItem) => ({ payload: { resource } }),
);

export const storeOfflineResource = createAction(
  'resources/store-offline-resource',
  (id: number, resource: Omit<OfflineResource, 'isAccessible'> & { isAccessible?: boolean }) => ({
    payload: { id, resource },
  }),
);

/** Gives the learner the file itself. */
export const downloadResourceFile = createAction('resources-migrated/download-resource-file', (id: number) => ({
  payload: { id },
}));

/** Asks which of the kept resources the platform still has. */
export const checkDownloadResources = createAction(
  'resources-migrated/check-download-resources',
  (resourcesIds: number[]) => ({ payload: { resourcesIds } }),
);

export const setResourcesAccessibleByIds = createAction(
  'resources-migrated/set-resources-accessible-by-ids',
  (resourcesIds: number[], isAccessible = false) => ({ payload: { resourcesIds, isAccessible } }),
);

/** Takes over the titles. */
export const updateResources = createAction(
  'resources-migrated/update-resources',
  (resources: { id: number; title: string }[]) => ({ payload: { resources } }),
);

/** Removes what the learner has chosen from the device, and tells how that went. */
export const deleteDownloadedResources = createAction(
  'resources-migrated/delete-downloaded-resources',
  (resources: OfflineResource[]) => ({ payload: { resources } }),
);

/** A resource is not kept any more. Its files go as well, if they are still there. */
export const deleteOfflineResource = createAction('resources-migrated/delete-offline-resource', (id: number) => ({
  payload: { id },
}));

export const resetDownloadedResources = createAction('resources-migrated/reset-downloaded-resources');

/** Removes all kept resources from the device. */
export const removeDownloadedResources = createAction('resources/remove-downloaded-resources');
