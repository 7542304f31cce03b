import type { ComponentType } from 'react';
import type { TranslationKey } from '@/i18n/i18n';
import type { PictureProps } from '@/illustrations/Picture';
import type { ForcedScreen } from '@/modules/authentication/types';
import type { TrainingSectionType } from '@/modules/catalog/types';
import type { MessageFile } from '@/modules/community/types';
import type { EvaluationState } from '@/modules/evaluations/types';
import type { UploadFile } from '@/modules/media/types';
import type { QuestionState } from '@/modules/questions/types';
import type { ResourceListItem, ResourceType } from '@/modules/resources/types';
import type { PendingSignature } from '@/modules/sessions/signatures/types';
import type { StepStatus, StepType } from '@/modules/steps/types';
import type { PictureSource } from '@/platform/pictures/types';
import type { ContentResult, SessionContent } from '@/screens/Domoscio/toolkit/types';

// What each route takes. There is nothing here but types, so that everybody may know the file.

interface Linked {
  /** "deepLink" when a link has led here, "signature" after an attendance sheet. */
  origin?: string;
}

interface TabParams extends Linked {
  /** The tab that the page opens with. */
  initialTabIndex?: number;
}

interface TrainingParams extends Linked {
  /** Notifications and links write ids as texts. */
  trainingId: number | string;
  /** Shown above a course that lives on somebody else's site. */
  title?: string;
  /** In percent. It counts more than what is stored. */
  trainingProgress?: number;
  showStepsOnStart?: boolean;
  /** The step that a link names. */
  stepId?: number | string;
}

interface StepParams {
  /** Notifications write ids as texts. */
  trainingId: number | string;
  stepId: number | string;
  title?: string;
  /** As the platform names it. */
  stepType?: string | null;
  isDone?: boolean;
  status?: StepStatus;
  /** Opened from the downloads: mostly its neighbours are those on the device. */
  displayOnlyDownloadedContent?: boolean;
}

interface SessionsParams extends Linked {
  trainingId: number;
  /** The classroom module. */
  moduleId: number;
  title?: string;
  /** Opened from the downloads: mostly its neighbours are those on the device. */
  displayOnlyDownloadedContent?: boolean;
}

/** A course whose questions the learner is about to repeat. */
interface BoostedCourse {
  id: number;
  image?: string | null;
  title?: string;
  /** In percent. None before the first boost. */
  bestScore?: number | null;
  /** How many there are. */
  questions?: number;
}

export interface OpenedModule {
  trainingId: number;
  trainingTitle: string;
  moduleId: number;
  moduleTitle: string;
}

interface WebViewParams {
  uri: string;
  title?: string;
  /** Signs the user in at sites that know the company's single sign-on. */
  useCookies?: boolean;
}

interface PasswordChangeParams {
  passwordExpired?: boolean;
  nextScreens?: ForcedScreen[];
}

export interface ErrorPageParams {
  Image?: ComponentType<PictureProps>;
  title?: TranslationKey;
  subtitle?: TranslationKey;
  /** "reset" leads home. */
  navigationBehavior?: 'reset' | 'back';
}

/** Notifications and links write ids as texts, which whoever leads here makes numbers of. */
interface TalkParams {
  talkId: number;
  boardId: number;
  entityId: number;
  /** Empty as long as the talk is unknown. */
  title?: string;
  isDefaultTalkOfBoard?: boolean;
}

interface ThreadParams extends Pick<TalkParams, 'talkId' | 'boardId' | 'entityId'> {
  /** The message that was answered. */
  messageId: number;
  /** The writer is ready at once. */
  fireKeyboard?: boolean;
}

/** With these routes the stack of the community begins anew. */
type TalkStack = readonly [
  { name: 'Talk'; params: TalkParams },
  ...(readonly { name: 'Thread'; params: ThreadParams }[]),
];

type Nothing = Record<string, never> | undefined;

/** A route that has routes of its own can be told which of them to show. */
type Within = {
  [Name in RouteName]: { screen?: Name; params?: RouteParams[Name]; initial?: boolean };
}[RouteName];

/** A line for each route. */
export interface RouteParams {
  // Before the user is known, and signed out.
  Reconnection: Nothing;
  Login: Nothing;
  Registration: Nothing;
  ForgottenCompany: Nothing;
  ForgottenPassword: Nothing;
  SSOScreen: Nothing;

