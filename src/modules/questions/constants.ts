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
