import type { AnswerValue, QuestionRecord } from '@/modules/questions/types';
import type { BoostPathAnswer, BoostResults, BoostTraining } from './answers';
import type { AnswerState as States } from './constants';

export type { BoostResults, BoostTraining } from './answers';

/** Records in an order. Without ids there is nothing yet. */
export interface IdList<Item> {
  list?: number[];
  items?: Record<string, Item>;
}

export interface BoostPath extends BoostPathAnswer {
  /** Those courses, and their number, once the path was opened. */
  trainings?: BoostTraining[];
  nbTotal?: number;
}

export type AnswerState = (typeof States)[keyof typeof States];

export interface BoostAnswer {
  responseuser?: AnswerValue;
  /** The verdict, once the answer was submitted. */
  state?: AnswerState;
}

export interface BoostState {
  trainings: IdList<BoostTraining>;
  totalTrainingsToBoost: number;
  /** The last one that is held. */
  currentTrainingsPage: number;
  learningPaths: IdList<BoostPath>;
  topTrainingsToBoost: IdList<BoostTraining>;
  lastFetchDate: number | null;
  /** The search that the lists answer. Absent until there are any. */
  searchValue?: string;

  /** Of the run, in the order in which they are asked. */
  boostQuestions: IdList<QuestionRecord>;
  hasMoreQuestionsToBoost: boolean;
  /** The minutes that were chosen for it. */
  initialTime?: number;
  /** By question, in the order in which they were first answered. */
  boostAnswers: IdList<BoostAnswer>;
  boostResults: BoostResults;
  numOfFinishedBoost: number;
  currentBoostQuestionIndex: number;

  /** The number of the run. What was asked for an earlier one is of no use to it. */
  run: number;
  /** How many runs the platform has taken. With each of them the scores of the lists are out of date. */
  storedRuns: number;
  /** Those that came with them, by course. In percent. */
  bestScores: Record<number, BoostResults['highestScore']>;
}
