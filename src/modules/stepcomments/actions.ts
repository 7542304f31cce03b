import { createAction } from '@reduxjs/toolkit';
import type { StepCommentRecord, StepComments } from './types';

const ofStep = (stepId: number) => ({ payload: { stepId } });

export const fetchStepComments = createAction('FETCH_STEP_COMMENTS', ofStep);

export const refreshStepComments = createAction('REFRESH_STEP_COMMENTS', ofStep);

/** Loads the answers to a comment. */
export const fetchSubComments = createAction('FETCH_STEP_SUBCOMMENTS', (stepId: number, parentCommentId: number) => ({
  payload: { stepId, parentCommentId },
}));

/** Sends a text as it was typed. With a parent it is an answer. */
export const postStepComments = createAction(
  'POST_STEP_COMMENTS',
  (stepId: number, content: string, idParent?: number) => ({ payload: { stepId, content, idParent } }),
);

/** Takes the place of everything that is held of the step's comments. */
export const storeStepComments = createAction('STORE_STEP_COMMENTS', (stepId: number, list: number[]) => ({
  payload: { stepId, list },
}));

export const storeStepCommentsItems = createAction(
  'STORE_STEP_COMMENTS_ITEMS',
  (stepId: number, items: StepComments['items']) => ({ payload: { stepId, items } }),
);

export const updateComment = createAction(
  'UPDATE_STEP_COMMENT',
  (stepId: number, commentId: number, commentData: Partial<StepCommentRecord>) => ({
    payload: { stepId, commentId, commentData },
  }),
);

/** Puts a comment that is stored already at the end of the step's. */
export const insertCommentRef = createAction('INSERT_STEP_COMMENT_REF', (stepId: number, commentId: number) => ({
  payload: { stepId, commentId },
}));

/** The same with an answer, at the end of those to its comment. */
export const insertSubCommentRef = createAction(
  'INSERT_STEP_SUBCOMMENT_REF',
  (stepId: number, parentCommentId: number, commentId: number) => ({
    payload: { stepId, parentCommentId, commentId },
  }),
);
