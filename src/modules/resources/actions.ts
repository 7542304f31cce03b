import { createAction } from '@reduxjs/toolkit';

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

/** `fromDeepLink`: a link has asked for the resource, which opens. */
export const fetchResourceMigrated = createAction(
  'resources-migrated/fetch-resource',
  (resourceId: number, fromDeepLink = false) => ({ payload: { resourceId, fromDeepLink } }),
);

/** Its files have gone from the device. */
export const deleteOfflineResource = createAction('resources-migrated/delete-offline-resource', (id: number) => ({
  payload: { id },
}));
