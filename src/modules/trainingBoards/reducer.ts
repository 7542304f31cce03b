import { createReducer } from '@reduxjs/toolkit';
import { storeTrainingBoards } from './actions';
import type { TrainingBoardsState } from './types';

export const INITIAL_STATE: TrainingBoardsState = {};

export const trainingBoardsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder.addCase(storeTrainingBoards, (state, { payload: { paginatedList, trainingId, searchTerm } }) => {
    const held = paginatedList.page === 1 ? [] : (state[trainingId]?.data ?? []);
    state[trainingId] = { ...paginatedList, data: [...held, ...(paginatedList.data ?? [])], searchTerm };
  }),
);
