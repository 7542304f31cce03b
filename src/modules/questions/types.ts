import type {
  DOCUMENT_TYPE_DOCUMENT,
  DOCUMENT_TYPE_VIDEO,
  STATE_CORRECTED,
  STATE_CORRECTION,
  STATE_IN_PROGRESS,
  STATE_REOPENED,
  QuestionStatus as Statuses,
  QuestionType as Types,
} from './constants';

export type QuestionType = (typeof Types)[keyof typeof Types];

export type QuestionStatus = (typeof Statuses)[keyof typeof Statuses];

/** How a question is shown. */
export type QuestionState =
  typeof STATE_IN_PROGRESS | typeof STATE_CORRECTED | typeof STATE_CORRECTION | typeof STATE_REOPENED;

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
  /** Of the step that asks it. */
  idStep: number;
  questionType: QuestionType;
  /** HTML, as the explanation. */
  question?: string;
  explication?: string | null;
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

  /** The film or recording that the learner has handed in with an exam: its id, address and name. */
  videoanswer?: number | string | null;
  videolink?: string | null;
  videoname?: string | null;
  /** The same of a document, which can also be a link. */
  customdocanswer?: number | string | null;
  fileurl?: string | null;
  filename?: string | null;
  documentLink?: string | null;
  documentLinkName?: string | null;

  /** How many learners have answered. */
  count?: number;
  /** How many of them gave that many stars: "eval1" to "eval10". */
  [stars: `eval${number}`]: number | undefined;
}

/** Each left card, and beside it the right one that the learner has paired with it. */
export interface DDropAnswer {
  left_list: PairItem[];
  right_list: (PairItem | null)[];
}

/** A place for a word. First there is one for each piece of the text, then one for each word that is offered. */
export interface WordSlot {
  /** Empty when no word lies there. */
  data: string;
  type: 'tags' | 'answer';
  index: number;
}

export type DragWordsAnswer = WordSlot[];

/** What was typed, by the blank's number. */
export type FillBlanksAnswer = Record<string, string>;

/** Shares of the picture's width and height, from its upper left corner. */
export interface Marker {
  x: number;
  y: number;
}

export type ImageHotSpotAnswer = Marker[];

/** Whether a choice is checked, by its id. */
export type MChoicesAnswer = Record<string, boolean>;

export type RWrongAnswer = 'yes' | 'no' | '';

/** The id of the choice. */
export type PollAnswer = QuestionChoice['choiceId'];

/** Stars. */
export type RatingAnswer = number;

export type OpenQAnswer = string;

/** What the learner gives, by the kind of question. */
export interface AnswerValues {
  dragndrop: DDropAnswer;
  dragthewords: DragWordsAnswer;
  fillintheblanks: FillBlanksAnswer;
  imagehotspot: ImageHotSpotAnswer;
  multiplechoice: MChoicesAnswer;
  yesno: RWrongAnswer;
  survey: PollAnswer;
  evaluation: RatingAnswer;
  openchoice: OpenQAnswer;
}

export type AnswerValue = AnswerValues[QuestionType];

export type AttachmentKind = typeof DOCUMENT_TYPE_VIDEO | typeof DOCUMENT_TYPE_DOCUMENT;

/** A file that belongs to an open question of an exam. */
export interface ExamAttachment {
  /** While it is picked or uploaded. */
  isLoading?: boolean;
  isDone?: boolean;
  /** The upload has succeeded. */
  status?: boolean;
  /** The file was handed in by an earlier run, and may be gone from the device. */
  isLastAnswer?: boolean;
  fileName?: string;
  name?: string;
  type?: string;
  fileId?: number | string;
  /** On the device, and on the platform. */
  uri?: string;
  url?: string;
  /** Of a document that lies in the company's document store. */
  boxId?: number | string;
  internalFileId?: number | string;
  documentTempLink?: string;
}

export type Attachments = { [Kind in AttachmentKind]?: ExamAttachment };

/** What is kept for a question. */
export interface QuestionAnswerEntry extends Attachments {
  type?: QuestionType;
  /** Absent when nothing but a file was given. */
  value?: AnswerValue;
}

/** By the question's `questionanswerId`. */
export type StepAnswers = Record<string, QuestionAnswerEntry | undefined>;

/** By step. */
export type AnswersState = Record<string, StepAnswers | undefined>;
