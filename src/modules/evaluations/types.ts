import type { EvaluationQuestionState } from './constants';

/** Whether the learner answers, or looks back. */
export type EvaluationState = (typeof EvaluationQuestionState)[keyof typeof EvaluationQuestionState];

/** Stars, the id of a choice, or a text. */
export type EvaluationAnswerValue = number | string;

export interface PollAnswerRecord {
  id: number;
  /** HTML. */
  answer?: string;
  /** How many have chosen it, and their share of all. */
  count?: number;
  percent?: number;
}

/** One question. It has what the platform tells of it, which depends on its kind. */
export interface EvaluationQuestionRecord {
  id: number;
  /** HTML. */
  question?: string;
  /** There can be kinds that this version does not know. */
  type: string;
  isMandatory?: boolean | number | null;
  /** The learner's text. */
  userAnswer?: string | null;
  /** Of a rating: how many have answered, and their mean. */
  count?: number;
  average?: number;
  /** How many have given so many stars, and their share of all. */
  [stars: `eval${number}` | `percent${number}`]: number | undefined;
  /** What can be chosen in a poll. */
  answers?: PollAnswerRecord[];
}

/** The list of pending evaluations brings a part of it, the evaluation itself another one. */
export interface EvaluationRecord {
  /** As the platform sends it, which can be a text. */
  id?: number | string;
  date?: string;
  type?: string;
  name?: string;
  trainingName?: string;
  questions?: EvaluationQuestionRecord[];
  /** The learner has answered it. */
  isCorrected?: boolean;
  /** The answers that were sent last from here. Once the learner has answered, those of them that the platform has. */
  sent?: EvaluationAnswers;
  /** When its questions were fetched, in milliseconds. */
  lastFetchDate?: number;
}

/** By the question's id. */
export type EvaluationAnswers = Record<string, EvaluationAnswerValue | undefined>;

export interface EvaluationsState {
  /** When the list was stored, in milliseconds. */
  lastFetchDate: number | null;
  /** Ids of those that are still to be answered. */
  list: number[];
  /** All that were ever stored, by id. */
  items: Record<string, EvaluationRecord | undefined>;
  /** What the learner is about to answer, by evaluation. */
  answers: Record<string, EvaluationAnswers | undefined>;
}

export interface PendingEvaluationItem {
  evaluationId: number;
  date: string;
  name: string;
  trainingName: string;
  type: string;
}
