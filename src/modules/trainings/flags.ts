export const FLAGS = {
  /** A course is fetched anew on the learner's wish. */
  TRAINING_REFRESHING: 'TRAINING_REFRESHING',
  /** The detail of any course is on its way. */
  TRAINING_REQUEST_LOADING: 'TRAINING_REQUEST_LOADING',
  TRAINING_END_LOADING: 'TRAINING_END_LOADING',
  TRAINING_END_ERROR: 'TRAINING_END_ERROR',
} as const;

/** Raised while a course is fetched for the first time. Each has its own, or one would show its loader over another. */
export const getTrainingLoadingFlag = (trainingId: number) => `TRAINING_${trainingId}_LOADING`;
