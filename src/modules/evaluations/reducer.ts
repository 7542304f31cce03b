import { createReducer } from '@reduxjs/toolkit';
import { clearAnswers, storeDoubt, storeEvaluation, storePendingEvaluations, storeQuestionAnswer } from './actions';
import type { EvaluationsState } from './types';

export const INITIAL_STATE: EvaluationsState = { lastFetchDate: null, list: [], items: {}, answers: {} };

export const evaluationsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeEvaluation, (state, { payload: { evaluationId, ...evaluation } }) => {
      state.items[evaluationId] = { ...state.items[evaluationId], ...evaluation };
    })
    .addCase(storeDoubt, (state, { payload: { evaluationId, isInDoubt } }) => {
      state.items[evaluationId] = { ...state.items[evaluationId], isInDoubt };
    })
    .addCase(storeQuestionAnswer, (state, { payload: { evaluationId, answerId, answer } }) => {
      state.answers[evaluationId] = { ...state.answers[evaluationId], [answerId]: answer };
    })
    .addCase(clearAnswers, (state, { payload: { evaluationId } }) => {
      delete state.answers[evaluationId];
    })
    .addCase(storePendingEvaluations, (state, { payload: { list, items, lastFetchDate } }) => {
      for (const [id, evaluation] of Object.entries(items)) state.items[id] = { ...state.items[id], ...evaluation };
      Object.assign(state, { list, lastFetchDate });
    }),
);
