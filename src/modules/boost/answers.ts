import type { QuestionRecord } from '@/modules/questions/types';
import type { WithGaps } from '@/utils/withGaps';

/** A course with questions to repeat. */
export interface BoostTraining {
  trainingId: number;
  title: string;
  /** Address of the picture. */
  imgUrl?: string | null;
  /** In percent. None before the first boost. */
  bestScore?: number | null;
  questionsToReviewIds: number[];
  type: string;
  /** In percent. */
  trainingProgress?: number;
  /** In minutes. */
  trainingDuration?: number | null;
}

export interface BoostPathAnswer {
  pathId: number;
  title: string;
  imgUrl?: string | null;
  /** How many of its courses can be boosted, and their ids. */
  trainingsToReview: number;
  idtrainings: number[];
}

type ReceivedTrainings = WithGaps<BoostTraining, 'title' | 'questionsToReviewIds'>[] | null;

/** What can be repeated. Later pages are read for their `trainings` alone. */
export interface BoostDataAnswer {
  trainings?: ReceivedTrainings;
  topTrainingsToBoost?: ReceivedTrainings;
  learningPaths?: WithGaps<BoostPathAnswer, 'title'>[] | null;
  nbPage: number;
  totalTrainingsToBoost: number;
  numOfFinishedBoost: number;
}

export interface BoostsPathAnswer {
  trainings?: ReceivedTrainings;
  nbTotal: number;
}

export interface BoostQuestionsAnswer {
  questions?: QuestionRecord[];
  /** The ids of all questions of the run. */
  questionsUsed?: (number | string)[];
  hasMoreQuestionsToBoost?: boolean;
}

/** Scores in percent. */
export interface BoostResults {
  highestScore?: number | null;
  currentScore?: number | null;
  lastScore?: number | null;
  /** Of all tries, the first one first. */
  results?: { score: number | string }[] | null;
  showSinceLastTry?: boolean | null;
  scoreSinceLastTry?: number | null;
}

export interface StoredBoostAnswer extends BoostResults {
  numOfFinishedBoost: number;
}
