import type { FlagName } from '@/modules/flags/types';

/** The kinds of steps, as the platform names them. */
export const StepType = {
  Text: 'text',
  Iframe: 'iframe',
  Scorm: 'scorm',
  Document: 'document',
  Video: 'video',
  Webcast: 'webcast',
  Quiz: 'quiz',
  QuizTessaro: 'quiz_tessaro',
  RandomQuiz: 'randomquiz',
  Exam: 'exam',
  Survey: 'survey',
  FileUpload: 'fileupload',
  H5p: 'h5p',
  LtiProvider: 'LtiProvider',
  LtiExternalTool: 'lti_external_tool',
  ScreencastOmatic: 'screencast_omatic',
  Ubicast: 'ubicast',
  Takeaway: 'takeaway',
  /** Also the error of a step that the app cannot show. */
  InvalidStepType: 'invalid_step_type',
} as const;

/** Of a step, and some of them of a question or of a part of its answer. */
export const StepStatus = {
  Success: 'success',
  Failed: 'failed',
  /** Begun; an exam waits for its corrector. */
  Pending: 'pending',
  /** To be done again. */
  Reopened: 'reopened',
  /** Another step comes first. */
  Locked: 'locked',
  /** Its module is not open yet. */
  NotAccessible: 'notaccessible',
  NotStarted: 'notstarted',
  Fails: 'fails',
  Correct: 'correct',
  Incorrect: 'incorrect',
  Done: 'done',
} as const;

/** Of a copy on the device. Without a state there is none. */
export const DownloadState = { InProgress: 'in_progress', Terminated: 'terminated' } as const;

export const LtiStepTypes = { H5P: 'STEP_H5P', GoodHabits: 'goodhabitz' } as const;

/** Where the file of a document, video or package lies: at an outside address, or on the platform. */
export const UploadType = { Embed: 'embed', Upload: 'upload' } as const;

/** Of the mobile API. */
export const StepsEndpoints = { GetScormDownloadUrl: '/training/scorm/download-url' } as const;

export const FLAGS = {
  /** Picked files are on their way to the platform. */
  FILES_UPLOAD_LOADING: 'FILES_UPLOAD_LOADING',
  /** All of a course is being downloaded. */
  STEPS_OFFLINE_DOWNLOADING: 'STEPS_OFFLINE_DOWNLOADING',
  /** The learner has chosen steps that go from the device. */
  DELETE_OFFLINE_STEPS_LOADING: 'DELETE_OFFLINE_STEPS_LOADING',
  /** The platform is asked which of the downloaded steps it still has. */
  CHECK_DOWNLOADED_STEPS_LOADING: 'CHECK_DOWNLOADED_STEPS_LOADING',
  CHECK_DOWNLOADED_STEPS_ERROR: 'CHECK_DOWNLOADED_STEPS_ERROR',
  /** All downloads go. */
  DOWNLOADED_STEPS_REMOVE_LOADING: 'DOWNLOADED_STEPS_REMOVE_LOADING',
  /** The learner waits for the platform to take the answers. */
  QUIZ_VALIDATION_LOADING: 'QUIZ_VALIDATION_LOADING',
} as const;

type StepFlag =
  | 'LOADING'
  | 'RESULT_LOADING'
  | 'ERROR'
  | 'INVALID_TYPE'
  /** The platform does not give the step to the learner, whenever it is asked. */
  | 'UNAVAILABLE'
  | 'TRACKING'
  | 'POST_COMMENTS_LOADING';

export const getStepFlag = (stepId: number, name: StepFlag): FlagName => `STEP_${stepId}_${name}`;
export const getSendFilesLoadingFlag = (stepId: number): FlagName => `SEND_FILES_${stepId}_LOADING`;
/** An answer to what is sent is lost. Nobody has to stay until the platform tells what has become of it. */
export const getSendFilesErrorFlag = (stepId: number): FlagName => `SEND_FILES_${stepId}_ERROR`;
export const getDeleteLoadingFlag = (fileId: number): FlagName => `DELETE_FILE_${fileId}_LOADING`;

type Kinds = readonly (typeof StepType)[keyof typeof StepType][];

/** They can be taken again, and the device can correct them. */
export const QUIZZES: readonly (string | undefined)[] = [StepType.Quiz, StepType.RandomQuiz];

/** They have more than one page, and none of them fills the screen. */
export const MULTIPLE_SCREENS_STEPS: Kinds = [
  StepType.RandomQuiz,
  StepType.Quiz,
  StepType.Survey,
  StepType.Exam,
  StepType.QuizTessaro,
  StepType.Video,
  StepType.Webcast,
  StepType.ScreencastOmatic,
  StepType.FileUpload,
];

/** Their players start and stop the time themselves. */
export const STEP_TYPE_SHOULD_HANDLE_MANUALLY_SESSION_TIME_TRACKING: Kinds = [
  StepType.Quiz,
  StepType.RandomQuiz,
  StepType.Exam,
  StepType.Survey,
  StepType.Video,
];

/** The screen stays lit, although nobody touches it. */
export const STEPS_KEEP_AWAKE: Kinds = [
  StepType.Video,
  StepType.Document,
  StepType.Scorm,
  StepType.FileUpload,
  StepType.H5p,
  StepType.Webcast,
  StepType.ScreencastOmatic,
];
