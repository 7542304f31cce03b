import { createReducer } from '@reduxjs/toolkit';
import { storeReviews } from './actions';
import type { ReviewsState } from './types';

export const INITIAL_STATE: ReviewsState = { byTrainingId: {}, items: {} };

export const reviewsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder.addCase(storeReviews, (state, { payload }) => {
    const { trainingId, items, training, isInitialFetch, lastFetchDate } = payload;
    const held = state.byTrainingId[trainingId];
    state.byTrainingId[trainingId] = {
      ...training,
      list: isInitialFetch ? training.list : [...(held?.list ?? []), ...training.list],
      statistics: training.statistics ?? held?.statistics,
      lastFetchDate,
    };
    for (const [id, review] of Object.entries(items)) {
      const known = state.items[id];
      // What is the same stays the same record, so that nobody draws it again.
      if (known) Object.assign(known, review);
      else state.items[id] = review;
    }
  }),
);
