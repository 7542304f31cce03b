import { StepType } from '@/modules/steps/constants';

/** After as many failures in a row the next one is the last. */
export const MAX_ATTEMPTS_UPDATE_SESSION_TIME = 2;

/**
 * As many without a single success, and the time without a network is given up. Its address can be one that nobody ever
 * answers, and each try holds up other work.
 */
export const MAX_TRIES_OF_OFFLINE_TIME = 10;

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
