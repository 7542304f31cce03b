import { createReducer } from '@reduxjs/toolkit';
import { joinPage } from '@/modules/workflows/joinPage';
import {
  deleteOfflineResource,
  resetDownloadedResources,
  setCurrentResource,
  setHasFilters,
  setResourcesAccessibleByIds,
  storeOfflineResource,
  storeRecentlyViewedResources,
  storeResources,
  storeSelectedFilters,
  updateResources,
  viewResource,
} from './actions';
import { ROOT_FOLDER_ID } from './constants';
import type { ResourcesState, ResourceTreeEntry } from './types';

/** Of the recently viewed ones. */
const LONGEST_LIST = 8;

const NOT_LOADED: ResourceTreeEntry = {
  files: [],
  folders: [],
  page: 1,
  numberOfFiles: null,
  numberOfFolders: null,
  nbPages: null,
  nbResults: null,
  limitExceeded: false,
};

export const INITIAL_STATE: ResourcesState = {
  recentlyViewed: { items: {}, list: [] },
  folders: { items: {}, list: [] },
  files: { items: {}, list: [] },
  tree: { [ROOT_FOLDER_ID]: NOT_LOADED },
  offlineItems: {},
  hasFilters: false,
  currentResource: {},
};

export const resourcesReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeResources, ({ folders, files, tree, selectedFilters }, { payload }) => {
      const { parentId, foldersList, filesList, page, nbPages, nbResults, limitExceeded } = payload;
      Object.assign(folders.items, payload.foldersItems);
      Object.assign(files.items, payload.filesItems);
      folders.list = joinPage(folders.list, foldersList, false);
      files.list = joinPage(files.list, filesList, false);

      const isFirst = page === 1;
      const former = (!isFirst && tree[parentId]) || NOT_LOADED;
      tree[parentId] = {
        folders: joinPage(former.folders, foldersList, isFirst),
        files: joinPage(former.files, filesList, isFirst),
        numberOfFiles: (former.numberOfFiles ?? 0) + payload.numberOfFiles,
        numberOfFolders: (former.numberOfFolders ?? 0) + payload.numberOfFolders,
        page,
        nbPages,
        nbResults,
        limitExceeded,
        filters: selectedFilters,
      };
    })
    .addCase(storeRecentlyViewedResources, (state, { payload: { recentlyViewedItems, recentlyViewedList } }) => {
      state.recentlyViewed = { items: recentlyViewedItems, list: recentlyViewedList };
    })
    .addCase(viewResource, ({ recentlyViewed }, { payload: { id, resource } }) => {
      const others = recentlyViewed.list.filter((viewed) => viewed !== id);
      recentlyViewed.list = [id, ...others.slice(0, LONGEST_LIST - 1)];
      if (resource) recentlyViewed.items[id] ??= resource;
    })
    .addCase(storeSelectedFilters, (state, { payload: { filters } }) => {
      state.selectedFilters = filters;
    })
    .addCase(setHasFilters, (state, { payload: { hasFilters } }) => {
      state.hasFilters = hasFilters;
    })
    .addCase(setCurrentResource, (state, { payload: { resource } }) => {
      state.currentResource = resource;
    })
    .addCase(storeOfflineResource, ({ offlineItems }, { payload: { id, resource } }) => {
      offlineItems[id] = { ...resource, isAccessible: resource.isAccessible ?? true };
    })
    .addCase(deleteOfflineResource, ({ offlineItems }, { payload: { id } }) => {
      delete offlineItems[id];
    })
    .addCase(resetDownloadedResources, (state) => {
      state.offlineItems = {};
    })
    .addCase(setResourcesAccessibleByIds, ({ offlineItems }, { payload: { resourcesIds, isAccessible } }) => {
      for (const id of resourcesIds) {
        const kept = offlineItems[id];
        if (kept) kept.isAccessible = isAccessible;
      }
    })
    .addCase(updateResources, ({ offlineItems }, { payload: { resources } }) => {
      for (const { id, title } of resources) {
        const kept = offlineItems[id];
        if (kept) kept.title = title;
      }
    }),
);
