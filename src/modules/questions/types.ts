import type { QuestionStatus as Statuses, QuestionType as Types } from './constants';

export type QuestionType = (typeof Types)[keyof typeof Types];

export type QuestionStatus = (typeof Statuses)[keyof typeof Statuses];

export interface QuestionChoice {
  choiceId: number | string;
  /** HTML. */
  choice?: string;
  /** 1 for an expected choice. */
  is_right?: number;
  /** 1 for one that the learner has checked. */
  is_rightuser?: number;
  /** How many learners have taken it. */
  count?: number;
}

/** One side of a pair that is to be made. */
export interface PairItem {
  img?: string | null;
  /** HTML. */
  text?: string | null;
}

export type Pair = PairItem[];

/** One question of a step, as the platform sends it. Which fields it has depends on its kind. */
export interface QuestionRecord {
  questionanswerId: number;
  questionType: QuestionType;
  /** HTML, as the explanation. */
  question?: string;
  explication?: string | null;
  idStep?: number;
  position?: number;
  questionanswerMandatory?: boolean | number | null;
  /** Empty for kinds that are never corrected. */
  status?: QuestionStatus | '';
  /** True when the answer was wrong. */
  error?: boolean | number | null;

  /** Of a multiple choice or a poll, by choice id. */
  choices?: Record<string, QuestionChoice> | null;
  multiplechoices?: boolean | number | null;
  randomizeAnswers?: number | null;
  questionId?: number;

  /** "yes" or "no", or the items whose pairs are to be found. */
  response?: string | { top?: PairItem[]; bottom?: PairItem[] } | null;
  /** What the learner has written or chosen. */
  responseuser?: string | null;
  userAnswers?: Pair[];
  originalResponse?: Pair[];

  /** For each pair or blank 1 when it is right, and 0 when it is wrong. */
  answerTally?: (number | string)[] | null;
  answersArr?: string[];
  /** For each blank the word, or all texts that are accepted. */
  correctAnswers?: (string | string[])[];
  /** The question's HTML in pieces, with a blank between each two. */
  questionBits?: string[];
  questionTags?: string[];
  questionTips?: (string | null)[];

  questionImage?: string | null;
  answerNumber?: number | null;
  /** JSON of the learner's markers, their tally, and the expected areas. */
  responseObject?: string | null;

  /** There only once somebody has corrected an open question, and then it may be empty. */
  correction?: string | null;
  /** "true" when the question was sent back. */
  reopened?: string | boolean | null;
  mark?: string | null;
  commentary?: string | null;

  /** How many learners have answered. */
  count?: number;
}
