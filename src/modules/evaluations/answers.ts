import type { EvaluationQuestionRecord } from './types';

/** The platform can send further fields. */
export type EvaluationQuestionAnswer = EvaluationQuestionRecord;

export interface EvaluationAnswer {
  id: number;
  name: string | null;
  trainingTitle: string | null;
  /** The learner has answered. */
  corrected?: boolean | string | null;
  questions: EvaluationQuestionAnswer[];
}

/** One that is still to be answered. */
export interface PendingEvaluationAnswer {
  trainingevaluationId: number | string;
  evaluationDate: string;
  evaluationName: string | null;
  trainingTitle: string | null;
  trainingevaluationType: string;
}