  // The root stack.
  Redirection: Nothing;
  Main: Within | undefined;
  PasswordChange: PasswordChangeParams;
  TermsOfUse: { nextScreens?: ForcedScreen[] };
  Training: TrainingParams;
  TrainingEnd: { trainingId: number; title?: string };
  Modules: { modules: OpenedModule[] };
  Step: StepParams;
  News: { url: string };
  Settings: Nothing;
  /** Submitted answers are reported under the type. */
  WebForm: { type?: string; formUri?: string } | undefined;
  Questions: {
    trainingId: number;
    stepId: number;
    stepType: StepType;
    title: string;
    /** Whether the learner answers, or looks back. */
    state: QuestionState;
    /** Minutes. */
    duration?: number | string | null;
    /** The question to begin with. */
    questionId?: number;
  };
  Sessions: SessionsParams;
  Terms: Nothing;
  FullScreenVideo: { url: string };
  VideoAttachment: { url: string; title?: string };
  AudioAttachment: { url?: string };
  /** Its id in the document store. */
  DocumentAttachment: { boxId?: number | string };
  ExamCameraPreview: { video: UploadFile; stepId: number; answerId: number };
  SessionDetail: { sessionId: number; title?: string } & Linked;
  UpcomingSessions: Nothing;
  /** Notifications write the id as a text. */
  EvaluationSummary: { evaluationId: number | string };
  EvaluationQuestions: { evaluationId: number; title: string; state: EvaluationState };
  PendingEvaluations: undefined;
  CommunitySearch: Nothing;
  EditMessage: { messageId: number; talkId: number };
  MembersList: Pick<TalkParams, 'talkId' | 'entityId'> & { title: string };
  /** `isBoard` tells where it was pinned: in a board, or in a talk. */
  Message: { messageId: number; title?: string; isBoard?: boolean };
  Notifications: Nothing;
  /** `origin` tells who leads here: a link that leads nowhere makes way for a page that says so. */
  CatalogTraining: { trainingId: number; title?: string; trainingTitle?: string; origin?: string };
  CatalogDescription: { trainingId: number };
  CatalogShareTrainingByEmail: { trainingId: number };
  CatalogShareTrainingOnCommunity: { trainingId: number };
  CatalogShareTrainingOnCommunitySelectBoard: { trainingId: number; message: string };
  /** The tab to begin with, and the goal that the learner came for. */
  Objectives: (Linked & { index?: number | null; id?: number | null }) | undefined;
  Reviews: { trainingId: number };
  /** In stars. */
  AddReview: { trainingId: number; rating?: number };
  /** `parentScreen` is where the learner comes back to. */
  SignAttendanceSheet: { pendingSignature: PendingSignature; parentScreen: ParentScreen };
  /** What the link of a mail says. */
  SignAttendanceSheetVerify: { sessionId?: number; signatureToken?: string; data?: string } & Linked;
  LegalDocuments: Nothing;
  /** The title is the skill's name. */
  Assessments: { trainingId: number; skillId: number; title: string };
  Skills: { trainingId: number };
  MyTrainings: TabParams | undefined;
  MyTrainingsReminder: { trainingIds: number[] };
  MyTrainingPaths: TabParams | undefined;
  TrainingPathDetail: Linked & { id: number; title?: string };
  Thread: ThreadParams;
  /** Pictures and films of one message. `messageDateCreated` is as it is shown. */
  FullScreenImage: {
    attachments: MessageFile[];
    initialIndex?: number;
    user?: { imageUrl?: string; displayName?: string };
    messageDateCreated?: string;
  };
  Certificate: { url: string; title?: string };
  WebView: WebViewParams;
  BoostLearningPathChoseTraining: { id: number; image?: string | null; title: string; trainingsId: number[] };
  BoostConfiguration: BoostedCourse;
  BoostIntroduction: BoostedCourse & { time: number };
  BoostQuestion: { id: number; title: string };
  BoostFinish: { trainingId: number };
  BoostResults: { trainingId: number };
  /** A link knows neither the title nor what the lists show of the resource. */
  ResourcesFile: { id: number; type: ResourceType; title?: string; resource?: ResourceListItem };
  Downloads: Nothing;
  StepsList: { trainingId: number; trainingTitle?: string; trainingImage?: string };
  Image: { source: PictureSource };
  Error: (ErrorPageParams & { deepLinkUrl?: string }) | undefined;
  Domoscio: Nothing;
  /** HTML. */
  StepDescription: { description: string };

  // The tabs and their stacks.
  Home: Nothing;
  Forum: (Within & Linked) | undefined;
  Drawer: Within | { state: { routes: TalkStack; index: number } } | undefined;
  /** With the ids of a talk the community opens there. */
  CommunityInitLoading: Partial<Pick<TalkParams, 'talkId' | 'boardId' | 'entityId'>> | undefined;
  Talk: TalkParams;
  PinnedMessages: Pick<TalkParams, 'talkId' | 'boardId' | 'entityId'>;
  Search: Nothing;
  MyLearningNavigator: Within | undefined;
  MyLearning: Nothing;
  MyLearningCourses: TabParams | undefined;
  MyLearningPaths: TabParams | undefined;
  BoostNavigator: Within | undefined;
  /** With `showOnboarding` the learner has asked for the slides once more. */
  BoostLaunch: { showOnboarding?: boolean } | undefined;
  Boost: Nothing;
  DownloadsNavigator: Within | undefined;
  /** With a state it begins anew. */
  CatalogStack: Within | { state: { routes: [{ name: 'Catalog'; params: RouteParams['Catalog'] }] } } | undefined;
  Catalog: { initialTabIndex?: number; origin?: string } | undefined;
  /** A list of the catalogue, under its translated name. */
  TrainingsList: { title: string; catalogSection: TrainingSectionType };
  ResourcesFolder: { folderId: number; folderName?: string };
  ProfileTabs: Within | undefined;
  Profile: Nothing;

  // Memorisation.
  DomoscioLandingPage: { reload?: boolean } | undefined;
  /** With `reload` its content is fetched anew. */
  DomoscioLandingPageMemos: { reload?: boolean; title?: string } | undefined;
  DomoscioLandingPageProgress: { reload?: boolean; title?: string } | undefined;
  DomoscioLearningSession: { contents: SessionContent[] };
  DomoscioLearningSessionResult: {
    contentsResults?: ContentResult[];
    challenges?: { all: number; accepted: number };
    /** Shows a challenge that was met. */
    challenge_realized?: boolean;
  };
}

export type RouteName = keyof RouteParams;

/** A page of sessions, with all that it was opened with: the learner comes back to it after a signature. */
export interface NavigationParams {
  routeName: 'Sessions' | 'SessionDetail';
  routeParams: RouteParams['Sessions'] | RouteParams['SessionDetail'];
}

/** Where the learner comes back to: the tabs, after a mail. */
export type ParentScreen = NavigationParams | { routeName: 'Main'; routeParams: Record<string, never> };
