import { createReducer } from '@reduxjs/toolkit';
import { storeTrainingPaths, storeTrainings } from './actions';
import type { DashboardState } from './types';

const EMPTY_SECTION = { items: {}, list: [], lastFetchDate: null };

export const INITIAL_STATE: DashboardState = { trainings: EMPTY_SECTION, trainingPaths: EMPTY_SECTION };

export const dashboardReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeTrainings, (state, { payload }) => {
      state.trainings = { ...payload, lastFetchDate: Date.now() };
    })
    .addCase(storeTrainingPaths, (state, { payload }) => {
      state.trainingPaths = { ...payload, lastFetchDate: Date.now() };
    }),
);
