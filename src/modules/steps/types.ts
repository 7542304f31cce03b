import type { FileKind, SubtitleTrack, UploadFile, UploadResult } from '@/modules/media/types';
import type { QuestionRecord } from '@/modules/questions/types';
import type { IconName } from '@/theme/icons/names';
import type { DownloadState as DownloadStates, StepStatus as Statuses, StepType as Types } from './constants';

export type StepType = (typeof Types)[keyof typeof Types];

export type StepStatus = (typeof Statuses)[keyof typeof Statuses];

export type DownloadState = (typeof DownloadStates)[keyof typeof DownloadStates];

/** What stands next to a step or a classroom module in its course. */
export interface NavElement {
  type: 'step' | 'sessions';
  elemId: number;
  elemName: string;
  elemType: string;
}

export interface Neighbours {
  prev: NavElement | null;
  next: NavElement | null;
}

/** A file that the learner has handed in. */
export interface SentFile {
  id: number;
  name: string;
  createddate: string;
  url: string;
  type?: FileKind;
}

/** A picked file that was not handed in yet. */
export type UploadedFile = UploadFile & Omit<Partial<UploadResult>, keyof UploadFile>;

/** What every content has. */
export interface CommonContent {
  /** Seconds. */
  elapsedTime: number;
  /** HTML. */
  trainingStepDescription: string;
  stepTitle: string;
}

interface ContentOf<Kind> extends CommonContent {
  stepType: Kind;
}

type Text = string | null | undefined;
type Flag = boolean | number | null | undefined;

export interface TextContent extends ContentOf<'text'> {
  /** HTML. */
  content?: Text;
}

export interface FileUploadContent extends ContentOf<'fileupload'> {
  id?: number;
  description: string;
  /** Newest first. */
  sentFiles?: SentFile[];
  /** By name. */
  uploadedFiles?: Record<string, UploadedFile>;
}

export interface VideoContent extends ContentOf<'video'> {
  /** "upload" for a film of the platform's own. */
  type?: Text;
  url?: Text;
  /** The same film for a stream, for a good network, and for the download. */
  hlsLink?: Text;
  hdLink?: Text;
  sdLink?: Text;
  allowdownload?: Flag;
  extension?: Text;
  tracks?: SubtitleTrack[] | null;
}

export interface IframeContent extends ContentOf<'iframe'> {
  url?: Text;
}

export interface WebcastContent extends ContentOf<'webcast'> {
  recordId?: number | string | null;
  webcastId?: Text;
  mediaType: 'audio' | 'video';
}

export interface ScreencastContent extends ContentOf<'screencast_omatic'> {
  url?: Text;
}

export interface DocumentContent extends ContentOf<'document'> {
  type?: Text;
  documentType?: Text;
  url: string;
  tempLink?: Text;
  uuid?: Text;
  boxid?: number | string | null;
  allowdownload?: Flag;
  extension?: Text;
}

export interface ScormContent extends ContentOf<'scorm'>, Partial<ScormDetails> {
  base_url?: Text;
  scormUrl?: Text;
  idtraining?: number;
}

/** How a package is started. */
export interface ScormDetails {
  idstep: number;
  datafromlms: Text;
  masteryscore: number | string | null;
  maxtime: Text;
  timelimitaction: Text;
  completionthreshold: number | string | null;
  /** The package's first page. */
  href: Text;
}

interface QuestionsContent<Kind> extends ContentOf<Kind> {
  questions: QuestionRecord[];
  /** As they were before the correction. */
  originalQuestions?: QuestionRecord[] | null;
  correction?: Flag;
  reopened?: Flag;
  /** How many tries there are, 0 for any number. */
  limited?: number | null;
  /** How many are left. */
  remainingTest?: number | null;
  remainingAttempts?: number | null;
  /** Of the last try, in percent. */
  result?: number | null;
  minimumscore?: number | null;
  success?: Flag;
  /** Minutes. */
  timer?: number | null;
  /** Seconds. */
  timespent?: number | null;
  showcorrection?: Flag;
  quizDetails?: { randomize_questions?: number | null } | null;
  stepDescription?: Text;
}

/** Of quizzes of all kinds, and of surveys: the record's own type tells which it is. */
export type QuizContent = QuestionsContent<'quiz'>;

export interface ExamContent extends QuestionsContent<'exam'> {
  pendingCorrection: boolean;
}

type Formatted =
  | TextContent
  | FileUploadContent
  | VideoContent
  | IframeContent
  | WebcastContent
  | ScreencastContent
  | DocumentContent
  | ScormContent
  | QuizContent
  | ExamContent;

/** Of kinds that are played by pages of somebody else. It has all that the platform sends. */
export interface OtherContent extends ContentOf<Exclude<StepType, Formatted['stepType']>> {
  ltiType?: Text;
  launch_url?: Text;
  launch_data?: Record<string, string> | null;
  signature?: Text;
  idstep?: number;
  externalToolName?: Text;
  externalToolImg?: Text;
  setting_lti_external_tool_id?: number | null;
  launchContainer?: Text;
}

/** What the player of a step shows. */
export type StepContent = Formatted | OtherContent;

/**
 * What is known of a step. The detail of its course brings the first part. The rest comes when it is opened or
 * downloaded, which can be before.
 */
export interface StepRecord {
  id?: number;
  title?: string;
  type?: StepType;
  status?: StepStatus;
  /** In percent. */
  score?: number | null;
  trainingId?: number;
  /** Whether its module is open. */
  isAccessible?: boolean;
  /** When its module opens. */
  moduleDelayDate?: string | null;
  uploadType?: string | null;
  /** Minutes that have to be spent on it. */
  minSpendingDuration?: number;
  /** Picture and name of an external tool. */
  stepImage?: string | null;
  subType?: string | null;

  nav?: Neighbours;
  content?: StepContent;
  /** When the content was stored, in milliseconds. */
  lastFetchDate?: number;
  deadline?: string | null;
  timezone?: string | null;

  downloadState?: DownloadState;
  isDocumentDownloading?: boolean;
  /** The answers wait for a network. */
  isQueued?: boolean;
  /** The device has corrected the answers, and the platform does not have them yet. */
  isDoneOffline?: boolean;
  /** The platform has answers of which the content does not know yet: it still offers their start. */
  isResultDue?: boolean;
}

export interface StepsState {
  /** By id. */
  items: Record<string, StepRecord | undefined>;
}

/** A row of a course's steps: a step, or the sessions of a classroom module. */
export interface StepsTabItem {
  id: number;
  title: string;
  type: StepType | 'sessions';
  status?: StepStatus;
  subtitle: string;
  icon: IconName;
  /** Whether the icon looks done. */
  iconDone: boolean;
  /** Shown in place of the icon. */
  imageExternal?: string | null;
  /** Of a classroom module. */
  moduleTitle?: string;
  dowwnloadIcon: IconName;
  dowwnloadIconColor: string;
  downloadable: boolean;
  downloadState?: DownloadState;
  /** There is something to show, with or without a network. */
  canAccessUI: boolean;
  canAccess: boolean;
  canDownload: boolean;
  isScormSyncing?: boolean;
}
