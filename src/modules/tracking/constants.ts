import { StepType } from '@/modules/steps/constants';

/** After as many failures in a row the next one is the last. */
export const MAX_ATTEMPTS_UPDATE_SESSION_TIME = 2;

type Kinds = readonly (typeof StepType)[keyof typeof StepType][];

/** Their answers, files or packages tell how far the learner is. */
export const KINDS_WITHOUT_OPENING_STATE: Kinds = [
  StepType.RandomQuiz,
  StepType.FileUpload,
  StepType.Scorm,
  StepType.Exam,
  StepType.Quiz,
  StepType.Survey,
];
