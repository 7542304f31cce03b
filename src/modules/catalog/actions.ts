import { createAction } from '@reduxjs/toolkit';
import type { TrainingListType, TrainingsPage } from './types';

const FETCH_TRAININGS_LIST = 'catalog/fetch-trainings-list';

export const fetchTrainingsList = createAction(FETCH_TRAININGS_LIST, (type: TrainingListType) => ({
  payload: { isInitialFetch: true, isRefresh: false, type },
}));

export const refreshTrainingList = createAction(FETCH_TRAININGS_LIST, (type: TrainingListType) => ({
  payload: { isInitialFetch: false, isRefresh: true, type },
}));

export const loadMoreTrainings = createAction(
  'catalog-migrated/load-more-catalog-training-list',
  (type: TrainingListType) => ({ payload: { type } }),
);

export const storeCatalogTrainingsMigratedVersion = createAction(
  'catalog-migrated/store-catalog-trainings',
  (page: TrainingsPage, type: TrainingListType) => ({ payload: page, meta: { type } }),
);

export const unfavoriteTraining = createAction(
  'catalog/unfavorite-training',
  ({ trainingId }: { trainingId: number }) => ({ payload: { trainingId } }),
);

export const changeFavoriteTrainingState = createAction(
  'catalog/change-favorite-training-state',
  (trainingId: number, act: 'favorite' | 'unfavorite') => ({ payload: { trainingId, act } }),
);

/** For a link to a filtered catalogue, whose query the filters are. */
export const redirectCatalogFilters = createAction(
  'catalog/redirect-catalog-filters',
  (filters: string, type: TrainingListType, origin: string) => ({ payload: { filters, type, origin } }),
);
