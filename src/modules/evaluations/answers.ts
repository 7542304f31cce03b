import type { EvaluationQuestionRecord } from './types';

/** The platform can send further fields. */
export type EvaluationQuestionAnswer = EvaluationQuestionRecord;

export interface EvaluationAnswer {
  id: number;
  name: string;
  trainingTitle: string;
  /** The learner has answered. */
  corrected?: boolean | string | null;
  questions: EvaluationQuestionAnswer[];
}

/** One that is still to be answered. */
export interface PendingEvaluationAnswer {
  trainingevaluationId: number | string;
  evaluationDate: string;
  evaluationName: string;
  trainingTitle: string;
  trainingevaluationType: string;
}
