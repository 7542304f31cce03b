import type { TrainingCardView } from '@/modules/dashboard/types';
import type { StepsTabItem } from '@/modules/steps/types';
import type { PackagedPicture } from '@/platform/pictures/types';
import type { IconName } from '@/theme/icons/names';
import type {
  HomeTrainingAnswer,
  InterestedCourse,
  TrainingBoostInfo,
  TrainingDetailAnswer,
  UnfinishedItem,
} from './answers';

type Text = string | null | undefined;

export interface TrainingDesigner {
  userId: number;
  firstName: string;
  lastName: string;
  displayName: string;
  imageUrl: string;
}

/** What the platform tells of one course. Some of it has two names: lists and pages read different ones. */
export interface TrainingDetail {
  title: string;
  trainingTitle: string;
  /** A key of `TrainingTypes`, or one that this version does not know. */
  type: string;
  trainingType: string;
  imageUrl: Text;
  trainingHeaderImgUrl: Text;
  /** In minutes. */
  duration: number | null;
  trainingDuration: number | null;
  /** In percent, as is the score. */
  progress: number | null;
  trainingProgress: number;
  score: number | null | undefined;
  userId: number;
  userCount: number | null | undefined;
  trainingNbRegisteredUsers: number | null | undefined;
  commentsCount: number | null | undefined;
  nbComments: number | null | undefined;
  subscriptionId?: number;
  trainingSubscriptionId?: number;
  /** HTML, as is the objective. */
  trainingDescription: Text;
  trainingObjective: Text;
  /** The steps are done in their order. */
  isSequential: boolean;
  nbSteps: number;
  /** Ids, in their order. */
  modules: number[];
  trainingSession: TrainingSession;
  /** Of a course that lives on somebody else's site. */
  trainingCatalogexternal: TrainingDetailAnswer['training']['trainingCatalogexternal'];
  trainingCatalogname: Text;
  trainingCatalogurl: Text;
  trainingDesigners: TrainingDesigner[];
  /** False when the learner is done with everything. */
  unfinishedItem: UnfinishedItem | false;
  /** Its steps can want a minimum of time. */
  isEnabledMinTimeToSpend: boolean;
  trainingBoostInfo: TrainingBoostInfo | null;
  deadline: string | null;
}

/** When the course is open. */
export interface TrainingSession {
  trainingSubscriptionState: Text;
  trainingSessionStartDate: Text;
  trainingSessionEndDate: Text;
  trainingSessionStartDateUtc: Text;
  trainingSessionEndDateUtc: Text;
}

export interface TrainingResults {
  /** Seconds. */
  totalTime?: number | null;
  progress?: number | null;
  score?: number | null;
  averageScore?: number | null;
  nbConnection?: number | null;
  lastConnection?: string | null;
}

/** How a course or path is held. Absent when nobody has said it. */
export type LearningWay = 'blended' | 'elearning' | 'physical';

export interface PathTraining {
  trainingId: number;
  /** The one that was just finished. */
  currentTraining: boolean;
  imgUrl: Text;
  trainingTitle: string;
  progress: number;
  type?: LearningWay;
  isBlocked?: boolean;
}

/** How a finished course ended: by itself, or as a part of a path. */
export interface FinishedTrainingData {
  training?: { imgUrl: Text; type?: LearningWay };
  /** Seconds and percent. */
  trainingsubscription: { totalTime?: number | null; score?: number | null };
  certificateUrl?: string;
  path?: { imgUrl: Text; type?: LearningWay; title: string };
  pathTrainings?: PathTraining[];
  nextTraining?: number | null;
}

/** Something that the course belongs to. */
export interface NamedGroup {
  id: number;
  name: string;
}

/**
 * What is known of a course. Lists bring the first fields of the detail and `locked`; everything else comes when the
 * course is opened.
 */
export interface TrainingRecord extends Partial<TrainingDetail> {
  id: number;
  /** Another course comes first. */
  locked?: boolean | null;
  /** Its detail was stored. */
  isCached?: boolean;
  results?: TrainingResults & { lastFetchDate: number };
  finishedData?: FinishedTrainingData;
  nbSkills?: number;
  interestedCourses?: InterestedCourse[];

  // What lists on the device are filtered by.
  /** The list that has brought the course. */
  statusType?: string;
  categories?: NamedGroup[];
  trainingPaths?: NamedGroup[];
}

