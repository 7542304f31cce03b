import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { isOn } from '@/modules/catalog/selectors';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';
import { MAX_REVIEWS_FOR_TAB } from './constants';
import type { Review, ReviewRow, ReviewStatistics } from './types';

const NO_REVIEWS: number[] = [];
const NO_PERCENTAGES: ReviewStatistics['percentDistribution'] = {};

const entrySelector = (state: RootState, trainingId: number) => state.reviews.byTrainingId[trainingId];

const statisticsSelector = (state: RootState, trainingId: number) => entrySelector(state, trainingId)?.statistics;

/** Null until reviews were fetched. */
export const trainingLastFetchDateSelector = (state: RootState, trainingId: number): number | null =>
  entrySelector(state, trainingId)?.lastFetchDate ?? null;

/** Null behind the last page. */
export const nextCursorSelector = (state: RootState, trainingId: number): string | null =>
  entrySelector(state, trainingId)?.nextCursor || null;

export const shouldDisplaySeeMoreButtonSelector = (state: RootState, trainingId: number): boolean =>
  (entrySelector(state, trainingId)?.numberOfResults ?? 0) > MAX_REVIEWS_FOR_TAB;

export const isReviewsTabDeactivatedSelector = isOn('catalog', 'norating');

/** Without fields for a course that has none. */
export const reviewsStatisticsGenerator = () =>
  createSelector(statisticsSelector, (statistics): { nbReviews?: number; average?: number } =>
    statistics ? { nbReviews: statistics.nbReviews, average: Number(statistics.average) } : {},
  );

/** By the number of stars. */
export const reviewsPercentageGenerator = () => (state: RootState, trainingId: number) =>
  statisticsSelector(state, trainingId)?.percentDistribution ?? NO_PERCENTAGES;

/** The same row for the same review, whatever has come beside it: only new ones are drawn. */
const toRow = weakMapMemoize(
  (review: Review, reviewId: number, _locale: string): ReviewRow => ({
    ...review,
    date: TimeHelper.formatDate(review.date),
    reviewId,
  }),
);

/** All that are held, or the first of them. One review can be among them twice. */
export const reviewsItemsGenerator = (maximum?: number) =>
  createSelector(
    (state: RootState, trainingId: number) => entrySelector(state, trainingId)?.list ?? NO_REVIEWS,
    (state: RootState) => state.reviews.items,
    currentLocaleSelector,
    (ids, items, locale) =>
      ids.slice(0, maximum || undefined).flatMap((id) => {
        const review = items[id];
        return review ? [toRow(review, id, locale)] : [];
      }),
  );
