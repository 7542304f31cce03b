import { QuestionType, STATE_CORRECTED, STATE_IN_PROGRESS } from '@/modules/questions/constants';

/** What an evaluation can ask. Each kind looks like the question of a quiz that has its name. */
export const EvaluationQuestionTypes = {
  Evaluation: QuestionType.Rating,
  Survey: QuestionType.Poll,
  Openchoice: QuestionType.OpenQuestion,
} as const;

/** How the questions are shown: to be answered, or with everybody's answers. */
export const EvaluationQuestionState = { Pending: STATE_IN_PROGRESS, Completed: STATE_CORRECTED } as const;

export const RATING_INITIAL_VALUE = 0;
export const POLL_INITIAL_VALUE = '';
export const OPEN_QUESTION_INITIAL_VALUE = '';

/** One evaluation is open at a time, so these belong to none. */
export const FLAGS = {
  EVALUATION_LOADING: 'EVALUATION_LOADING',
  EVALUATION_ERROR: 'EVALUATION_ERROR',
  POST_EVALUATION_LOADING: 'POST_EVALUATION_LOADING',
  EVALUATIONS_LOADING: 'EVALUATIONS_LOADING',
  EVALUATIONS_ERROR: 'EVALUATIONS_ERROR',
  EVALUATIONS_REFRESHING: 'EVALUATIONS_REFRESHING',
} as const;
