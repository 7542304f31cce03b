import { createReducer, type Draft } from '@reduxjs/toolkit';
import { returnDrafts } from '@/modules/drafts/actions';
import { clearAttachment, saveAttachment, storeAnswer, storeInitialAnswers } from './actions';
import type { AnswersState, QuestionAnswerEntry } from './types';

export const INITIAL_STATE: AnswersState = {};

/** A view can store an answer in a step whose run was never begun. */
function entryOf(state: Draft<AnswersState>, stepId: number, answerId: number): Draft<QuestionAnswerEntry> {
  const answers = state[stepId] ?? {};
  const entry = answers[answerId] ?? {};
  answers[answerId] = entry;
  state[stepId] = answers;
  return entry;
}

export const answersReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeAnswer, (state, { payload: { stepId, answerId, value } }) => {
      entryOf(state, stepId, answerId).value = value;
    })
    .addCase(storeInitialAnswers, (state, { payload: { stepId, items } }) => {
      state[stepId] = items;
    })
    .addCase(saveAttachment, (state, { payload: { stepId, answerId, type, data } }) => {
      const entry = entryOf(state, stepId, answerId);
      if (data) entry[type] = data;
      else delete entry[type];
    })
    .addCase(clearAttachment, (state, { payload: { stepId, answerId, type } }) => {
      delete state[stepId]?.[answerId]?.[type];
    })
    .addCase(returnDrafts, (state, { payload }) => ({ ...payload.answers, ...state })),
);
