import { createReducer } from '@reduxjs/toolkit';
import { storePaths, storeSelectedFilters, storeSelectedPath } from './actions';
import type { PathsState, PathsTabState } from './types';

const EMPTY_TAB: PathsTabState = { nbPage: 0, nbResult: 0, list: [], items: {} };

export const INITIAL_STATE: PathsState = {
  selectedFilters: {},
  selectedPath: null,
  notstarted: EMPTY_TAB,
  ongoing: EMPTY_TAB,
  finished: EMPTY_TAB,
};

export const pathsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storePaths, (state, { payload }) => {
      const { progress, isInitialFetch, list, items, nbPage, nbResult } = payload;
      const tab = state[progress];
      if (isInitialFetch) tab.list = list;
      else tab.list.push(...list);
      Object.assign(tab.items, items);
      Object.assign(tab, { nbPage, nbResult });
    })
    .addCase(storeSelectedPath, (state, { payload: { path, pathId } }) => {
      if (!path || !pathId) return;
      state.selectedPath = { pathId, ...path };
      // The lists may be older.
      for (const { items } of [state.notstarted, state.ongoing, state.finished]) {
        if (items[pathId]) items[pathId] = path;
      }
    })
    .addCase(storeSelectedFilters, (state, { payload }) => {
      state.selectedFilters = payload.filters ?? {};
    }),
);
