import type { FilterOption } from '@/modules/trainings/answers';

// What the platform tells of its catalogue. The local platform answers by the same types, so this file imports types
// alone.

type Text = string | null;

/** A course in one of the lists. */
export interface ListedCourse {
  id: number;
  title?: Text;
  /** A key of `TrainingTypes`, or one that this version does not know. */
  type?: Text;
  image?: Text;
  /** In minutes. */
  duration?: number | null;
  favorite?: boolean | null;
  recommended?: boolean | null;
}

export interface TrainingsPageAnswer {
  data?: ListedCourse[] | null;
  page?: number | null;
  nbPages?: number | null;
  nbResults?: number | null;
  limitExceeded?: boolean | null;
}

interface CategoryAnswer {
  id: number;
  name: string;
  logoUrl?: Text;
}

/** What the catalogue can be filtered by. */
export interface CatalogFilterOptions {
  showCertificateCheckbox?: boolean | null;
  availableCategories?:
    | {
        category: CategoryAnswer;
        subCategories?: { category: CategoryAnswer; countTrainings: number }[] | null;
      }[]
    | null;
  trainingTypes?: FilterOption[] | null;
  keywords?: FilterOption<number>[] | null;
  skills?: FilterOption<number>[] | null;
  locations?: FilterOption[] | null;
  languages?: FilterOption<number>[] | null;
  groups?: (FilterOption<number> & { image?: Text })[] | null;
  priceRange?: { min: number; max: number } | null;
}

/** Whether a course suits the learner, and the courses of theirs that say so. */
export interface RecommendationAnswer {
  trainingId: number;
  recommended: boolean;
  reasons: {
    trainingId: number;
    trainingTitle: string;
    /** "started", "finished", or one that this version does not know. */
    reason: string;
  }[];
}

/** Somebody whom a course can be sent to, by the id of their account. */
export type RecipientAnswer = FilterOption<number>;

/** Catalogues of other providers, by their names. */
export type ExternalContentAnswer = Record<string, { url?: Text } | null>;

type Flag = boolean | number | null;
/** Some calls write their numbers as texts. */
type Id = number | string;

/** How many steps a module has of each kind. */
export type StepCounts = Record<string, number>;

/** A classroom session. Each call tells another part of it. */
export interface CatalogSessionAnswer {
  sessionId: number;
  sessionType?: string;
  /** "pending", "validated", or nothing. */
  sessionState?: Text;
  sessionLocation?: Text;
  sessionRoom?: Text;
  startdate?: Text;
  enddate?: Text;
  sessionStartdate?: Text;
  sessionEndDate?: Text;
  /** In minutes. */
  sessionDuration?: number | null;
  sessionSeats?: number | null;
  sessionMeetingType?: Text;
  /** Its code. */
  sessionLanguage?: Text;
  nbSessionsubscription?: number | null;
  subscribers?: unknown[] | null;
  moduleId?: Id;
  moduleTitle?: Text;
}

export interface CatalogModuleAnswer {
  moduleId: number;
  moduleTitle: string;
  moduleDescription?: Text;
  /** "online", "physical", or one that this version does not know. */
  moduleModuletype: string;
  modulePhysicalType?: Text;
  /** Empty lists stand for empty records. */
  steps?: StepCounts | never[] | null;
  sessions?: CatalogSessionAnswer[] | null;
}

export interface SessionGroupAnswer {
  sessionGroupId: number;
  sessionGroupTitle: string;
  sessionGroupSeats: number;
  nbSessionGroupsubscription: number;
  sessions?: (CatalogSessionAnswer | null)[] | null;
}

export interface UserReviewAnswer {
  reviewValue?: number | null;
  reviewTitle?: Text;
  reviewCreatedate?: Text;
  userImgUrl?: Text;
  userImgUrlTablet?: Text;
  reviewUserdisplayname?: Text;
  reviewUserfirstname?: Text;
  reviewUserlastname?: Text;
  reviewReviewcontent?: Text;
  reviewShare?: Flag;
}

/** A course in full. */
export interface CatalogTrainingAnswer {
  training: {
    trainingTitle: string;
    trainingType: string;
    nbComments?: number | null;
    /** In minutes, as is the sum of its modules. */
    eduduration?: number | null;
    totalModuleDuration?: Id | null;
    deadlineType?: Text;
    deadlineFixedEndDate?: Text;
    deadlineRelativeDuration?: number | null;
    deadlineRelativeDurationType?: Text;
    trainingDescription?: Text;
    trainingObjective?: Text;
    trainingCatalogexternal?: Flag;
    trainingCatalogname?: Text;
    trainingCatalogurl?: Text;
    trainingRegistration?: Flag;
    registertype?: Text;
    trainingCompany?: Text;
    displayTrainingCompany?: Flag;
    languageTraduce?: Text;
    translations?: { traduce: string }[] | null;
    trainingImgUrlTablet?: Text;
    trainingImgUrlMobile?: Text;
    trainingBannerUrlTablet?: Text;
    trainingBannerUrlMobile?: Text;
    trainingReglementUrl?: Text;
    trainingShortDescription?: Text;
    externalurl?: Text;
    trainingPrice?: Text;
    canDownloadTrainingProgram?: Flag;
    urlvideo?: Text;
    trainingVideoUrlMobile?: Text;
  };
  nbRegisteredValidated?: number | null;
  certificat?: unknown;
  /** "pending" or "validated" for a learner who has registered. */
  registered?: Text | false;
  blocked?: Flag;
  prerequisitesDone?: {
    areDone: boolean;
    details?:
      | {
          trainingId: number;
          trainingTitle: string;
          imageUrlMobile?: Text;
          isAccessible: boolean;
          isDone: boolean;
        }[]
      | null;
  } | null;
  modules?: CatalogModuleAnswer[] | null;
  sessionGroups?: SessionGroupAnswer[] | null;
  keywords?: { id: number; name: string }[] | null;
  trainers?: { userUsername: string; userFirstname: string; userLastname: string }[] | null;
  userReview?: UserReviewAnswer | null;
  canWriteReview?: boolean | null;
  skills?: { id: number; title: string }[] | null;
  presentationFiles?: { trainingPrezName: string; trainingPrezId: number; trainingPrezUrl: string }[] | null;
}

/** When a course takes place as a whole. */
export interface TrainingSessionAnswer {
  id: number;
  startdate: string;
  enddate: string;
}
