import type { FlagName } from '@/modules/flags/types';

export const FLAGS = {
  /** A course is fetched anew on the learner's wish. */
  TRAINING_REFRESHING: 'TRAINING_REFRESHING',
  /** The detail of any course is on its way. */
  TRAINING_REQUEST_LOADING: 'TRAINING_REQUEST_LOADING',
  TRAINING_END_LOADING: 'TRAINING_END_LOADING',
  TRAINING_END_ERROR: 'TRAINING_END_ERROR',
  MY_TRAININGS_FILTER_OPTIONS_LOADING: 'MY_TRAININGS_FILTER_OPTIONS_LOADING',

  // Each list has its own of these: see `getTrainingFlagByProgressKey` and `getLoadMoreFlags`.
  MY_TRAININGS_BY_PROGRESS_LOADING: 'MY_TRAININGS_BY_PROGRESS_LOADING',
  /** A first page is on its way, and nobody has to see it: the list has something to show. */
  MY_TRAININGS_BY_PROGRESS_UPDATE_LOADING: 'MY_TRAININGS_BY_PROGRESS_UPDATE_LOADING',
  MY_TRAININGS_BY_PROGRESS_REFRESHING: 'MY_TRAININGS_BY_PROGRESS_REFRESHING',
  MY_TRAININGS_BY_PROGRESS_ERROR: 'MY_TRAININGS_BY_PROGRESS_ERROR',
  MY_TRAININGS_BY_PROGRESS_IS_LOADING_MORE: 'MY_TRAININGS_BY_PROGRESS_IS_LOADING_MORE',
  MY_TRAININGS_BY_PROGRESS_LOADING_MORE_ERROR: 'MY_TRAININGS_BY_PROGRESS_LOADING_MORE_ERROR',
} as const;

/** Raised while a course is fetched for the first time. Each has its own, or one would show its loader over another. */
export const getTrainingLoadingFlag = (trainingId: number): FlagName => `TRAINING_${trainingId}_LOADING`;
