import { createReducer, type Draft } from '@reduxjs/toolkit';
import {
  insertCommentRef,
  insertSubCommentRef,
  storeStepComments,
  storeStepCommentsItems,
  updateComment,
} from './actions';
import type { StepComments, StepCommentsState } from './types';

export const INITIAL_STATE: StepCommentsState = {};

/** A comment can be written on a step whose own could never be loaded. */
function recordOf(state: Draft<StepCommentsState>, stepId: number): Draft<StepComments> {
  const record = state[stepId] ?? { list: [], items: {} };
  state[stepId] = record;
  return record;
}

export const stepCommentsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeStepComments, (state, { payload: { stepId, list } }) => {
      state[stepId] = { list, items: {}, lastFetchDate: Date.now() };
    })
    .addCase(storeStepCommentsItems, (state, { payload: { stepId, items } }) => {
      Object.assign(recordOf(state, stepId).items, items);
    })
    .addCase(updateComment, (state, { payload: { stepId, commentId, commentData } }) => {
      const comment = state[stepId]?.items[commentId];
      if (comment) Object.assign(comment, commentData);
    })
    .addCase(insertCommentRef, (state, { payload: { stepId, commentId } }) => {
      const { list } = recordOf(state, stepId);
      // A refresh can have brought it before its own answer came.
      if (!list.includes(commentId)) list.push(commentId);
    })
    .addCase(insertSubCommentRef, (state, { payload: { stepId, parentCommentId, commentId } }) => {
      const parent = state[stepId]?.items[parentCommentId];
      if (parent) parent.subCommentsList = [...new Set(parent.subCommentsList).add(commentId)];
    }),
);
