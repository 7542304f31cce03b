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

/** Nothing where an author has changed the question's kind, or taken the choice back, since the learner has answered. */
function keepAnswer(
  answer: EvaluationAnswerValue | undefined,
  { type, answers = [] }: EvaluationQuestionRecord,
  former: EvaluationQuestionRecord | undefined,
): EvaluationAnswerValue | undefined {
  if (former && former.type !== type) return undefined;
  // The platform writes an id now as a number, now as a text.
  if (type === EvaluationQuestionTypes.Survey) return answers.find(({ id }) => String(id) === String(answer))?.id;
  return typeof answer === (type === EvaluationQuestionTypes.Evaluation ? 'number' : 'string') ? answer : undefined;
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
        const answer = keepAnswer(answers[id], question, formerQuestion);
        if (answer === undefined) delete answers[id];
        else answers[id] = answer;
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
