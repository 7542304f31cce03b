import type { QuizContent } from '@/modules/steps/types';

export type QuizKind = 'quiz' | 'randomquiz' | 'exam';

/** Of a quiz or an exam. What only results have is absent before them. */
export interface QuizSummary extends Pick<QuizContent, 'questions' | 'minimumscore'> {
  corrected?: QuizContent['correction'];
  /** Somebody has sent questions back. */
  reopened?: QuizContent['reopened'];
  questionsReopened?: number;
  questionsNb: number;
  correctAnswersNb?: number;
  /** Minutes. */
  duration?: QuizContent['timer'];
  /** Without a limit there is none, or 0. */
  maxTries?: number | null;
  tries?: number;
  timeSpent?: QuizContent['timespent'] | string;
  canRetry?: QuizContent['reopened'];
  canShowCorrection: boolean;
  pendingCorrection?: boolean;
  onlyQuestionsPending?: boolean;
  description?: string | null;
}
