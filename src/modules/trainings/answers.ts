import type { StepStatus, StepType } from '@/modules/steps/types';
import type { WithGaps } from '@/utils/withGaps';

// What the platform tells of the learner's courses. The local platform answers by the same types, so this file imports
// types alone.

type Text = string | null;
type Flag = boolean | number | null;
/** Some calls write their numbers as texts. */
type Id = number | string;

/** A course in one of the learner's lists. */
export interface ListedTraining {
  id: number;
  title: string;
  imageUrl: Text;
  /** A key of `TrainingTypes`, or one that this version does not know. */
  type: string;
  /** In minutes. */
  duration: number | null;
  /** In percent, as is the score. */
  progress: number | null;
  score: number | null;
  /** Another course comes first. */
  locked: boolean | null;
  /** Downloaded courses can be filtered by them. */
  trainingPaths?: { id: number; name: string }[];
}

export interface MyTrainingsPage {
  data: ListedTraining[];
  page: number;
  /** At least 1. */
  nbPages: number;
  nbResults: number;
  limitExceeded: boolean;
}

/** A page without courses can come without its list. */
export type MyTrainingsPageAnswer = WithGaps<MyTrainingsPage, 'data'>;

export interface FilterOption<Value = string> {
  value: Value;
  label: string;
}

export interface CategoryOption extends FilterOption<number> {
  image?: Text;
  children?: CategoryOption[] | null;
}

/** What the learner's courses can be filtered by. */
export interface MyTrainingsFilterOptions {
  trainingCategories: CategoryOption[];
  trainingTypes: FilterOption[];
  trainingPaths: FilterOption<number>[];
}

/** A course that may interest whoever has finished another one. */
export interface InterestedCourse {
  id: number;
  title: string;
  type: string;
  image?: Text;
}

/** A course in the lists of the home screen. */
export interface HomeTrainingAnswer {
  trainingId: Id;
  trainingTitle: string;
  trainingImgUrl?: Text;
  trainingImgUrlTablet?: Text;
  /** In minutes. */
  trainingDuration?: number | null;
  /** In percent. */
  trainingProgress?: number | null;
  trainingNbRegisteredUsers?: number | null;
  trainingPaths?: { id: number; name: string }[];
  categories?: { id: number; name: string }[];
  nbSteps?: number | null;
  nbComments?: number | null;
  type?: string;
  isBlocked?: Flag;
  trainingCatalogname?: Text;
  deadline?: Text;
}

export interface StepAnswer {
  id: Id;
  title: string;
  position: number;
  stepWidget: StepType;
  /** Where its file lies. Some kinds have it in the one field, some in the other. */
  type?: Text;
  uploadType?: Text;
  userState: StepStatus;
  score?: number | null;
  /** To be done again. */
  reopened?: Flag;
  /** Another step comes first. */
  blocked?: Flag;
  /** In minutes. */
  minSpendingDuration?: number | null;
  externalToolName?: Text;
  externalToolImageUrl?: Text;
}

export interface ModuleAnswer {
  id: Id;
  title: string;
  /** "physical" for a classroom module. */
  type: string;
  position: number;
  state?: StepStatus | null;
  blocked?: Flag;
  isModuleAccessible?: Flag;
  /** When a module opens that is not accessible yet. */
  moduleDelayDate?: Text;
  sessionSubscribedTo?: { sessionType?: Text } | null;
  steps?: StepAnswer[] | null;
}

/** The first thing that the learner has not finished. */
export interface UnfinishedItem {
  type: 'step' | 'sessions';
  id: number;
  /** The learner is done with it, and its corrector is not. */
  isPendingExam: boolean;
}

export interface TrainingBoostInfo {
  trainingId: number;
  imgUrl: Text;
  title: string;
  bestScore: number | null;
  questionsToReviewIds?: number[] | null;
}

export interface TrainingDetailAnswer {
  training: {
    trainingId: number;
    trainingTitle: string;
    trainingType: string;
    trainingImgUrl?: Text;
    trainingImgUrlTablet?: Text;
    /** In minutes. */
    duration: number | null;
    nbRegisteredUsers?: number | null;
    nbComments?: number | null;
    /** HTML, as is the objective. */
    trainingDescription?: Text;
    trainingObjective?: Text;
    /** 1 when the steps are done in their order. */
    trainingSequence?: number | null;
    trainingMinTimeToSpend?: Flag;
    /** Of a course that lives on somebody else's site. */
    trainingCatalogexternal?: Flag;
    trainingCatalogname?: Text;
    trainingCatalogurl?: Text;
  };
  trainingsubscription: {
    id?: number | null;
    iduser: number;
    progress: number;
    score?: number | null;
    deadline?: Text;
  };
  /** When the course is open. Without dates it always is. */
  trainingsession: {
    trainingsubscriptionState?: Text;
    trainingSessionStartDate?: Text;
    trainingSessionEndDate?: Text;
    trainingSessionStartDateUtc?: Text;
    trainingSessionEndDateUtc?: Text;
  };
  trainers?:
    | {
        userId: number;
        userFirstname?: Text;
        userLastname?: Text;
        creatorDisplayName?: Text;
        imageUrl?: Text;
      }[]
    | null;
  modules?: ModuleAnswer[] | null;
  unfinishedItem?: UnfinishedItem | null;
  trainingBoostInfo?: TrainingBoostInfo | null;
}

/** Where "Continue" leads. */
export interface NextElementAnswer {
  type: 'step' | 'sessions';
  idElem: number;
  elemTitle: string;
  elemType: Text;
  moduleTitle: string;
}

export interface ResultsAnswer {
  /** Seconds. */
  totalTime?: number | null;
  progress?: number | null;
  score?: number | null;
  averageScore?: number | null;
  nbConnexion?: number | null;
  lastConnexion?: Text;
}

export interface GroupRank {
  groupId: number;
  groupName: string;
  displayPosition: number | string;
  displayAverageProgress: number | null;
  displayAverageScore: number | null;
  /** Seconds. */
  displayAverageTime: number | null;
  /** The learner is one of them. */
  belongsToGroup: boolean;
}

export interface RankingAnswer {
  /** "steps_score", "subscription_progress", or one that this version does not know. */
  rankingType?: Text;
  ranking?: GroupRank[] | null;
}

export interface TrainingResultsAnswer {
  results?: ResultsAnswer | null;
  /** Absent where there are no groups. */
  ranking?: RankingAnswer | null;
  nbSkills?: number | null;
}

/** How a course is held. */
interface Ways {
  online?: Flag;
  physical?: Flag;
}

export interface TrainingEndAnswer {
  done: boolean;
  /** Absent within a path. */
  trainingDetails?: ({ imgUrl?: Text } & Ways) | null;
  trainingSubscriptionDetails?: { totalTime?: number | null; score?: number | null } | null;
  certificate?: { iconName?: Text; imgUrl?: Text } | null;
  pathDetails?: {
    pathTitle: string;
    pathImgUrl?: Text;
    pathBlended?: Flag;
    pathOnline?: Flag;
    pathPhysical?: Flag;
  } | null;
  path?:
    | ({
        trainingId: number;
        currentTraining: boolean;
        imgUrl?: Text;
        trainingTitle: string;
        progress: number;
        isBlocked?: boolean;
      } & Ways)[]
    | null;
  nextTraining?: number | null;
}