/** A course as the home screen lists it. */
export interface HomeTrainingRecord extends Omit<HomeTrainingAnswer, 'trainingId' | 'trainingImgUrlTablet'> {
  trainingId: number;
  trainingImgUrl: string | null;
  /** When it was formatted, in milliseconds. */
  lastFetchDateFromHome: number;
  /** The list that has brought the course. */
  statusType: string;
  /** "YYYY-MM-DD" */
  deadline: string | null;
}

export interface TrainingsTab {
  /** Ids, in the order of the list. */
  data: number[];
  /** The last page that was stored, 0 before the first. */
  page: number;
  nbPages: number;
  /** Of all pages. */
  nbResults: number;
  limitExceeded: boolean;
  /** The list is out of date: its first page is loaded when it is shown next. */
  reFetchTab: boolean;
  /** Its courses were asked for by their ids, and stay however far the learner gets. */
  isChoice?: boolean;
}

/** Names the learner's lists, as `MyTrainingListTypesProgress` does. */
export type TrainingsProgress = 'not_started' | 'in_progress' | 'finished';

/** Where the learner stands in a course, as the platform has told. */
export interface Standing {
  trainingId: number;
  /** The list that has the course now. */
  list: TrainingsProgress;
  /** In percent, as is the score. */
  progress: number | null;
  score: number | null;
}

export type DeadlineValue = 'soon_to_be_late' | 'late';

export type TrainingsState = Record<TrainingsProgress, TrainingsTab> & {
  /** Every course that is known, each once. */
  all: TrainingRecord[];
};

/** What the learner's lists are filtered by. Empty texts and lists stand for all. */
export type MyTrainingsFiltersValue = {
  search: string;
  /** A key of `availableSortOptions`. */
  sort: string;
  trainingCategories: number[];
  trainingType: string;
  trainingPath: string | number;
  deadlines: DeadlineValue[];
};

/** A module's part of a course's steps. */
export interface StepsTabSection {
  /** "physical" for a classroom module. */
  type: string;
  title: string;
  data: StepsTabItem[];
}

/** The card of a course in the learner's lists. */
export type MyTrainingCard = Omit<TrainingCardView, 'nextStep'>;

export interface TrainingHeader {
  title: string;
  subtitle: string;
  image?: { uri: string };
  isFinished: boolean;
  hasUnfinishedItem: boolean;
}

export interface TrainingInfo {
  /** HTML, as is the objective. */
  trainingDescription: string;
  trainingObjective: string;
  trainingDuration: string;
  nbComments: string;
  nbRegisteredUsers: string;
}

/** Put into words. */
export interface TrainingResultsView {
  totalTime: string;
  progress: string;
  /** Only a whole number is shown. */
  score?: string;
  averageScore?: string;
  nbConnection?: number | null;
  lastConnection: string;
}

interface UnfinishedElement {
  isPendingExam: boolean;
  title: string;
  subtitle: string;
  image?: PackagedPicture;
  trainingId: number;
}

/** Where the learner goes on. */
export type UnfinishedItemView =
  | (UnfinishedElement & { type: 'step'; stepId: number; stepType: string })
  | (UnfinishedElement & { type: 'sessions'; moduleId: number });

/** One figure of a result. */
export interface EndInfo {
  title: 'time_spent' | 'average_score';
  icon: IconName;
  value: string;
}

type EndPicture = PackagedPicture | { uri: string };

export interface EndItem {
  image: { uri: string } | null;
  title: string;
  subtitle: string;
  infos?: EndInfo[];
  isUnderline?: boolean;
}

export interface EndListItem {
  trainingId: number;
  image: { uri: string } | null;
  title: string;
  subtitle: string;
  infos: EndInfo[];
  isCurrent: boolean;
  isCompleted: boolean;
  isBlocked: boolean;
}

/** What the page after a course shows. Titles can hold `BOLD_PLACEHOLDER`. */
export interface TrainingEndData {
  image: EndPicture;
  title: string;
  subtitle: string;
  item: UnfinishedItemView | EndItem;
  isFinish: boolean;
  mainButtonText: string;
  mainButtonCallback: () => void;
  backButtonText?: string;
  backButtonCallback: () => void;
  id?: number;
  trainingBoostInfo?: TrainingBoostInfo | null;
  /** Of a path. */
  listTitle?: string;
  listItems?: EndListItem[];
}
