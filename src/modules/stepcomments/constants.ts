/** One dialog of comments is open at a time, so these belong to no step. */
export const FLAGS = {
  LOADING: 'STEP_COMMENTS_LOADING',
  REFRESHING: 'STEP_COMMENTS_REFRESHING',
  ERROR: 'STEP_COMMENTS_ERROR',
} as const;

/** Each comment that is answered has a text of its own, and so has the step itself. */
export const getCommentDraft = (stepId: number, parentId?: number) =>
  parentId === undefined ? (`comment ${stepId}` as const) : (`reply ${parentId}` as const);
