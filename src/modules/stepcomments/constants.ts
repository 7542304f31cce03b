/** One dialog of comments is open at a time, so these belong to no step. */
export const FLAGS = {
  LOADING: 'STEP_COMMENTS_LOADING',
  REFRESHING: 'STEP_COMMENTS_REFRESHING',
  ERROR: 'STEP_COMMENTS_ERROR',
} as const;
