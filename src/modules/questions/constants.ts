import { StepStatus } from '@/modules/steps/constants';

/** The kinds of questions, as the platform names them. */
export const QuestionType = {
  DragAndDrop: 'dragndrop',
  DragTheWords: 'dragthewords',
  FillInTheBlanks: 'fillintheblanks',
  ImageHotSpot: 'imagehotspot',
  MultipleChoice: 'multiplechoice',
  YesNo: 'yesno',
  Poll: 'survey',
  Rating: 'evaluation',
  OpenQuestion: 'openchoice',
} as const;

/** Of a question in a corrected step. */
export const QuestionStatus = {
  Success: StepStatus.Success,
  Incorrect: StepStatus.Incorrect,
  /** Sent back to the learner. */
  Reopened: StepStatus.Reopened,
  /** Not corrected yet. */
  Pending: StepStatus.Pending,
} as const;

// How a page of questions shows them.

/** The learner answers. */
export const STATE_IN_PROGRESS = 'in_progress';
/** The learner's answers, which can no longer be changed. */
export const STATE_CORRECTED = 'user';
/** The expected answers. */
export const STATE_CORRECTION = 'tarvion';
/** The learner answers what was sent back. */
export const STATE_REOPENED = 'reopened';

// Files that belong to an open question of an exam. Their kinds are also the names of their fields.

export const DOCUMENT_TYPE_VIDEO = 'video';
export const DOCUMENT_TYPE_DOCUMENT = 'document';

/** Minutes that the learner may speak. */
export const VIDEO_RECORDING_MAX_DURATION = 5;

/** While a film is uploaded for an answer. */
export const EXAM_VIDEO_LOADING = 'EXAM_VIDEO_LOADING';
