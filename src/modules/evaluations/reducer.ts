import { createReducer } from '@reduxjs/toolkit';
import {
  clearAnswers,
  storeEvaluation,
  storePendingEvaluations,
  storeQuestionAnswer,
  storeSentAnswers,
} from './actions';
import { EvaluationQuestionTypes } from './constants';
import type { EvaluationAnswerValue, EvaluationQuestionRecord, EvaluationsState } from './types';

export const INITIAL_STATE: EvaluationsState = { lastFetchDate: null, list: [], items: {}, answers: {} };

const storeFields = (
  { items }: EvaluationsState,
  { payload: { evaluationId, ...fields } }: ReturnType<typeof storeEvaluation | typeof storeSentAnswers>,
) => {
  items[evaluationId] = { ...items[evaluationId], ...fields };
};

/** An author can have changed the question's kind, or its choices, since the learner has answered it. */
function canBeAnswer(
  answer: EvaluationAnswerValue | undefined,
  { type, answers = [] }: EvaluationQuestionRecord,
  former: EvaluationQuestionRecord | undefined,
): boolean {
  if (former && former.type !== type) return false;
  if (type === EvaluationQuestionTypes.Survey) return answers.some(({ id }) => id === answer);
  return typeof answer === (type === EvaluationQuestionTypes.Evaluation ? 'number' : 'string');
}

export const evaluationsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeEvaluation, (state, action) => {
      const { evaluationId, questions, isCorrected } = action.payload;
      const former = state.items[evaluationId]?.questions;
      storeFields(state, action);
      // Those that came too late can still be read.
      const answers = isCorrected ? undefined : state.answers[evaluationId];
      if (!answers) return;
      for (const question of questions) {
        const { id } = question;
        const formerQuestion = former?.find((other) => other.id === id);
        if (!canBeAnswer(answers[id], question, formerQuestion)) delete answers[id];
      }
    })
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
