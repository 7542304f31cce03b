import { createAction } from '@reduxjs/toolkit';
import type { EvaluationAnswers, EvaluationAnswerValue, EvaluationQuestionRecord, EvaluationsState } from './types';

const ofEvaluation = (evaluationId: number) => ({ payload: { evaluationId } });

const ofNothing = () => ({ payload: {} });

export const fetchEvaluation = createAction('FETCH_EVALUATION', ofEvaluation);

export const storeEvaluation = createAction(
  'STORE_EVALUATION',
  (
    evaluationId: number,
    name: string,
    trainingName: string,
    questions: EvaluationQuestionRecord[],
    isCorrected: boolean,
    lastFetchDate = Date.now(),
  ) => ({ payload: { evaluationId, name, trainingName, questions, isCorrected, lastFetchDate } }),
);

/** `answerId` is the question's id. */
export const storeQuestionAnswer = createAction(
  'STORE_EVALUATION_QUESTION_ANSWER',
  (evaluationId: number, answerId: number, answer: EvaluationAnswerValue) => ({
    payload: { evaluationId, answerId, answer },
  }),
);

export const fetchPendingEvaluations = createAction('FETCH_PENDING_EVALUATIONS', ofNothing);

export const refreshPendingEvaluations = createAction('REFRESH_PENDING_EVALUATIONS', ofNothing);

export const storePendingEvaluations = createAction(
  'STORE_PENDING_EVALUATIONS',
  (list: number[], items: EvaluationsState['items'], lastFetchDate = Date.now()) => ({
    payload: { list, items, lastFetchDate },
  }),
);

/** Sends the answers. */
export const postEvaluation = createAction('POST_EVALUATION', ofEvaluation);

/** `isCorrected` tells whether the platform has an answer of the learner, as far as anybody knows. */
export const storeSentAnswers = createAction(
  'evaluations/store-sent-answers',
  (evaluationId: number, sent: EvaluationAnswers, isCorrected: boolean) => ({
    payload: { evaluationId, sent, isCorrected },
  }),
);

export const clearAnswers = createAction('CLEAR_EVALUATION_ANSWERS', ofEvaluation);

/** Tells whether all required questions are answered, or the place of the first one that is not. */
export const checkMandatoryQuestions = createAction(
  'CHECK_EVALUATION_MANDATORY_QUESTIONS',
  (evaluationId: number, successCallback: () => void, errorCallback: (index: number) => void) => ({
    payload: { evaluationId, successCallback, errorCallback },
  }),
);
