import { createReducer } from '@reduxjs/toolkit';
import { storeRanking } from './actions';
import type { RankingsState } from './types';

export const INITIAL_STATE: RankingsState = {};

export const rankingsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder.addCase(storeRanking, (state, { payload: { trainingId, rankingData } }) => {
    state[trainingId] = rankingData;
  }),
);
