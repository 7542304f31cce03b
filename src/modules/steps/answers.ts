import type { NavAnswer } from '@/modules/courseModules/answers';
import type { SubtitleTrack } from '@/modules/media/types';
import type { QuestionRecord } from '@/modules/questions/types';
import type { CommonContent, OtherContent, QuizContent, ScormDetails, StepType } from './types';

type Text = string | null;
type Id = number | string | null;

/** What the middleware tells of a step, whatever its kind. */
export interface StepDetailAnswer {
  stepId: number;
  stepWidget: StepType;
  stepTitle?: Text;
  stepDescription?: Text;
  trainingStepDescription?: Text;
  /** Seconds. */
  stepTotalTimeSpent?: number | string | null;
  /** The learner's state of the step. */
  userstepstateState?: Text;
  deadline?: Text;
  timezone?: Text;
}

export interface StepViewAnswer {
  step: StepDetailAnswer;
  nav?: NavAnswer | null;
}

/** A step that the platform still has, of those that it was asked about. */
export interface AvailableStepAnswer {
  stepId: number | string;
  stepTitle: string;
}

export interface SentFileAnswer {
  id: number;
  /** Encoded as a part of an address, and without the extension. */
  name: string;
  extension?: Text;
  createddate: string;
  url: string;
}

/** What the platform keeps of a step that takes files. */
export interface FilesStateAnswer {
  id: number;
  /** JSON: a map of `HandedInFile`, or null. */
  data?: Text;
}

export interface HandedInFile {
  idfile: number | string;
}

/** What comes through as it was sent. */
type Unchanged<Content> = Partial<Omit<Content, keyof CommonContent | 'stepType' | 'questions' | 'originalQuestions'>>;

/** How a package is started, and what it can be downloaded by. */
export interface PackageAnswer extends ScormDetails {
  id: Id;
}

/** The content of a step. Each kind has fields of its own, and further ones than these. */
export interface StepContentAnswer extends Unchanged<OtherContent>, Unchanged<QuizContent> {
  stepType?: Text;
  id?: number;
  description?: Text;
  content?: Text;
  /** "upload" for a file of the platform's own. */
  type?: Text;
  url?: Text;
  uuid?: Text;
  boxid?: Id;
  tempLink?: Text;
  hlsLink?: Text;
  hdLink?: Text;
  sdLink?: Text;
  allowdownload?: boolean | number | null;
  extension?: Text;
  tracks?: SubtitleTrack[] | null;
  recordId?: Id;
  webcastId?: Text;
  videoDetails?: { url?: Text } | null;
  base_url?: Text;
  idtraining?: number;
  scormUrl?: Text;
  /** The files of a step that takes some, or how a package is started. */
  data?: SentFileAnswer[] | PackageAnswer | null;
  questions?: QuestionRecord[] | null;
  /** Fetched beside the corrected ones. */
  originalQuestions?: QuestionRecord[] | null;
}
