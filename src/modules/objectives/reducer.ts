import { createReducer } from '@reduxjs/toolkit';
import { merge } from '@/utils/merge';
import {
  clearSelectedObjectiveId,
  closeDetails,
  resetObjectives,
  storeLevelsData,
  storeObjectiveData,
  storeObjectives,
  storeSelectedFilters,
  storeSelectedObjectiveId,
  toggleObjectiveDetails,
} from './actions';
import type { ObjectiveListState, ObjectivesState } from './types';

const NOT_FETCHED: Omit<ObjectiveListState, 'items'> = {
  lastFetchDate: null,
  nextCursor: null,
  list: [],
  numberOfResults: 0,
};
const EMPTY_LIST: ObjectiveListState = { ...NOT_FETCHED, items: {} };

export const INITIAL_STATE: ObjectivesState = {
  selectedObjectiveId: null,
  selectedFilters: {},
  filtersOptions: {},
  levels: { currentUserLevel: null, currentLevelXp: null, data: [] },
  notstarted: EMPTY_LIST,
  ongoing: EMPTY_LIST,
  completed: EMPTY_LIST,
};

const listsOf = ({ notstarted, ongoing, completed }: ObjectivesState) => [notstarted, ongoing, completed];

const isFiltered = ({ selectedFilters }: ObjectivesState): boolean => Object.keys(selectedFilters).length > 0;

function changeFilters(state: ObjectivesState, filters: ObjectivesState['selectedFilters'] = {}): void {
  const wasFiltered = isFiltered(state);
  state.selectedFilters = filters;
  if (!wasFiltered && !isFiltered(state)) return;
  // A list belongs to its filters.
  for (const list of listsOf(state)) Object.assign(list, NOT_FETCHED);
}

export const objectivesReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeObjectives, (state, { payload }) => {
      const { screenType, list, items, isInitialFetch, filtersOptions = {}, ...page } = payload;
      const held = state[screenType];
      state.filtersOptions = filtersOptions;
      state[screenType] = {
        lastFetchDate: page.lastFetchDate,
        nextCursor: page.nextCursor,
        numberOfResults: page.numberOfResults,
        list: isInitialFetch ? list : [...held.list, ...list],
        // What is the same stays the same record, so that nobody draws it again.
        items: merge(held.items, items),
      };
    })
    .addCase(storeObjectiveData, (state, { payload: { screenType, id, data } }) => {
      const objective = state[screenType].items[id];
      if (objective) Object.assign(objective, data);
    })
    .addCase(closeDetails, (state, { payload }) => {
      for (const objective of Object.values(state[payload.screenType].items)) {
        if (objective.detailsState === 'opened') objective.detailsState = 'closed';
      }
    })
    .addCase(storeSelectedObjectiveId, (state, { payload }) => {
      state.selectedObjectiveId = payload.selectedObjectiveId;
    })
    .addCase(toggleObjectiveDetails, (state, { payload }) => {
      // Closed by the learner before the list has come, it must not open by itself.
      if (state.selectedObjectiveId === payload.id) state.selectedObjectiveId = null;
    })
    .addCase(clearSelectedObjectiveId, (state) => {
      state.selectedObjectiveId = null;
    })
    .addCase(storeSelectedFilters, (state, { payload }) => changeFilters(state, payload.filters))
    .addCase(storeLevelsData, (state, { payload }) => {
      state.levels = payload;
    })
    .addCase(resetObjectives, (state) => {
      changeFilters(state);
      for (const objective of listsOf(state).flatMap(({ items }) => Object.values(items))) {
        if (objective.detailsState === 'loading') objective.detailsState = 'closed';
      }
    }),
);
