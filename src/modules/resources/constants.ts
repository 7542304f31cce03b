import type { FlagName } from '@/modules/flags/types';

/** The tabs of the catalogue's page, and of the downloads. */
export const SCREEN_TYPES = { COURSES: 'courses', RESOURCES: 'resources' } as const;

/** Lies in no other folder. */
export const ROOT_FOLDER_ID = 0;

export const ResourceType = {
  text: 'text',
  video: 'video',
  document: 'document',
  iframe: 'iframe',
  folder: 'folder',
} as const;

/** Where the media store keeps the files of resources. */
export const MEDIA_SCREEN = 'resources';

export const FLAGS = {
  /** The first page of a folder is on its way, and the list waits for it. */
  FETCH_RESOURCES_LOADING: 'FETCH_RESOURCES_LOADING',
  FETCH_RESOURCES_ERROR: 'FETCH_RESOURCES_ERROR',
  LOAD_MORE_RESOURCES_LOADING: 'LOAD_MORE_RESOURCES_LOADING',
  LOAD_MORE_RESOURCES_ERROR: 'LOAD_MORE_RESOURCES_ERROR',
  RESOURCES_REFRESHING: 'RESOURCES_REFRESHING',
  RESOURCES_REFRESHING_ERROR: 'RESOURCES_REFRESHING_ERROR',
  /** The platform is asked which of the kept resources it still has. */
  CHECK_DOWNLOADED_RESOURCES_LOADING: 'CHECK_DOWNLOADED_RESOURCES_LOADING',
  CHECK_DOWNLOADED_RESOURCES_ERROR: 'CHECK_DOWNLOADED_RESOURCES_ERROR',
  /** The learner has chosen resources that go from the device. */
  DELETE_OFFLINE_RESOURCES_LOADING: 'DELETE_OFFLINE_RESOURCES_LOADING',
} as const;

/** What the requests for a folder raise. A refresh counts more than a next page. */
export function getFetchResourcesFlag(isLoadMore = false, isRefresh = false) {
  if (isRefresh) return { loadingFlag: FLAGS.RESOURCES_REFRESHING, errorFlag: FLAGS.RESOURCES_REFRESHING_ERROR };
  return isLoadMore
    ? { loadingFlag: FLAGS.LOAD_MORE_RESOURCES_LOADING, errorFlag: FLAGS.LOAD_MORE_RESOURCES_ERROR }
    : { loadingFlag: FLAGS.FETCH_RESOURCES_LOADING, errorFlag: FLAGS.FETCH_RESOURCES_ERROR };
}

type FolderFlag = ReturnType<typeof getFetchResourcesFlag>[keyof ReturnType<typeof getFetchResourcesFlag>];

/** The same flag for one folder alone. */
export const getFolderFlag = (flag: FolderFlag, folderId: number): FlagName => `${flag}_${folderId}`;

export const getFetchResourceLoadingFlag = (id: number): FlagName => `FETCH_RESOURCE_${id}_LOADING`;
export const getFetchResourceErrorFlag = (id: number): FlagName => `FETCH_RESOURCE_${id}_ERROR`;
export const getStoreResourceOfflineLoadingFlag = (id: number): FlagName => `STORE_RESOURCE_${id}_OFFLINE_LOADING`;
