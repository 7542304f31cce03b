import { createReducer, type Draft, original } from '@reduxjs/toolkit';
import { joinPage } from '@/modules/workflows/loadPage';
import { changeFavoriteTrainingState, storeCatalogTrainingsMigratedVersion } from './actions';
import type { CatalogState } from './types';

const EMPTY_LIST = { data: [], page: 0, nbPages: 0, nbResults: 0, limitExceeded: false };

export const INITIAL_STATE: CatalogState = {
  myFavorites: EMPTY_LIST,
  newTrainings: EMPTY_LIST,
  myGroupsTrainings: EMPTY_LIST,
  recommendedTrainings: EMPTY_LIST,
  userRecommendations: EMPTY_LIST,
  trainings: EMPTY_LIST,
  all: [],
};

/** Read from what was there before: a draft of each of thousands of trainings takes its time. */
const idsOf = (state: Draft<CatalogState>): number[] => (original(state) ?? state).all.map(({ id }) => id);

export const catalogReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeCatalogTrainingsMigratedVersion, (state, { payload, meta }) => {
      const { data, page, nbPages, nbResults, limitExceeded } = payload;
      const received = data.map(({ id }) => id);
      const ids = joinPage(state[meta.type].data, received, page === 1);
      state[meta.type] = { data: ids, page, nbPages, nbResults, limitExceeded };

      const known = new Set(idsOf(state));
      // What is held may know more of a training than a list does.
      state.all.push(...data.filter(({ id }, index) => !known.has(id) && received.indexOf(id) === index));
    })
    .addCase(changeFavoriteTrainingState, (state, { payload }) => {
      const { trainingId, act } = payload;
      const { myFavorites } = state;
      const training = state.all[idsOf(state).indexOf(trainingId)];
      if (act === 'unfavorite') {
        myFavorites.data = myFavorites.data.filter((id) => id !== trainingId);
        if (training) training.favorite = false;
      } else if (training && !myFavorites.data.includes(trainingId)) {
        myFavorites.data.unshift(trainingId);
        training.favorite = true;
      }
    }),
);
