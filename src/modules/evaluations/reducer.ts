import { createReducer } from '@reduxjs/toolkit';
import {
  clearAnswers,
  storeEvaluation,
  storePendingEvaluations,
  storeQuestionAnswer,
  storeSentAnswers,
} from './actions';
import type { EvaluationsState } from './types';

export const INITIAL_STATE: EvaluationsState = { lastFetchDate: null, list: [], items: {}, answers: {} };

const storeFields = (
  { items }: EvaluationsState,
  { payload: { evaluationId, ...fields } }: ReturnType<typeof storeEvaluation | typeof storeSentAnswers>,
) => {
  items[evaluationId] = { ...items[evaluationId], ...fields };
};

export const evaluationsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeEvaluation, storeFields)
    .addCase(storeSentAnswers, storeFields)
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
