import { createAction } from '@reduxjs/toolkit';
import type { Review, ReviewsPage } from './types';

const ofTraining = (trainingId: number) => ({ payload: { trainingId } });

export const fetchReviews = createAction('FETCH_RATING_REVIEWS', ofTraining);
export const fetchTabReviews = createAction('FETCH_TAB_RATING_REVIEWS', ofTraining);
export const loadMoreReviews = createAction('LOAD_MORE_REVIEWS', ofTraining);
export const refreshReviews = createAction('REFRESH_REVIEWS', ofTraining);

interface StoredPage {
  trainingId: number;
  /** By id. */
  items: Record<number, Review>;
  training: ReviewsPage;
  /** Whether the page replaces those that are held. */
  isInitialFetch: boolean;
}

export const storeReviews = createAction('STORE_REVIEWS', (page: StoredPage, lastFetchDate = Date.now()) => ({
  payload: { ...page, lastFetchDate },
}));
